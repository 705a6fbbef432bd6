import { hasFreePack } from '../../../common/offers'
import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { hasReward } from '../../../hud/task/chains'
import { weekEvent } from '../../../tables'
import type { EventProfile } from './EventProfile'

/** Red points of the tabs that all events share. They are off while nobody can enter the event. */
export function redPointsOf(event: EventProfile): RedPointChecks {
  const gate = weekEvent.gate(event.name)
  const check = (isOn: () => boolean) => ({ gate, isOn: () => event.pool.letsIn && isOn() })
  const hasTask = (page: number) => () =>
    !!event.pool.taskCfg[page]?.some(chain => hasReward(chain, event.quests))
  const tasks = event.taskPages.length
    ? event.taskPages.map(({ redPoint }, page) => [redPoint, check(hasTask(page))])
    : [[event.redPoints.tasks, check(hasTask(0))]]
  return {
    ...Object.fromEntries(tasks),
    [event.redPoints.packs]: check(() => hasFreePack(event.pool.giftCfg)),
    // Stays off if the items are just enough for one draw.
    [event.redPoints.draws]: check(() => {
      const { itemid, count } = weekEvent.drawPrice(event.name)
      return GData.myUserInfoPool.getRes(itemid).count > count
    }),
  }
}
