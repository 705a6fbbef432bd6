/*
 * Builds effects made mainly of light: flashes, rings, rays, glows, a lit frame and confetti. Each
 * function turns two colours into keyframes and SVG groups that are tied together by part name.
 * Events that pass use `once`, while lasting or quick repeating ones use `looped` or `swift`.
 * Flying pieces share a few keyframes, because each piece sits in a turned group and so a plain
 * move upward carries it outward in its own direction. Where `twinkles` draws stars, `twinkle`
 * must be spread into the parts, or they won't blink.
 */
import { light } from '../colours'
import type { Drawn, Keyframes } from '../motion'
import { circle, group, path } from '../shapes'
import { around, glow, type Ink, looped, once, ringShape, star, swift, twinkle, twinkles } from './ink'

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
  // Frames of one ring that is already `phase` percent into its journey when the pass starts. It
  // grows to full size, vanishes and starts again from the middle within the same pass, so the
  // frames at 0 and 100 match.
  const run = (phase: number): Keyframes => {
    const frames: Keyframes = {}
    // Size and opacity change evenly, so quarter steps with linear easing are enough, except
    // around the restart, which gets its own frames below.
    for (const at of [0, 25, 50, 75, 100]) {
      // The remainder restarts the journey. With phase 35, the frame at 50 has a share of 0.85,
      // and the one at 75 has (75 + 35) % 100 = 10, thus 0.1.
      const share = ((at + phase) % 100) / 100
      frames[at] =
        `transform:scale(${(0.15 + share * 0.85).toFixed(2)});opacity:${(0.9 * (1 - share)).toFixed(2)}`
    }
    // The percentage at which the ring is full-grown and starts over: 65 for phase 35, 30 for
    // phase 70.
    const turn = 100 - phase
    // Without these extra frames, a ring with phase 35 would visibly shrink between 50 and 75.
    // With phase 0 the restart falls on the end of the pass, so only the frame at 100, which the
    // remainder had set back to the small ring, is replaced.
    if (phase) {
      // A tenth of a percent, 1.8 ms of the 1800, keeps the shrinking too short to see, and the
      // ring is transparent on both sides of it.
      frames[turn - 0.1] = 'transform:scale(1);opacity:0'
      frames[turn] = 'transform:scale(.15);opacity:0'
      // Fades the small ring in over 3% instead of letting it pop up. A phase of 1 or 2 would put
      // this frame past 100.
      frames[turn + 3] = 'transform:scale(.18);opacity:.9'
    } else frames[100] = 'transform:scale(1);opacity:0'
    return frames
  }
  // The phases space the three rings almost evenly, 35, 35 and 30 percent apart.
  return {
    actions: swift(1800, { wave0: run(0), wave1: run(35), wave2: run(70) }),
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

/** A small light on its way, with a few sparks. It moves as a single part, so that many can fly at once. */
export const ember = ({ main, bright }: Ink): Drawn => ({
  actions: swift(600, { core: { '0 100': 'scale(.85)', 50: '' } }),
  picture: group(
    'core',
    glow('core', main, 98),
    ...[
      [-40, -44, 11],
      [46, -30, 13],
      [6, 52, 11],
    ].map(([x, y, size]) => star(x!, y!, size!, bright)),
  ),
})

/**
 * Two lights that run around the frame of an icon, 100 pixels wide. The effect's size is that of the frame. At rest,
 * the lights are in its corners.
 */
export const frame = ({ main, bright }: Ink): Drawn => {
  // Top left and bottom right. The same number serves as x and y, and as the start of the light's
  // run.
  const corners = [-92, 92]
  // The moves are relative to the light's own corner. From -92, `to` is 184, which leads right,
  // down, left and up. From 92 it is -184, which leads left, up, right and down. Both run
  // clockwise and stay opposite each other.
  const run = (start: number): Keyframes => {
    const to = -2 * start
    return {
      '0 100': 'translate(0,0)',
      25: `translate(${to}px,0)`,
      50: `translate(${to}px,${to}px)`,
      75: `translate(0,${to}px)`,
    }
  }
  // The corner radius shrinks with the inset, so the nested outlines keep an even distance: an
  // inset of 7 gives x = -93, a width of 186 and a radius of 27. The inset must not exceed 34.
  const edge = (inset: number, width: number, colour: string, opacity: number) =>
    `<rect x="${-100 + inset}" y="${-100 + inset}" width="${200 - inset * 2}" height="${200 - inset * 2}" rx="${34 - inset}" fill="none" stroke="${colour}" stroke-width="${width}" opacity="${opacity}"/>`
  return {
    actions: looped(4400, {
      first: run(corners[0]!),
      second: run(corners[1]!),
      edge: { '0 50 100': 'opacity:.55', '25 75': 'opacity:1' },
    }),
    picture:
      group('edge', edge(0, 20, main, 0.25), edge(4, 11, main, 0.55), edge(7, 4, bright, 1)) +
      ['first', 'second']
        .map((part, i) => {
          // Each light needs a gradient id of its own, hence the index in the name.
          const shapes = group(part, glow(`light${i}`, main, 42), star(0, 0, 26, light(bright, 0.5)))
          // The corner offset is on an outer element, as a CSS transform on the moving part would
          // replace a transform attribute set there.
          return `<g transform="translate(${corners[i]} ${corners[i]})">${shapes}</g>`
        })
        .join(''),
  }
}

/** A band of light runs over a row, a number, a button. */
export const shine = ({ main, bright }: Ink): Drawn => ({
  actions: once(700, {
    band: {
      0: 'transform:translateX(-90px) scaleX(.3);opacity:0',
      30: 'opacity:1',
      70: 'opacity:1',
      100: 'transform:translateX(90px) scaleX(.3);opacity:0',
    },
    under: { '0 100': 'transform:scaleX(.5);opacity:0', 50: 'transform:scaleX(1);opacity:.9' },
    stars: {
      '0 30': 'transform:scale(.2);opacity:0',
      60: 'transform:scale(1);opacity:1',
      100: 'transform:scale(.4) rotate(45deg);opacity:0',
    },
  }),
  picture:
    group('under', `<g transform="scale(1 .26)">${glow('under', main, 100)}</g>`) +
    group(
      'band',
      `<g transform="scale(.5 .5)">${glow('band', bright, 72, 1)}</g>`,
      path('M-40 0Q0-5 40 0Q0 5-40 0Z', '#fff'),
    ) +
    group('stars', star(-56, -12, 10, bright), star(10, 14, 8, bright), star(58, -10, 11, bright)),
})

/** Paper snippets and stars for a success. */
export const confetti = ({ main, bright }: Ink): Drawn => {
  const colours = [main, bright, '#6fc3f0', '#f08bb0', '#7fd08a', '#ffd35c']
  // Steps of 137 degrees scatter the pieces around the circle without chance: 0, 137, 274, 51 and
  // so on. Every fourth piece is a star. Piece 5 flies at 325 degrees with the `fly2` frames, as a
  // slip of the last colour tilted by 200 degrees.
  const piece = (i: number) =>
    `<g transform="rotate(${(i * 137) % 360})">${group(`fly${i % 3}`, i % 4 ? `<rect x="-5" y="-8" width="10" height="15" rx="2" fill="${colours[i % 6]}" transform="rotate(${i * 40})"/>` : star(0, 0, 12, colours[i % 6]!))}</g>`
  // The move comes before the turn in the list, so a piece spins about itself without leaving its
  // line. It covers 85% of the way by 55% of the time, then slows, shrinks and fades. A negative
  // turn spins the other way.
  const fly = (far: number, turn: number): Keyframes => ({
    0: 'transform:scale(.2);opacity:1',
    55: `transform:translateY(${-far * 0.85}px) rotate(${turn}deg);opacity:1`,
    100: `transform:translateY(${-far}px) rotate(${turn * 2}deg) scale(.6);opacity:0`,
  })
  return {
    actions: once(1200, {
      core: {
        0: 'transform:scale(.1);opacity:1',
        40: 'transform:scale(1);opacity:.9',
        100: 'transform:scale(1.2);opacity:0',
      },
      fly0: fly(94, 170),
      fly1: fly(68, -200),
      fly2: fly(44, 140),
    }),
    picture: group('core', glow('core', main, 80)) + Array.from({ length: 24 }, (_, i) => piece(i)).join(''),
  }
}
