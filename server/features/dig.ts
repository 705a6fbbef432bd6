import { configItem, ResType } from '../../src/tables'
import { WeekEvent } from './events/WeekEvent'

const event = new WeekEvent({
  name: 'Dig',
  event: 'dig',
  title: '勇者挖宝',
  promisesGrand: false,
  drawGives: () => [configItem('digDrawGives')],
  best: [8000, 3500],
  leftovers: { [ResType.YONGQIZHI]: 50, [ResType.BONECOIN]: 5000 },
})

/** Digging for the treasures of old kings. */
export const dig = event.feature({
  spent(player, cost) {
    const spent = cost.filter(({ itemid }) => itemid === ResType.YONGQIZHI)
    for (const { count } of spent) event.addScore(player, count)
  },
})
