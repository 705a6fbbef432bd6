import type { LingDiResRecrodCompUI } from '#gen/ui/LingDi'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import type { List } from '../../engine/ui'

/** Lists the fights for a place. Returns false if there were none, and true while the list is still loading. */
export function showFights(list: List<LingDiResRecrodCompUI>, land_id: number): boolean {
  const history = GData.myLingDiDataPool.lingdiResRecord
  const isKnown = history?.land_id === land_id
  const fights = isKnown ? history.records : []
  list.show(fights, (row, { winner, loser, time }) => {
    row.lbl_desc
      .setVar('value0', TimeTool.formatTime1(Math.max(0, GServer.systemTime - time)))
      .setVar('value1', winner!.name)
      .setVar('value2', loser!.name)
      .flushVars()
  })
  return !isKnown || fights.length > 0
}
