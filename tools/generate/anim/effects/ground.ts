/*
 * Builds the SVG pictures and keyframes of effects that stand or lie on the ground: pillars, an
 * arrival, a vortex and a magic circle. Each exported function takes an ink of two colours and
 * returns the drawing with its actions. The two halves meet only by name: a key among the animated
 * parts must equal the name given to a group in the picture, so rename both together. Gradients
 * are likewise found by id, so two different ones in a picture need different names. Looping
 * effects must end on a frame that looks like their first.
 */
import { dark, light } from '../colours'
import type { Drawn, Keyframes } from '../motion'
import { group, line, path } from '../shapes'
import { glow, type Ink, looped, once, ringShape, star, swift, twinkle, twinkles } from './ink'

/** A pillar of light that rises from the ground. The origin is its foot. */
const pillarShapes = ({ main, bright }: Ink) => {
  // The gradient runs from the foot to the top and reaches zero there, so the column has no
  // visible upper edge although it is 260 high. With a strength of 0.75, the opacity is 0.75 at
  // the foot, 0.375 at 60% of the height and 0 at the top.
  const column = (name: string, half: number, colour: string, strength: number) =>
    `<linearGradient id="${name}" x1="0" y1="1" x2="0" y2="0"><stop stop-color="${colour}" stop-opacity="${strength}"/><stop offset=".6" stop-color="${colour}" stop-opacity="${strength * 0.5}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>` +
    path(`M${-half} 0C${-half}-12 ${half}-12 ${half} 0L${half * 0.9}-260H${-half * 0.9}Z`, `url(#${name})`)
  // The flattening sits inside the part that callers wrap around it, so their scale keyframes work
  // on a circle that already lies down: the ring of radius 80 stays 25.6 high on either side.
  const ground = `<g transform="scale(1 .32)">${ringShape(80, main, 8)}${ringShape(62, bright, 4)}${glow('ground', main, 96)}</g>`
  return { ground, wide: column('wide', 50, main, 0.75), thin: column('thin', 22, bright, 0.95) }
}

/**
 * The last offset is `from`, and a negative one goes up. The middle frame names only the opacity,
 * so the climb goes on through it. Both ends are invisible, which hides the jump back to the
 * ground when a loop repeats.
 */
const rising = (from: number): Keyframes => ({
  0: `transform:translateY(0);opacity:0`,
  20: 'opacity:1',
  100: `transform:translateY(${from}px);opacity:0`,
})

/**
 * The remainder scatters the heights without chance, so each run draws the same picture: the four
 * stars get y = -20, -57, -34 and -71. `part` must be a key of the caller's keyframes.
 */
const motes = (part: string, colour: string, shift: number) =>
  group(part, ...[-34, -12, 14, 36].map((x, i) => star(x + shift, -20 - ((i * 37) % 60), 9, colour)))

/**
 * The thin column waits until 15% and overshoots at 55%, after the wide one's peak at 45%. Both
 * end at full size and opacity, while the stars have faded.
 */
export const pillar = (ink: Ink): Drawn => {
  const { ground, wide, thin } = pillarShapes(ink)
  return {
    actions: once(1000, {
      ground: { 0: 'transform:scale(.2);opacity:0', 25: 'transform:scale(1);opacity:1' },
      wide: {
        0: 'transform:scale(.1,0);opacity:0',
        45: 'transform:scale(1.2,1);opacity:1',
        100: 'transform:scale(1);opacity:1',
      },
      thin: {
        '0 15': 'transform:scale(.2,0);opacity:0',
        55: 'transform:scale(1.5,1.1);opacity:1',
        100: 'transform:scale(1);opacity:1',
      },
      motes: rising(-170),
    }),
    picture:
      group('ground', ground) + group('wide', wide) + group('thin', thin) + motes('motes', ink.bright, 0),
  }
}

