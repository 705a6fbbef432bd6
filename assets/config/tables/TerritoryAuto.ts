import { numbered } from '../goods'
import { resourceId, resourceLevels, resources } from '../territory'

/** Higher ones grow, and are looked for by the steward, as the hero rises. */
export default numbered(
  resources.map(({ name }, kind) => ({
    resource_name: name,
    param1: resourceLevels.map(({ level, from }) => [resourceId(kind, level), level, from]),
  })),
)
