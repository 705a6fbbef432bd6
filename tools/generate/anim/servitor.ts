/*
 * Draws one part of a servitor as SVG text and returns it with the movements that all parts share.
 * The part's kind selects a drawing function, which stacks shapes, later ones covering earlier
 * ones, in groups whose class names (all, cap, handR, eyes) are the keys under parts in the
 * actions, so a renamed class loses its movement. Body, hands and face share one set of
 * coordinates, with the ground at y = 0 and negative y upwards. Caps and jewels are drawn around
 * an origin of their own and have to be moved up by the body's height.
 */
import { dark, light } from './colours'
import { outline, silhouette } from './glyphs'
import type { Actions, Drawn, Keyframes } from './motion'
import { circle, group, groupAt, line, mirrored, oval, path } from './shapes'

/**
 * A servitor consists of five parts, each in a file of its own: hands, body, cap, jewel, face. Bodies differ in height,
 * so a table says where caps and jewels sit. The parts may only be shifted, never turned or scaled as a whole, as they
 * would come apart.
 */
export type Servitor =
  | { kind: 'hands'; colours: [string]; hold?: string }
  | { kind: 'body'; colours: [main: string, second: string]; height: number; pattern?: keyof typeof patterns }
  | { kind: 'cap'; colours: [main: string, second: string]; shape: keyof typeof caps }
  | { kind: 'jewel'; colours: [figure: string, rim: string]; glyph: string }
  | { kind: 'face'; mood: keyof typeof faces }

/** How each part moves when all of them hop or are hit. A part has a single movement, which keeps crowds cheap. */
const move = (frames: Keyframes, lag: Keyframes = frames) => ({ all: frames, cap: lag })

/**
 * Two hops in each cycle, one from left to right and one back. The frames at 0 and 100 are equal,
 * so that a repeated cycle doesn't jump.
 */
const hop = { '0 100': 'translateX(-2px)', '25 75': 'translateY(-12px)', 50: 'translateX(2px)' }

/**
 * Every part gets this whole table, and keys whose class its picture lacks have no effect there.
 * In walk, caps and jewels rise 14px instead of 12px and tilt; in hurt they move exactly like the
 * body.
 */
const actions: Actions = {
  /** Breathing isn't included: the code that puts the parts together moves the whole figure. */
  idle: {
    length: 2800,
    beat: 100,
    parts: {
      eyes: { '0 87 95 100': '', 91: 'scaleY(.1)' },
    },
  },
  walk: {
    length: 600,
    parts: move(hop, {
      '0 100': 'translateX(-2px) rotate(-3deg)',
      '25 75': 'translateY(-14px)',
      50: 'translateX(2px) rotate(3deg)',
    }),
  },
  /** The leap isn't included either: the whole figure is moved, as a full team strikes at once. */
  atk: {
    length: 600,
    parts: {
      handR: { '0 100': '', 30: 'rotate(-60deg)', '50 66': 'rotate(40deg)' },
    },
  },
  hurt: {
    length: 420,
    parts: {
      ...move({ '0 100': '', 25: 'translateX(-18px)', 60: 'translateX(-10px)' }),
      eyes: { '0 100': '', '20 70': 'scaleY(.15)' },
    },
  },
}

/**
 * The shoulder, close to where the arm's line starts. Around it, -60deg in atk lifts the hand and
 * 40deg swings it down; whoever shifts the arm has to shift this point too.
 */
const pivots = { handR: '34px -44px' }

/** Patterns of the body, below the face. */
const patterns = {
  // Patterns have fixed coordinates and don't need the height, because the body's outline below y
  // = -24 is the same for all heights.
  belly: (second: string) => path('M-30-10C-28-26 34-26 38-10C30-6-22-6-30-10Z', second, 'opacity=".8"'),
  scarf: (second: string) =>
    path('M-46-26Q0-8 46-26L45-15Q0 3-45-15Z', second) + path('M20-16L33-19L36-2L25-1Z', dark(second, 0.12)),
  stripes: (second: string) => line('M-45-20Q0-5 45-20M-42-11Q0 3 42-11', second, 4.5),
  dots: (second: string) =>
    circle(-30, -18, 4.5, second) +
    circle(-12, -12, 4, second) +
    circle(10, -13, 4.5, second) +
    circle(30, -17, 4, second),
}

/**
 * The height moves only the upper part of the outline; the widest points stay at y = -24. With
 * height 100 the shoulders lie at y = -100, the sides bend towards -70 and -42, and the middle of
 * the top reaches -107, as a quadratic curve goes half way to its control point 14 above. The
 * height must be positive, since the minus before it is part of the path's text.
 */
