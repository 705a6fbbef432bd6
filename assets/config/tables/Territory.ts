/*
 * Builds territory resources, keyed by resourceId, from each kind and level. Gold at level 3 takes
 * 5,400 seconds and yields 3000 * 4 / 2 = 6000.
 */
import { wildBerries } from '../../../src/tables/ids'
import { pack } from '../goods'
import { resourceId, resourceLevels, resources } from '../territory'

/** One farmer needs half an hour per level. */
const grown = resources.flatMap(({ name, icon, item, count, mysterious }, kind) =>
  resourceLevels.map(({ level }) => [
    resourceId(kind, level),
    {
      name,
      icon,
      level,
      amount: 1 + level,
      mysterious: mysterious ? 1 : 0,
      time: 1800 * level,
      resource: pack({ [item]: (count * (level + 1)) / 2, ...(mysterious && { [mysterious]: 1 }) }),
    },
  ]),
)

/**
 * The grown rows are spread last, so one with the id of wildBerries would replace this entry.
 */
export default {
  [wildBerries]: {
    name: '野莓丛',
    icon: 'resBerries',
    level: 1,
    amount: 1,
    time: 60,
    resource: pack({ gold: 1000 }),
  },
  ...Object.fromEntries(grown),
}
