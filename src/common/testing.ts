import { vi } from 'vitest'
import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import { type GameData, StaticDataManager } from '../tables'
import { common } from './feature'

/** Creates the state of a player at the login screen, with only these tables. */
export function startPlayer(tables: Record<string, object>) {
  GLog.LOG_ENABLE = false
  vi.spyOn(GLog, 'logFramework').mockReturnValue()
  const document: GameData = {}
  for (const [name, rows] of Object.entries(tables)) document[`${name}.json`] = structuredClone(rows)
  StaticDataManager.init(document)
  GData.addPools(common.pools!)
  GData.initDynamicData()
  return GData.myUserInfoPool
}
