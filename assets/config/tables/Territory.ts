import { pack } from '../goods'
import { resourceId, resourceLevels, resources } from '../territory'

/** One farmer needs an hour for the lowest level and half an hour more for each further one. */
export default Object.fromEntries(
  resources.flatMap(({ name, icon, item, count, mysterious }, kind) =>
    resourceLevels.map(level => [
      resourceId(kind, level),
      {
        name,
        icon,
        level,
        amount: 1 + level,
        mysterious: mysterious ? 1 : 0,
        time: 1800 * (level + 1),
        resource: pack({ [item]: count * level }),
      },
    ]),
  ),
)
