import { numbered } from '../goods'
import { resourceId, resourceLevels, resources } from '../territory'

/** The steward takes on higher resources with every tenth level of the player. */
export default numbered(
  resources.map(({ name }, kind) => ({
    resource_name: name,
    param1: resourceLevels.map(level => [resourceId(kind, level), level, level > 1 ? 20 + 10 * (level - 1) : 1]),
  })),
)