function body(main: string, second: string, height: number, pattern: keyof typeof patterns) {
  const foot = (x: number) => oval(x, -5, 15, 7.5, dark(main, 0.4))
  // The feet come first, so that the body hides their upper halves. The shade on the right lies
  // over the body but under the pattern, which keeps its plain colour.
  return group(
    'all',
    foot(20),
    foot(-18),
    path(
      `M-34-${height}C-40-${height * 0.7} -50-${height * 0.42} -46-24C-42-4 42-4 46-24C50-${height * 0.42} 40-${height * 0.7} 34-${height}Q0-${height + 14} -34-${height}Z`,
      main,
    ),
    path(
      `M20-${height + 5}L34-${height}C40-${height * 0.7} 50-${height * 0.42} 46-24C43-12 20-8 4-9C38-22 34-${height * 0.6} 20-${height + 5}Z`,
      dark(main, 0.1),
    ),
    patterns[pattern](second),
  )
}

/** The rim of a cap lies on the upper edge of the body, around (0, 0). The top of the cap is 48 pixels above. */
const caps = {
  mushroom: (main: string, second: string) =>
    path('M-68 8C-72-30-40-56 0-56C40-56 72-30 68 8C44 18-44 18-68 8Z', main) +
    path('M-68 8C-44-4 44-4 68 8C44 18-44 18-68 8Z', dark(main, 0.25)) +
    circle(-34, -22, 10, second) +
    oval(4, -38, 13, 8, second) +
    circle(40, -18, 8, second) +
    circle(8, -12, 5, second),
  // Attributes given to line replace its default, so these strokes have an opacity but no round
  // ends.
  acorn: (main: string, second: string) =>
    path('M-56 10C-64-24-36-50 0-52C36-50 64-24 56 10C30 18-30 18-56 10Z', main) +
    line(
      'M-50-8Q0 6 50-8M-42-26Q0-14 42-26M-24-42Q0-34 24-42M-24 12Q-34-20-10-50M24 12Q34-20 10-50',
      second,
      3,
      'opacity=".7"',
    ) +
    path('M-5-50L-3-66H6L6-50Z', dark(main, 0.3)),
  // Petals lean outwards the further they are from the middle: the one at x = 0 is upright and
  // centred at y = -29.68, while the one at 56 is placed at (50.4, -14) and then turned by 50.4
  // degrees around (50.4, 0). The band comes last to cover their lower ends.
  petals: (main: string, second: string) =>
    [-56, -28, 0, 28, 56]
      .map((x, i) =>
        oval(
          x * 0.9,
          -14 - (56 - Math.abs(x)) * 0.28,
          18,
          26,
          i % 2 ? dark(main, 0.1) : main,
          `transform="rotate(${x * 0.9} ${x * 0.9} 0)"`,
        ),
      )
      .join('') + path('M-54 10C-36-8 36-8 54 10C30 18-30 18-54 10Z', second),
  witch: (main: string, second: string) =>
    path('M-38 2C-28-30-18-58 8-70C26-74 28-60 20-56C12-48 28-24 38 2Z', main) +
    oval(0, 6, 66, 12, dark(main, 0.2)) +
    path('M-39-1Q0 12 39-1L35-13Q0 0-35-13Z', second),
  leaf: (main: string, second: string) =>
    path(
      'M-64 12C-58-28-28-52 6-56C10-64 16-70 24-70L22-58C50-44 64-16 62 12C40 2 22 16 0 8C-22 16-42 4-64 12Z',
      main,
    ) + line('M8-54C2-30 0-12 0 6M4-36L-32-12M4-34L36-12', second, 3),
  shell: (main: string, second: string) =>
    path('M-60 10C-62-30-32-54 0-54C32-54 62-30 60 10L40 2L20 12L0 2L-20 12L-40 2Z', main) +
    line('M0-50V4M-12-50Q-28-24-22 8M12-50Q28-24 22 8M-24-46Q-52-20-42 4M24-46Q52-20 42 4', second, 3.4),
  cloud: (main: string, second: string) =>
    circle(-40, -6, 22, main) +
    circle(-18, -28, 25, main) +
    circle(16, -30, 25, main) +
    circle(42, -6, 21, main) +
    oval(0, 2, 52, 14, main) +
    path('M-56 4Q0 22 58 4Q30 18 0 18T-56 4Z', second) +
    circle(-22, -34, 7, light(main, 0.8)),
  // Ribs go from the outermost to the middle one and from dark to light, so that each overlaps its
  // outer neighbour.
  pumpkin: (main: string, second: string) =>
    oval(-32, -18, 26, 30, dark(main, 0.12)) +
    oval(32, -18, 26, 30, dark(main, 0.12)) +
    oval(-14, -20, 23, 33, main) +
    oval(14, -20, 23, 33, main) +
    oval(0, -20, 15, 34, light(main, 0.15)) +
    path('M-6-50C-6-62 2-68 14-68L12-60C6-58 6-54 6-50Z', second),
  // The facets reuse corners of the outline, such as (16, -24) and (36, -48). Move a spike in both
  // paths.
  ice: (main: string, second: string) =>
    path('M-58 10L-62-20L-42-8L-34-46L-14-22L0-62L16-24L36-48L42-10L62-22L58 10Q0 20-58 10Z', main) +
    path('M0-62L16-24L10 12L0 14ZM36-48L42-10L36 12L28 13Z', second, 'opacity=".7"'),
  flame: (main: string, second: string) =>
    path(
      'M-56 12C-72-20-46-30-46-54C-28-46-24-34-20-26C-18-44-6-58 4-72C14-56 18-42 20-28C28-34 34-44 34-56C54-40 70-16 56 12Q0 20-56 12Z',
      main,
    ) + path('M-32 14C-38-6-22-12-20-26C-8-18-6-10-4-4C0-18 6-26 10-34C20-18 36-6 30 14Q0 18-32 14Z', second),
}

