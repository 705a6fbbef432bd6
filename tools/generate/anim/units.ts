/*
 * Draws any unit by passing it to the module for its sort: monsters are recognised first by
 * isMonster, the others by their kind.
 */
import { type Fairy, fairy } from './fairy'
import { type Gear, gear } from './gear'
import { type Hero, hero } from './hero'
import { isMonster, type Monster, monster } from './monsters'
import type { Drawn } from './motion'
import { type Servitor, servitor } from './servitor'

export type Unit = Hero | Gear | Fairy | Servitor | Monster

export function drawUnit(unit: Unit): Drawn {
  if (isMonster(unit)) return monster(unit)
  switch (unit.kind) {
    case 'hero':
      return hero(unit)
    case 'fairy':
      return fairy(unit)
    case 'weapon':
    case 'shield':
    case 'wings':
      return gear(unit)
    // All five kinds of servitor parts arrive here.
    default:
      return servitor(unit)
  }
}
