/*
 * Draws the effects of games and rewards as SVG text with keyframes for named parts, in the two
 * colours that the caller passes. The laurel plays a single action, while the die and the compass
 * build several from one shared pattern: the die's differ only in the face that a style rule
 * reveals, the compass's in speed, swing and brightness. Groups are painted in the order in which
 * they are joined, so what belongs in front comes last. The part names in the actions and in the
 * groups must agree.
 */
import { dark, light } from '../colours'
import type { Actions, Drawn } from '../motion'
import { circle, group, path } from '../shapes'
import { around, glow, type Ink, once, star } from './ink'

/** A level gained: a laurel of light with arrows going up. */
export const levelUp = ({ main, bright }: Ink): Drawn => {
  // (x, y) is the middle, and `size` is half of the height and of the width. With size 30 at the
  // origin, the tip is at y = -30, the foot at y = 30, and the shaft is 27 wide.
  const arrow = (x: number, y: number, size: number) =>
    path(
      `M${x} ${y - size}L${x + size} ${y}H${x + size * 0.45}V${y + size}H${x - size * 0.45}V${y}H${x - size}Z`,
      bright,
      `stroke="${dark(main, 0.35)}" stroke-width="3" stroke-linejoin="round"`,
    )
  // Only the left half of the wreath; the picture adds a mirrored copy. Transforms apply from
  // right to left: each leaf is tilted, moved 66 up, then turned around the centre, from -150 to
  // -40 degrees. This leaves gaps at the top and the bottom.
  const leaves = Array.from({ length: 6 }, (_, i) =>
    path(
      'M0 0C-12-8-14-22-4-32C8-24 10-10 0 0Z',
      i % 2 ? main : light(main, 0.25),
      `transform="rotate(${-150 + i * 22}) translate(0 -66) rotate(62)"`,
    ),
  ).join('')
  // The small arrows wait until 24 percent and the big one until 12, so they rise one after the
  // other. The gradient uses the drawing's own units with radius 100, the length of a beam, so
  // each beam fades out exactly at its end.
  return {
    actions: once(1300, {
      beams: {
        0: 'transform:scale(.2);opacity:0',
        30: 'transform:scale(1) rotate(15deg);opacity:1',
        75: 'opacity:.9',
        100: 'transform:scale(1.1) rotate(45deg);opacity:0',
      },
      wreath: {
        0: 'transform:scale(.3);opacity:0',
        28: 'transform:scale(1.12);opacity:1',
        40: 'transform:scale(1)',
        80: 'transform:scale(1);opacity:1',
        100: 'transform:scale(1);opacity:0',
      },
      big: {
        '0 12': 'transform:translateY(50px);opacity:0',
        40: 'transform:translateY(0);opacity:1',
        75: 'transform:translateY(-6px);opacity:1',
        100: 'transform:translateY(-40px);opacity:0',
      },
      small: {
        '0 24': 'transform:translateY(60px);opacity:0',
        55: 'transform:translateY(0);opacity:1',
        100: 'transform:translateY(-60px);opacity:0',
      },
      fly: {
        '0 18': 'transform:translateY(-20px) scale(.3);opacity:0',
        30: 'opacity:1',
        100: 'transform:translateY(-98px);opacity:0',
      },
    }),
    picture:
      `<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="100"><stop stop-color="${bright}" stop-opacity=".95"/><stop offset="1" stop-color="${main}" stop-opacity="0"/></radialGradient>` +
      group(
        'beams',
        ...Array.from({ length: 10 }, (_, i) =>
          path('M0 0L-9-100H9Z', 'url(#beam)', `transform="rotate(${i * 36})"`),
        ),
        glow('core', main, 70),
      ) +
      around(10, 'fly', star(0, 0, 9, bright), 18) +
      group('wreath', leaves, `<g transform="scale(-1 1)">${leaves}</g>`) +
      group('small', arrow(-36, 10, 13), arrow(36, 10, 13)) +
      group('big', arrow(0, 0, 30)),
  }
}

/** Where the pips of each face lie. */
const pips: [x: number, y: number][][] = [
  [[0, 0]],
  [
    [-1, -1],
    [1, 1],
  ],
  [
    [-1, -1],
    [0, 0],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [0, 0],
    [-1, 1],
    [1, 1],
  ],
  [
    [-1, -1],
    [1, -1],
    [-1, 0],
    [1, 0],
    [-1, 1],
    [1, 1],
  ],
]

