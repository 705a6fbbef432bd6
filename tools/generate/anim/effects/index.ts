import { light } from '../colours'
import type { Drawn } from '../motion'
import { drawUnit, type Unit } from '../units'
import * as basics from './light'
import * as scenes from './scenes'
import * as things from './things'

const plain = {
  burst: basics.burst,
  ring: basics.ring,
  wave: basics.wave,
  rays: basics.rays,
  breath: basics.breath,
  frame: basics.frame,
  pillar: basics.pillar,
  pillarLoop: basics.pillarLoop,
  arrival: basics.arrival,
  portal: basics.portal,
  slash: things.slash,
  impact: things.impact,
  shine: things.shine,
  confetti: things.confetti,
  spinner: things.spinner,
  gleam: things.gleam,
  spark: things.spark,
  finger: things.finger,
  target: things.target,
  orb: things.orb,
  stone: things.stone,
  lightning: things.lightning,
  dizzy: things.dizzy,
  chain: things.chain,
  card: things.card,
  sleepingCircle: scenes.sleepingCircle,
  wakingCircle: scenes.wakingCircle,
  levelUp: scenes.levelUp,
  dice: scenes.dice,
  chest: scenes.chest,
  compass: scenes.compass,
}

/** These show a sign of the glyph set. */
const signs = {
  floating: things.floating,
  busy: things.busy,
  rocking: things.rocking,
  opening: things.opening,
  working: things.working,
}

export interface Effect {
  basic: keyof typeof plain | keyof typeof signs
  colour: string
  /** The light's inner colour, a brighter one of its own when it is not given. */
  bright?: string
  /** Pixels across. */
  size: number
  glyph?: string
  /** Milliseconds of one pass, where it differs from the basic effect's. */
  length?: number
}

/** Figures in one place that go on with one of their actions. */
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
    actions: { animation: drawn[0]!.actions[action]! },
    picture: `<g transform="scale(${200 / heroHeight}) translate(0 ${heroHeight / 2})">${drawn.map(({ picture }) => picture).join('')}</g>`,
  }
}

function basic(name: string, { basic, colour, bright = light(colour, 0.65), glyph }: Effect) {
  const ink = { main: colour, bright }
  if (!(basic in signs)) return plain[basic as keyof typeof plain](ink)
  if (!glyph) throw new Error(`Effect ${name}: ${basic} needs a glyph`)
  return signs[basic as keyof typeof signs](ink, glyph)
}

/** An effect of the table. It shows nothing before it plays. */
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
