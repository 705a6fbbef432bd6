import { readFileSync } from 'node:fs'
import { SMaskWordsDataPool, StaticDataManager } from '../src/tables'
import { isThere } from './systemFailure'

const folder = 'generated/public/config'

function read(name: string) {
  const path = `${folder}/${name}.json`
  return isThere(path) ? JSON.parse(readFileSync(path, 'utf8')) : {}
}

/** Loads the tables, which are the same as the client's. */
export function loadTables() {
  StaticDataManager.init(read('gamedata'))
  SMaskWordsDataPool.instance.init(read('MaskWords')['MaskWords.json'] ?? {})
}

/** Every table under its name: `tables.sItemDataPool.getLine(1)`. */
export const tables = StaticDataManager.instance
