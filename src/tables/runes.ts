import { sumAttributes, timesAttributes } from './attributes'
import { StaticDataManager } from './StaticDataManager'

/** Attributes of an owned rune, worn or not. */
export function runeAttributes(rune: number, level: number) {
  const row = StaticDataManager.instance.sRuneDataPool.getLine(rune)
  return row ? sumAttributes(row.attr, timesAttributes(row.attr_level, level)) : []
}
