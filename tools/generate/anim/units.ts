import { type Gear, gear } from './gear'
import { type Hero, hero } from './hero'
import { isMonster, type Monster, monster } from './monsters'
import type { Drawn } from './motion'

export type Unit = Hero | Gear | Monster

export function drawUnit(unit: Unit): Drawn {
  if (unit.kind === 'hero') return hero(unit)
  return isMonster(unit) ? monster(unit) : gear(unit)
}
