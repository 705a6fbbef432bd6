import { ResType } from '../../src/tables'
import { WeekEvent } from './events/WeekEvent'

const event = new WeekEvent({
  name: 'Mine',
  event: 'mine',
  title: '精灵矿场',
  promisesGrand: true,
  best: [10_000, 3000],
  leftovers: { [ResType.MAX]: 250, [ResType.MINECOIN]: 5000, [ResType.MINERHORN]: 5000 },
})

/** Servitors who dig for the ore of the stars. */
export const mine = event.feature({
  spent(player, cost) {
    const spent = cost.filter(({ itemid }) => itemid === ResType.MAX)
    for (const { count } of spent) event.addScore(player, count)
  },
})
