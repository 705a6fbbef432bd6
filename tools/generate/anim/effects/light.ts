import { dark, light } from '../colours'
import type { Actions, Drawn, Keyframes } from '../motion'
import { circle, group, line, path } from '../shapes'

/** All effects are drawn within 100 pixels around their origin; their size scales them. */
export interface Ink {
  main: string
  bright: string
}

export const once = (length: number, parts: Record<string, Keyframes>, easing = 'ease-out'): Actions => ({
  animation: { length, parts, easing },
})
export const looped = (length: number, parts: Record<string, Keyframes>): Actions =>
  once(length, parts, 'linear')

/** The same shapes several times around the origin; `part` moves each along its own direction. */
export const around = (count: number, part: string, shapes: string, start = 0) =>
  Array.from(
    { length: count },
    (_, i) => `<g transform="rotate(${start + (i * 360) / count})">${group(part, shapes)}</g>`,
  ).join('')

/** A soft light. Its colours lie in the file once, under a name of its own. */
export const glow = (name: string, colour: string, radius: number, strength = 0.9) =>
  `<radialGradient id="${name}"><stop stop-color="${light(colour, 0.5)}" stop-opacity="${strength}"/><stop offset=".45" stop-color="${colour}" stop-opacity="${strength * 0.55}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${circle(0, 0, radius, `url(#${name})`)}`

export const star = (x: number, y: number, size: number, colour: string) => {
  const inner = size * 0.22
  return path(
    `M${x} ${y - size}L${x + inner} ${y - inner}L${x + size} ${y}L${x + inner} ${y + inner}L${x} ${y + size}L${x - inner} ${y + inner}L${x - size} ${y}L${x - inner} ${y - inner}Z`,
    colour,
  )
}

/** Stars that light up one after the other. */
const twinkles = (at: [x: number, y: number, size: number][], colour: string) =>
  [0, 1, 2]
    .map(turn =>
      group(
        `star${turn}`,
        ...at.filter((_, i) => i % 3 === turn).map(([x, y, size]) => star(x, y, size, colour)),
      ),
    )
    .join('')
const twinkle: Record<string, Keyframes> = {
  star0: { '0 66 100': 'opacity:0', 33: 'opacity:1' },
  star1: { '0 33 100': 'opacity:0', 66: 'opacity:1' },
  star2: { '0 100': 'opacity:1', '33 66': 'opacity:0' },
}

const ringShape = (radius: number, colour: string, width: number) =>
  `<circle r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"/>`

/** Something is hit, won or reached: a flash, sparks flying off, a ring. */
export const burst = ({ main, bright }: Ink): Drawn => ({
  actions: once(720, {
    core: {
      0: 'transform:scale(.1);opacity:1',
      35: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.25);opacity:0',
    },
    ring: { 0: 'transform:scale(.1);opacity:1', 100: 'transform:scale(1);opacity:0' },
    long: {
      0: 'transform:translateY(-12px) scale(.4);opacity:1',
      60: 'transform:translateY(-66px) scale(1);opacity:1',
      100: 'transform:translateY(-92px) scale(.2);opacity:0',
    },
    short: {
      0: 'transform:translateY(-8px) scale(.4);opacity:1',
      60: 'transform:translateY(-44px) scale(1);opacity:1',
      100: 'transform:translateY(-60px) scale(.2);opacity:0',
    },
  }),
  picture:
    group('core', glow('core', main, 62)) +
    group('ring', ringShape(92, bright, 7)) +
    around(8, 'long', path('M0-14L4 0L0 12L-4 0Z', bright)) +
    around(8, 'short', circle(0, 0, 5, main), 22.5),
})

/** One or two rings run outward. */
export const ring = ({ main, bright }: Ink): Drawn => ({
  actions: once(560, {
    outer: {
      0: 'transform:scale(.12);opacity:1',
      60: 'transform:scale(.8);opacity:.9',
      100: 'transform:scale(1);opacity:0',
    },
    inner: { '0 20': 'transform:scale(.1);opacity:.9', 100: 'transform:scale(.72);opacity:0' },
    dots: {
      0: 'transform:translateY(-10px);opacity:1',
      100: 'transform:translateY(-84px) scale(.3);opacity:0',
    },
  }),
  picture:
    group('outer', ringShape(90, main, 9), ringShape(80, bright, 3)) +
    group('inner', glow('soft', bright, 80, 0.7)) +
    around(6, 'dots', circle(0, 0, 7, bright)),
})

/** Rings run outward without end, like sound. */
export const wave = ({ main, bright }: Ink): Drawn => {
  const run = (phase: number): Keyframes => {
    const frames: Keyframes = {}
    for (const at of [0, 25, 50, 75, 100]) {
      const share = ((at + phase) % 100) / 100
      frames[at] =
        `transform:scale(${(0.15 + share * 0.85).toFixed(2)});opacity:${(0.9 * (1 - share)).toFixed(2)}`
    }
    const turn = 100 - phase
    if (phase) {
      frames[turn - 0.1] = 'transform:scale(1);opacity:0'
      frames[turn] = 'transform:scale(.15);opacity:0'
      frames[turn + 3] = 'transform:scale(.18);opacity:.9'
    } else frames[100] = 'transform:scale(1);opacity:0'
    return frames
  }
  return {
    actions: looped(1800, { wave0: run(0), wave1: run(35), wave2: run(70) }),
    picture: [0, 1, 2]
      .map(i =>
        group(
          `wave${i}`,
          ringShape(92, i === 1 ? bright : main, 5),
          `<circle r="88" fill="${main}" opacity=".12"/>`,
        ),
      )
      .join(''),
  }
}