/**
 * Mouths and extras, centred on x = 7, half way between the eyes. The lenses of the glasses repeat
 * the eyes' centres, (-11, -43) and (25, -43), but lie outside the eyes' group and therefore don't
 * blink.
 */
const faces = {
  smile: line('M0-30Q7-23 14-30', '#5b2c35', 2.8),
  happy:
    path('M-3-32H17Q15-20 7-20Q-1-20-3-32Z', '#7a2a38') +
    path('M1-24Q7-28 13-24Q10-20 7-20Q3-20 1-24Z', '#ff8d9a'),
  shy: line('M3-28Q7-31 11-28', '#5b2c35', 2.8),
  cat:
    line('M-3-31Q2-25 7-31Q12-25 17-31', '#5b2c35', 2.6) +
    line('M-34-34L-22-32M-34-26L-22-28M36-32L48-34M36-28L48-26', '#5b2c35', 1.8, 'opacity=".6"'),
  brave: line('M1-28Q8-31 14-29', '#5b2c35', 2.8) + line('M-20-59L-7-54M21-54L34-59', '#3a2230', 3.4),
  sleepy: oval(7, -28, 4, 4.6, '#7a2a38'),
  wink: path('M0-31H14Q12-23 7-23Q2-23 0-31Z', '#7a2a38'),
  glasses:
    line('M0-30Q7-24 14-30', '#5b2c35', 2.8) +
    `<g fill="none" stroke="#7a5a34" stroke-width="3"><circle cx="-11" cy="-43" r="14"/><circle cx="25" cy="-43" r="14"/><path d="M3-43H11"/></g>`,
}

function face(mood: keyof typeof faces) {
  const closed = (x: number) => line(`M${x - 7}-42Q${x}-36 ${x + 7}-42`, '#33202f', 3.2)
  const open = (x: number) => oval(x, -43, 6.4, 9, '#33202f') + circle(x + 2.3, -46.6, 2.7, '#fff')
  const eyes =
    mood === 'sleepy'
      ? closed(-11) + closed(25)
      : mood === 'wink'
        ? open(-11) + closed(25)
        : open(-11) + open(25)
  // Only the eyes get a group with its own origin. A blink thus squeezes them towards y = -43;
  // around (0, 0) they would slide down to the feet.
  return group(
    'all',
    oval(-25, -32, 7, 4, '#ff7d8f', 'opacity=".6"'),
    oval(38, -32, 6, 4, '#ff7d8f', 'opacity=".6"'),
    groupAt('eyes', 7, -43, eyes),
    faces[mood],
  )
}

/**
 * The transform works from right to left: it centres a glyph of 512 units on the origin, scales,
 * turns and finally places it. Dividing by the size keeps the rim equally wide on all glyphs: size
 * 62 gives a stroke of 42 units at scale 0.121, size 38 one of 68 at 0.074, both about 5 pixels,
 * of which the inner half lies under the silhouette's own fill.
 */
function inRim(glyph: string, figure: string, rim: string, x: number, y: number, size: number, turn = 0) {
  const place = `translate(${x} ${y}) rotate(${turn}) scale(${(size / 512).toFixed(3)}) translate(-256 -256)`
  return `<g transform="${place}">${path(silhouette(glyph), rim, `stroke="${rim}" stroke-width="${Math.round(2600 / size)}" stroke-linejoin="round"`)}${path(outline(glyph), figure)}</g>`
}

function hands(colour: string, hold?: string) {
  const arm = line('M34-42Q52-42 58-30', colour, 14) + circle(59, -28, 8.5, light(colour, 0.12))
  const held = hold ? inRim(hold, '#fff0c2', '#6b4423', 74, -50, 62) : ''
  // The left arm is the right one mirrored and stays still during atk. The held thing is inside
  // handR, so it swings with the arm, and comes before it, so that the hand covers it. As handR is
  // nested in all, hops and hits move it too.
  return group('all', mirrored(arm), group('handR', held, arm))
}

function picture(part: Servitor) {
  switch (part.kind) {
    case 'hands':
      return hands(part.colours[0], part.hold)
    case 'body':
      return body(...part.colours, part.height, part.pattern ?? 'belly')
    case 'cap':
      return group('cap', caps[part.shape](...part.colours))
    case 'jewel':
      // Jewels share the class of caps, as they would otherwise slip off them while walking.
      // Centred at y = -10 with size 38, a jewel reaches from about -29 to 9, not counting its
      // rim.
      return group('cap', inRim(part.glyph, ...part.colours, 0, -10, 38))
    case 'face':
      return face(part.mood)
  }
}

export const servitor = (part: Servitor): Drawn => ({ actions, pivots, picture: picture(part) })
