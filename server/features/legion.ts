import type { Feature } from '../feature'
import { legionOf } from './legion/legions'

export const legion: Feature = {
  card({ realm, uid }) {
    const legion = legionOf(realm, uid)
    return legion ? { gang_name: legion.name } : {}
  },
  details({ realm, uid }) {
    const member = legionOf(realm, uid)?.members.find(member => member.uid === uid)
    return member ? { legion_title: member.position } : {}
  },
}
