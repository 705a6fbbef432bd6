import { hasFreePack } from '../../../common/offers'
import { GData } from '../../../core/GData'
import type { RedPointChecks } from '../../../hud/GRedPoint'
import { hasReward } from '../../../hud/task/chains'
import { weekEvent } from '../../../tables'
import type { EventProfile } from './EventProfile'

/** Those of the tabs that all events have. While nobody gets in, there is nothing to do. */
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
    // One draw is left for later.
    [event.redPoints.draws]: check(() => {
      const { itemid, count } = weekEvent.drawPrice(event.name)
      return GData.myUserInfoPool.getRes(itemid).count > count
    }),
  }
}
