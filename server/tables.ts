import { readFileSync } from 'node:fs'
import { SMaskWordsDataPool, StaticDataManager } from '../src/tables'

const read = (name: string) => JSON.parse(readFileSync(`generated/public/config/${name}.json`, 'utf8'))

/** Loads the tables, which are the same as the client's. */
export function loadTables() {
  StaticDataManager.init(read('gamedata'))
  SMaskWordsDataPool.instance.init(read('MaskWords')['MaskWords.json'])
}

/** Every table under its name: `tables.sItemDataPool.getLine(1)`. */
export const tables = StaticDataManager.instance
