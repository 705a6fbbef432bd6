/*
 * Merges the groups of tables into one flat object, where a key repeated in a later group would
 * silently replace the earlier one.
 */
import { events } from './events'
import { fights } from './fights'
import { gear } from './gear'
import { hero } from './hero'
import { offers } from './offers'
import { texts } from './texts'
import { treasure } from './treasure'
import { units } from './units'
import { world } from './world'

/** Every table of the game data. */
export const catalogue = {
  ...texts,
  ...hero,
  ...fights,
  ...units,
  ...treasure,
  ...gear,
  ...world,
  ...offers,
  ...events,
}
/**
 * Inferred from the value, so tables added to a group appear here too.
 */
export type Catalogue = typeof catalogue
