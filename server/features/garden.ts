import { ResType } from '../../src/tables'
import { countOf } from '../items'
import { WeekEvent } from './events/WeekEvent'

const event = new WeekEvent({
  name: 'Garden',
  event: 'garden',
  title: '宠物花园',
  promisesGrand: true,
  best: [200_000, 45_000],
  leftovers: { [ResType.GARDENPRIME]: 2, [ResType.GARDENCOIN]: 10_000 },
})

/** Fairies who gather the essence of a forest. */
export const garden = event.feature({
  settle: player => event.setScore(player, countOf(player, ResType.GARDENPRIME)),
})