export const pillarLoop = (ink: Ink): Drawn => {
  const { ground, wide, thin } = pillarShapes(ink)
  // The second group of stars, `more`, is half a pass ahead of `motes`, so one climbs while the
  // other fades. It starts at -85, half of -170, vanishes at the top by 45%, drops to the ground
  // unseen and is back at -85 at 100%. If the height changes, change both numbers. The columns
  // pulse in opposite directions: the wide one is broadest when the thin one is narrowest.
  return {
    actions: looped(2000, {
      ground: { '0 100': 'scale(.95)', 50: 'scale(1.05)' },
      wide: { '0 100': 'transform:scaleX(.94);opacity:.85', 50: 'transform:scaleX(1.06);opacity:1' },
      thin: { '0 100': 'transform:scaleX(1.1);opacity:1', 50: 'transform:scaleX(.85);opacity:.8' },
      motes: rising(-170),
      more: {
        0: 'transform:translateY(-85px);opacity:1',
        45: 'transform:translateY(-170px);opacity:0',
        50: 'transform:translateY(0);opacity:0',
        60: 'opacity:1',
        100: 'transform:translateY(-85px);opacity:1',
      },
    }),
    picture:
      group('ground', ground) +
      group('wide', wide) +
      group('thin', thin) +
      motes('motes', ink.bright, 0) +
      motes('more', ink.main, 8),
  }
}

/** Someone appears: a magic circle on the ground, light and stars going up. The origin is between the feet. */
export const arrival = ({ main, bright }: Ink): Drawn => ({
  actions: once(1200, {
    circle: {
      0: 'transform:scale(.2) rotate(-90deg);opacity:0',
      25: 'transform:scale(1) rotate(0deg);opacity:1',
      75: 'transform:scale(1) rotate(40deg);opacity:1',
      100: 'transform:scale(1.15) rotate(60deg);opacity:0',
    },
    curtain: {
      0: 'transform:scaleY(0);opacity:0',
      40: 'transform:scaleY(1);opacity:.9',
      100: 'transform:scaleY(1.2);opacity:0',
    },
    motes: rising(-140),
    more: {
      '0 30': 'transform:translateY(0);opacity:0',
      50: 'opacity:1',
      100: 'transform:translateY(-120px);opacity:0',
    },
  }),
  picture:
    `<g transform="scale(1 .34)">${group('circle', glow('ground', main, 100, 0.7), ringShape(94, main, 6), ringShape(84, bright, 3), line('M0-82L71 41H-71ZM0 82L-71-41H71Z', bright, 4), ringShape(40, main, 4))}</g>` +
    `<linearGradient id="up" x1="0" y1="1" x2="0" y2="0"><stop stop-color="${main}" stop-opacity=".8"/><stop offset="1" stop-color="${bright}" stop-opacity="0"/></linearGradient>` +
    group('curtain', path('M-92 0C-70 36 70 36 92 0L92-120C70-92-70-92-92-120Z', 'url(#up)')) +
    motes('motes', bright, 0) +
    motes('more', main, 10),
})

/** A vortex that one can walk into. */
export const portal = ({ main, bright }: Ink): Drawn => {
  const arm = path('M0-8C34-22 62-8 74 26C50 8 26 6 4 10Z', bright, 'opacity=".75"')
  // These arms lie beneath the others and are longer: their tips are about 98 from the centre, a
  // little beyond the dark disc of radius 92.
  const far = path('M0-10C44-44 92-22 96 20C74-10 40-12 6 8Z', main, 'opacity=".7"')
  // Each layer turns by exactly the angle between its arms, 360 / 3 = 120 and 360 / 5 = 72
  // degrees, so every arm ends where its neighbour began and the loop shows no jump. Whoever
  // changes a number of arms must change the angle too.
  return {
    actions: looped(2400, {
      fast: { 0: '', 100: 'rotate(-120deg)' },
      slow: { 0: '', 100: 'rotate(-72deg)' },
      core: { '0 100': 'scale(.9)', 50: 'scale(1.12)' },
      ...twinkle,
    }),
    picture:
      `<circle r="92" fill="${dark(main, 0.75)}" opacity=".85"/>` +
      glow('haze', main, 100, 0.8) +
      group('slow', ...Array.from({ length: 5 }, (_, i) => `<g transform="rotate(${i * 72})">${far}</g>`)) +
      group('fast', ...Array.from({ length: 3 }, (_, i) => `<g transform="rotate(${i * 120})">${arm}</g>`)) +
      group('core', glow('core', bright, 34, 1)) +
      twinkles(
        [
          [-64, -50, 8],
          [66, -46, 9],
          [-58, 56, 7],
          [60, 58, 8],
          [0, -88, 7],
          [-88, 4, 6],
        ],
        bright,
      ),
  }
}

