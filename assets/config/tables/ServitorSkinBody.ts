import { ladder } from '../goods'

const bodies = 16
/** Ids of the hands and ornaments that suit a body: its own, and two others. */
const around = (body: number) => [0, 1, 5].map(step => ((body - 1 + step) % bodies) + 1)

export default ladder(bodies, body => ({
  servitor_head: 100 + body,
  skin_id: body,
  /** Each body has a cap of its own, so that players recognise the servitor from its portrait. */
  combination_canopy: [body],
  combination_weapon: around(body),
  combination_tail: around(body),
}))