/** A die that falls and shows a face, with one action per face. */
export const dice = ({ main, bright }: Ink): Drawn => {
  // The shadow follows the die's height: it is full at 45 and 76 percent, when the die touches the
  // ground, and shrinks at 60, when the die bounces 44px up. Move these times together.
  const fall = {
    die: {
      0: 'transform:translate(-90px,-170px) rotate(-620deg);opacity:0',
      10: 'opacity:1',
      45: 'translate(-20px,0) rotate(-180deg)',
      60: 'translate(-4px,-44px) rotate(-60deg)',
      76: 'translate(0,0) rotate(8deg)',
      84: 'translate(0,-8px)',
      '92 100': 'transform:translate(0,0);opacity:1',
    },
    shade: {
      0: 'transform:scale(.3);opacity:0',
      '45 76 100': 'transform:scale(1);opacity:1',
      60: 'transform:scale(.7);opacity:.6',
    },
  }
  // The actions are called `animation1` to `animation6`, and all share the same fall. The number
  // is the index of the face plus one, as in the class names below.
  const actions: Actions = Object.fromEntries(
    pips.map((_, i) => [`animation${i + 1}`, { length: 1300, parts: fall }]),
  )
  // The pips' places of -1, 0 and 1 become -25, 0 and 25 pixels. A single pip is larger, with
  // radius 15, and the faces one and four are red.
  const face = (dots: (typeof pips)[0], i: number) =>
    group(
      `face face${i + 1}`,
      ...dots.map(([x, y]) =>
        circle(x * 25, y * 25, dots.length === 1 ? 15 : 9.5, i === 0 || i === 3 ? '#d1453b' : '#33284a'),
      ),
    )
  // All six faces lie on top of each other, hidden. The host's `data-action` reveals one:
  // `animation3` shows `.face3`. Without a matching value, the die stays blank.
  return {
    actions,
    styles: `.face{opacity:0}${pips.map((_, i) => `:host([data-action="animation${i + 1}"]) .face${i + 1}`).join()}{opacity:1}`,
    picture:
      group('shade', '<ellipse cy="62" rx="58" ry="12" opacity=".35"/>') +
      group(
        'die',
        `<rect x="-50" y="-44" width="100" height="100" rx="20" fill="${dark(main, 0.3)}"/>`,
        `<rect x="-50" y="-50" width="100" height="100" rx="20" fill="${main}"/>`,
        `<rect x="-42" y="-42" width="84" height="84" rx="24" fill="${bright}"/>`,
        ...pips.map(face),
      ),
  }
}

/** A compass with a searching needle. Of its three actions, the highest number is the most certain one. */
export const compass = ({ main, bright }: Ink): Drawn => {
  // The first and last keyframes are equal, so the search can repeat without a jump. A swing of
  // 150 takes the needle from -150 to 105, -60, 150 and back.
  const search = (length: number, swing: number, light: number) => ({
    length,
    parts: {
      needle: {
        '0 100': `rotate(${-swing}deg)`,
        22: `rotate(${swing * 0.7}deg)`,
        45: `rotate(${-swing * 0.4}deg)`,
        70: `rotate(${swing}deg)`,
      },
      core: {
        '0 100': `transform:scale(.9);opacity:${light * 0.5}`,
        50: `transform:scale(1.05);opacity:${light}`,
      },
    },
  })
  // Quarter turns get a long mark of 14, the others one of 8, so four of the twelve stand out.
  const mark = (turn: number) =>
    `<rect x="-2.5" y="-70" width="5" height="${turn % 90 ? 8 : 14}" rx="2" fill="#6b4423" transform="rotate(${turn})"/>`
  // From action 1 to 3, the needle swings less and faster and the glow gets stronger. The last
  // needle path covers only the right half of the upper point, as a shaded side.
  return {
    actions: { 1: search(2400, 150, 0.35), 2: search(1800, 80, 0.7), 3: search(1000, 24, 1) },
    picture:
      group('core', glow('core', main, 110, 1)) +
      circle(0, 0, 86, '#8a5a24') +
      circle(0, 0, 82, '#f0c257') +
      circle(0, 0, 74, '#fbf1db') +
      Array.from({ length: 12 }, (_, i) => mark(i * 30)).join('') +
      path('M0-46L8-8L46 0L8 8L0 46L-8 8L-46 0L-8-8Z', '#e9d6b2') +
      group(
        'needle',
        path('M0-62L11 0H-11Z', main),
        path('M0 62L11 0H-11Z', '#4a5570'),
        path('M0-62L11 0H0Z', dark(main, 0.2)),
      ) +
      circle(0, 0, 9, '#f0c257') +
      circle(0, 0, 4, bright),
  }
}
