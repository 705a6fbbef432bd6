import { existsSync, readFileSync } from 'node:fs'
import { SMaskWordsDataPool, StaticDataManager } from '../src/tables'

const folder = 'generated/public/config'

function read(name: string) {
  const path = `${folder}/${name}.json`
  return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')) : {}
}

/** Loads the tables, which are the same as the client's. */
export function loadTables() {
  StaticDataManager.init(read('gamedata'))
  SMaskWordsDataPool.instance.init(read('MaskWords')['MaskWords.json'] ?? {})
}

/** Every table under its name: `tables.sItemDataPool.getLine(1)`. */
export const tables = StaticDataManager.instance