/** Light behind something precious: turning rays, a breathing glow, stars. */
export const rays = ({ main, bright }: Ink): Drawn => ({
  actions: looped(4000, {
    turning: { 0: '', 100: 'rotate(60deg)' },
    back: { 0: '', 100: 'rotate(-60deg)' },
    core: { '0 50 100': 'transform:scale(.92);opacity:.85', '25 75': 'transform:scale(1.05);opacity:1' },
    ...twinkle,
  }),
  picture:
    `<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="100"><stop stop-color="${bright}" stop-opacity=".9"/><stop offset="1" stop-color="${main}" stop-opacity="0"/></radialGradient>` +
    group(
      'turning',
      ...Array.from({ length: 6 }, (_, i) =>
        path('M0 0L-15-100H15Z', 'url(#beam)', `transform="rotate(${i * 60})"`),
      ),
    ) +
    group(
      'back',
      ...Array.from({ length: 6 }, (_, i) =>
        path('M0 0L-8-92H8Z', 'url(#beam)', `opacity=".6" transform="rotate(${i * 60 + 30})"`),
      ),
    ) +
    group('core', glow('core', main, 64)) +
    twinkles(
      [
        [-56, -42, 8],
        [60, -30, 10],
        [-30, 62, 7],
        [44, 54, 9],
        [4, -74, 8],
        [-74, 18, 6],
      ],
      bright,
    ),
})

/** A soft light that breathes, and stars in it. */
export const breath = ({ main, bright }: Ink): Drawn => ({
  actions: looped(2000, {
    core: { '0 100': 'transform:scale(.82);opacity:.5', 50: 'transform:scale(1);opacity:1' },
    ...twinkle,
  }),
  picture:
    group('core', glow('core', main, 98)) +
    twinkles(
      [
        [-50, -50, 9],
        [54, -40, 11],
        [-46, 50, 8],
        [52, 50, 10],
        [0, -72, 8],
        [4, 70, 7],
      ],
      bright,
    ),
})

/** A light runs around the frame of an icon, 100 pixels wide: the size is that of the frame. */
export const frame = ({ main, bright }: Ink): Drawn => {
  const corner = (step: number) =>
    ['translate(-92px,-92px)', 'translate(92px,-92px)', 'translate(92px,92px)', 'translate(-92px,92px)'][
      step % 4
    ]!
  const run = (start: number) => Object.fromEntries([0, 1, 2, 3, 4].map(i => [i * 25, corner(i + start)]))
  const edge = (inset: number, width: number, colour: string, opacity: number) =>
    `<rect x="${-100 + inset}" y="${-100 + inset}" width="${200 - inset * 2}" height="${200 - inset * 2}" rx="${34 - inset}" fill="none" stroke="${colour}" stroke-width="${width}" opacity="${opacity}"/>`
  return {
    actions: looped(2200, {
      first: run(0),
      second: run(2),
      edge: { '0 50 100': 'opacity:.55', '25 75': 'opacity:1' },
    }),
    picture:
      group('edge', edge(0, 20, main, 0.25), edge(4, 11, main, 0.55), edge(7, 4, bright, 1)) +
      ['first', 'second']
        .map((part, i) => group(part, glow(`light${i}`, main, 42), star(0, 0, 26, light(bright, 0.5))))
        .join(''),
  }
}

/** A pillar of light out of the ground: the origin is its foot. */
const pillarShapes = ({ main, bright }: Ink) => {
  const column = (name: string, half: number, colour: string, strength: number) =>
    `<linearGradient id="${name}" x1="0" y1="1" x2="0" y2="0"><stop stop-color="${colour}" stop-opacity="${strength}"/><stop offset=".6" stop-color="${colour}" stop-opacity="${strength * 0.5}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient>` +
    path(`M${-half} 0C${-half}-12 ${half}-12 ${half} 0L${half * 0.9}-260H${-half * 0.9}Z`, `url(#${name})`)
  const ground = `<g transform="scale(1 .32)">${ringShape(80, main, 8)}${ringShape(62, bright, 4)}${glow('ground', main, 96)}</g>`
  return { ground, wide: column('wide', 50, main, 0.75), thin: column('thin', 22, bright, 0.95) }
}
const rising = (from: number): Keyframes => ({
  0: `transform:translateY(0);opacity:0`,
  20: 'opacity:1',
  100: `transform:translateY(${from}px);opacity:0`,
})
const motes = (part: string, colour: string, shift: number) =>
  group(part, ...[-34, -12, 14, 36].map((x, i) => star(x + shift, -20 - ((i * 37) % 60), 9, colour)))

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
  return {
    actions: looped(2000, {
      ground: { '0 100': 'scale(.95)', 50: 'scale(1.05)' },
      wide: { '0 100': 'transform:scaleX(.94);opacity:.85', 50: 'transform:scaleX(1.06);opacity:1' },
      thin: { '0 100': 'transform:scaleX(1.1);opacity:1', 50: 'transform:scaleX(.85);opacity:.8' },
      motes: rising(-170),
      more: {
        0: 'transform:translateY(-85px);opacity:1',
        49: 'transform:translateY(-170px);opacity:0',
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
  const far = path('M0-10C44-44 92-22 96 20C74-10 40-12 6 8Z', main, 'opacity=".7"')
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
