import { outline, silhouette } from './glyphs'
import type { Drawn } from './motion'
import { back, hand, heroActions, pivots, shieldHand } from './rig'
import { group, mirrored, path } from './shapes'

export interface Gear {
  kind: 'weapon' | 'shield' | 'wings'
  glyph: string
  /** Colours of the glyph's figure, of its gaps, and of its rim. */
  colours: [figure: string, field: string, rim: string]
  /** Width of the glyph's whole field in pixels. */
  size?: number
}

const field = 512

/** The point of a glyph's field where it is held, and the turn in degrees that lets it point up and forward. */
interface Grip {
  x: number
  y: number
  turn: number
}
const usualGrip: Grip = { x: 92, y: 420, turn: 0 }
const grips: Record<string, Grip> = {
  trident: { x: 120, y: 120, turn: -90 },
  'croc-sword': { x: 75, y: 75, turn: -90 },
  'plain-dagger': { x: 60, y: 60, turn: -90 },
  'two-handed-sword': { x: 80, y: 80, turn: -90 },
  'winged-scepter': { x: 256, y: 430, turn: 45 },
  'bird-scepter': { x: 256, y: 430, turn: 45 },
  scythe: { x: 250, y: 300, turn: 20 },
  warhammer: { x: 130, y: 390, turn: 8 },
}

/** A glyph in two colours with a rim, so that it stands out on any ground. */
function coloured({ glyph, colours: [figure, ground, rim] }: Gear, size: number, rimWidth = 3.4) {
  const width = Math.round((rimWidth * 2 * field) / size)
  return (
    path(silhouette(glyph), ground, `stroke="${rim}" stroke-width="${width}" stroke-linejoin="round"`) +
    path(outline(glyph), figure)
  )
}

const inJoint = (joint: string, shapes: string) => group('all', group('torso', group(joint, shapes)))

function weapon(look: Gear) {
  const { size = 150 } = look
  const { x, y, turn } = grips[look.glyph] ?? usualGrip
  const place = `translate(${hand.x} ${hand.y}) rotate(${turn - 8}) scale(${(size / field).toFixed(3)}) translate(${-x} ${-y})`
  return inJoint('arm', `<g transform="${place}">${coloured(look, size)}</g>`)
}

function shield(look: Gear) {
  const { size = 88 } = look
  const place = `translate(${shieldHand.x - size / 2 - 2} ${shieldHand.y - size / 2}) scale(${(size / field).toFixed(3)})`
  return inJoint('guard', `<g transform="${place}">${coloured(look, size)}</g>`)
}

/** The point of a wing's field that sits on the back, its turn in degrees, and whether the glyph is a left wing. */
const roots: Record<string, { x: number; y: number; turn: number; left?: boolean }> = {
  'bat-wing': { x: 500, y: 440, turn: 20, left: true },
  'curly-wing': { x: 470, y: 420, turn: 14, left: true },
  'feathered-wing': { x: 480, y: 420, turn: 10, left: true },
  'fluffy-wing': { x: 470, y: 430, turn: 16, left: true },
  'liberty-wing': { x: 40, y: 440, turn: 8 },
  'spiky-wing': { x: 20, y: 330, turn: -10 },
}

function wings(look: Gear) {
  const { size = 150 } = look
  const { x, y, turn, left } = roots[look.glyph]!
  const scale = (size / field).toFixed(3)
  const place = `translate(-14 ${back.y}) rotate(${left ? turn : -turn}) scale(${left ? scale : -Number(scale)} ${scale}) translate(${-x} ${-y})`
  const wing = `<g transform="${place}">${coloured(look, size, 2)}</g>`
  return inJoint('wings', wing + mirrored(wing))
}

const draw = { weapon, shield, wings }

export const gear = (look: Gear): Drawn => ({ actions: heroActions, pivots, picture: draw[look.kind](look) })
