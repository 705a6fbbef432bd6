import { ladder } from '../goods'

const bodies = 16
/** Two kinds of everything that suits the body, beside its own. */
const around = (body: number) => [0, 1, 5].map(step => ((body - 1 + step) % bodies) + 1)

export default ladder(bodies, body => ({
  servitor_head: 100 + body,
  skin_id: body,
  combination_canopy: around(body),
  combination_weapon: around(body),
  combination_tail: around(body),
}))
