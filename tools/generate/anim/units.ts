import { type Hero, hero } from './hero'
import type { Drawn } from './motion'

export type Unit = Hero

export function drawUnit(unit: Unit): Drawn {
  switch (unit.kind) {
    case 'hero':
      return hero(unit)
  }
}