/**
 * Drawn upright around its own origin, 16 high, so that the caller can push it outward and turn
 * it.
 */
const rune = (colour: string) => line('M0-8V8M-6-3L0-8L6-3M-6 8H6', colour, 2.2)

/**
 * Flattens shapes, so that they lie on the ground. Each moving part is flattened on its own, as browsers redraw a flat
 * picture faster.
 */
const flat = (shapes: string) => `<g transform="scale(1 .36)">${shapes}</g>`

/** The magic circle's rings, and what lies within them. */
const circleRings = ({ main, bright }: Ink, strength: number) =>
  `${glow('ground', main, 102, strength)}${ringShape(96, bright, 1.6)}${ringShape(91, main, 0.8)}`
/**
 * Everything here repeats every 60 degrees, which lets `wakingCircle` turn it by just 60 degrees
 * per pass without a jump. The dashes fit too: the circumference of 2π × 84 ≈ 527.8 holds 36 steps
 * of 9.66 + 5, six for each 60 degrees. The triangles' corners lie on the ring of radius 70, as
 * 60.6 ≈ 70 × sin 60° and 35 = 70 × cos 60°, and their sides touch the ring of radius 35.
 */
const circleSigns = ({ main, bright }: Ink) =>
  [
    ringShape(84, main, 5, '9.66 5'),
    ...Array.from(
      { length: 6 },
      (_, i) => `<g transform="rotate(${i * 60}) translate(0 -76)">${rune(bright)}</g>`,
    ),
    ringShape(70, bright, 1.4),
    line('M0-70L60.6 35H-60.6ZM0 70L-60.6-35H60.6Z', bright, 1.5),
    ringShape(35, main, 1.2),
  ].join('')

/** The magic circle at rest. It breathes. */
export const sleepingCircle = (ink: Ink): Drawn => ({
  actions: looped(4000, {
    core: { '0 100': 'transform:scale(.9);opacity:.7', 50: 'transform:scale(1.06);opacity:1' },
  }),
  picture:
    flat(circleRings(ink, 0.5) + circleSigns(ink)) + group('core', flat(glow('core', ink.bright, 46, 0.7))),
})

/**
 * The magic circle at work: it turns, and sparks rise. Something so large moves as a single part, as each further one
 * would be redrawn in every frame.
 */
export const wakingCircle = (ink: Ink): Drawn => ({
  actions: swift(3000, {
    signs: { 0: '', 100: 'rotate(60deg)' },
    up: {
      0: 'transform:translateY(0);opacity:0',
      30: 'opacity:1',
      100: 'transform:translateY(-52px);opacity:0',
    },
  }),
  picture:
    flat(circleRings(ink, 1) + glow('core', '#ffe9a8', 46, 1)) +
    flat(group('signs', circleSigns(ink))) +
    group(
      'up',
      ...[-76, -48, -18, 14, 42, 70].map((x, i) =>
        star(x, i % 2 ? 12 : -8, i % 3 ? 3.4 : 5, light(ink.bright, 0.4)),
      ),
    ),
})
