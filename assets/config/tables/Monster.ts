/*
 * Derives a monster row from each fight's foe, under the id of the fight.
 */
import { fights } from '../fights/all'

/**
 * A foe that wears equipment is described by its three worn parts and has icon '-1'; any other
 * uses its body as its icon too.
 */
export default Object.fromEntries(
  fights.map(({ id, foe: { name, body, attr, wears } }) => [
    id,
    wears
      ? {
          name,
          attr,
          body_type: 2,
          icon: '-1',
          weapon_id: wears.weapon,
          body_id: wears.body,
          dun_id: wears.shield,
        }
      : { name, attr, body, icon: body },
  ]),
)
