import { ladder } from '../goods'

const bodies = 16
/** Two kinds of hands and ornaments that suit the body, beside its own. */
const around = (body: number) => [0, 1, 5].map(step => ((body - 1 + step) % bodies) + 1)

export default ladder(bodies, body => ({
  servitor_head: 100 + body,
  skin_id: body,
  /** Its own cap alone: by that players find the figure of a portrait. */
  combination_canopy: [body],
  combination_weapon: around(body),
  combination_tail: around(body),
}))
