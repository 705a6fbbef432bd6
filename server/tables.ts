import { existsSync, readFileSync } from 'node:fs'
import { MyDataHelper, type MyItemData, SMaskWordsDataPool, StaticDataManager } from '../src/tables'

const folder = 'generated/public/config'

function read(name: string) {
  const path = `${folder}/${name}.json`
  return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')) : {}
}

/** Loads the tables that the client reads as well. */
export function loadTables() {
  StaticDataManager.init(read('gamedata'))
  SMaskWordsDataPool.instance.init(read('MaskWords')['MaskWords.json'] ?? {})
}

/** Every table under its name: `tables.sItemDataPool.getLine(1)`. */
export const tables = StaticDataManager.instance

/** The groups of numbers of a rule in the Config table. */
export const config = (id: number): number[][] => tables.sConfigDataPool.getLine(id)?.parameter ?? []

/** A group of a Config row that stands for a cost or a reward. */
export function configItem(id: number, group = 0): MyItemData {
  const numbers = config(id)[group]
  if (!numbers) throw new Error(`Config ${id} has no group ${group}`)
  return MyDataHelper.buildItemDataByArr(numbers)
}
