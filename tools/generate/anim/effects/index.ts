import { light as lighter } from '../colours'
import type { Drawn } from '../motion'
import { drawUnit, type Unit } from '../units'
import * as blows from './blows'
import * as games from './games'
import * as ground from './ground'
import * as guide from './guide'
import * as light from './light'
import * as glyphed from './signs'
import * as things from './things'

const plain = { ...light, ...ground, ...blows, ...guide, ...things, ...games }

/** Effects that show a glyph. */
const signs = { ...glyphed }

export interface Effect {
  basic: keyof typeof plain | keyof typeof signs
  colour: string
  /** The light's inner colour. By default, a brighter shade of `colour`. */
  bright?: string
  /** Width in pixels. */
  size: number
  glyph?: string
  /** Milliseconds of one pass, if they differ from those of the basic effect. */
  length?: number
}

/** Several figures in one place, which repeat one of their actions in ten steps a second. */
export interface Scene {
  figures: string[]
  action: string
  size: number
  length?: number
}

const heroHeight = 230

function scene({ figures, action }: Scene, units: Map<string, Unit>): Drawn {
  const drawn = figures.map(figure => drawUnit(units.get(figure)!))
  return {
    ...drawn[0]!,
    actions: { animation: { ...drawn[0]!.actions[action]!, beat: 100 } },
    picture: `<g transform="scale(${200 / heroHeight}) translate(0 ${heroHeight / 2})">${drawn.map(({ picture }) => picture).join('')}</g>`,
  }
}

function basic(name: string, { basic, colour, bright = lighter(colour, 0.65), glyph }: Effect) {
  const ink = { main: colour, bright }
  if (!(basic in signs)) return plain[basic as keyof typeof plain](ink)
  if (!glyph) throw new Error(`Effect ${name}: ${basic} needs a glyph`)
  return signs[basic as keyof typeof signs](ink, glyph)
}

/** An effect of the table. It is invisible until it plays. */
export function effect(name: string, look: Effect | Scene, units: Map<string, Unit>): Drawn {
  const drawn = 'figures' in look ? scene(look, units) : basic(name, look)
  const actions = Object.entries(drawn.actions).map(([action, motion]) => [
    action,
    { ...motion, length: look.length ?? motion.length },
  ])
  return {
    ...drawn,
    actions: Object.fromEntries(actions),
    styles: `:host(:not([data-action])){visibility:hidden}${drawn.styles ?? ''}`,
    picture: `<g transform="scale(${look.size / 200})">${drawn.picture}</g>`,
  }
}
