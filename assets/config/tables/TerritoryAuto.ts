import { numbered } from '../goods'
import { resourceId, resourceLevels, resources } from '../territory'

/** As the hero's level rises, higher resources grow, and the steward gathers them. */
export default numbered(
  resources.map(({ name }, kind) => ({
    resource_name: name,
    param1: resourceLevels.map(({ level, from }) => [resourceId(kind, level), level, from]),
  })),
)
