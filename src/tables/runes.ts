import { sumAttributes, timesAttributes } from './attributes'
import { StaticDataManager } from './StaticDataManager'

/** What a rune gives who has it, worn or not. */
export function runeAttributes(rune: number, level: number) {
  const row = StaticDataManager.instance.sRuneDataPool.getLine(rune)
  return row ? sumAttributes(row.attr, timesAttributes(row.attr_level, level)) : []
}
