import type { Feature } from '../feature'
import { legionOf } from '../inhabitants'

/** The legions of those whom the server makes up. */
export const inhabitants: Feature = {
  card({ uid }) {
    const legion = legionOf(uid)
    return legion ? { gang_name: legion.name } : {}
  },
  details({ uid }) {
    const legion = legionOf(uid)
    return legion ? { legion_title: legion.title } : {}
  },
}
