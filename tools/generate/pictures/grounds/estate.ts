/*
 * Draws the farm land as a list of SVG pieces, in morning light for the player's own land and at
 * sunset for that of others. Both share one layout, so the colours and the sun come from a
 * `Light`, whose tuples are spread into the brush functions. The pieces are joined in order, so
 * later ones cover earlier ones. The scenes must stay functions, because `place` empties the
 * shared list of gradients before it calls them.
 */
import {
  box,
  type Colour,
  cloud,
  ellipse,
  fall,
  group,
  hills,
  line,
  mist,
  path,
  peaks,
  scatter,
  sky,
  sparkle,
  sun,
} from './brush'
import { bush, flower, frame, grass, roundTree, stone } from './things'

/** Positions of the beds, on which the screen places the plants. */
const beds: [x: number, y: number][] = [
  [196, 1262],
  [556, 1212],
  [182, 990],
  [574, 944],
  [368, 786],
]

interface Light {
  /**
   * A bare colour gets its place from its index: the first of five lies at 0, the last at 4 / 4 =
   * 1. The stop at 0.44 falls at 0.44 * 1624, about y 715, where the ground begins.
   */
  sky: Parameters<typeof sky>
  star: Parameters<typeof sun>
  far: [Colour, Colour]
  /**
   * Fades in from nothing at y 540 to 0.7 at y 680, so it veils the feet of the mountains more
   * than their tops.
   */
  haze: Colour
  /**
   * The rolling hills, the two fields on them and the lines across those fields, in this order.
   */
  fields: [Colour, Colour, Colour]
  ground: Parameters<typeof fall>
  leaves: [Colour, Colour]
  blades: Colour
  road: Colour
  /**
   * `bed` takes these apart by position: rim and shadow, surface, furrows.
   */
  soil: [Colour, Colour, Colour]
  water: [Colour, Colour]
  window: Colour
}

const morning: Light = {
  sky: ['#4da0e0', ['#93d0f1', 0.26], ['#def3ec', 0.37], ['#fdf0cb', 0.44], '#fdf0cb'],
  star: [590, 430, 52, '#ffe9a0', '#fff0b8'],
  far: ['#8ab6cf', '#a9cedd'],
  haze: '#eaf6e4',
  fields: ['#a5d08f', '#e8d27a', '#86bf72'],
  ground: [
    ['#94cc70', 0],
    ['#6fb35f', 0.45],
    ['#3f8257', 1],
  ],
  leaves: ['#4a8f50', '#6fb35f'],
  blades: '#4f9a52',
  road: '#ecd9a2',
  soil: ['#6b4428', '#8f5f38', '#a87546'],
  water: ['#5fb5dc', '#b8e6f2'],
  window: '#8a6a4a',
}

/** The land of another player, where the sun is setting. */
const evening: Light = {
  sky: ['#2c2a63', ['#6d4a92', 0.22], ['#d97f86', 0.36], ['#ffc98a', 0.44], '#ffc98a'],
  star: [170, 520, 58, '#ffd08a', '#ffb070'],
  far: ['#6a5590', '#8f6c9c'],
  haze: '#f3b9a0',
  fields: ['#8f9a6c', '#d8a660', '#74855f'],
  ground: [
    ['#96985c', 0],
    ['#66805a', 0.45],
    ['#2f4f55', 1],
  ],
  leaves: ['#3f5f58', '#6c7f58'],
  blades: '#4a6a52',
  road: '#dcb183',
  soil: ['#4d3030', '#70483a', '#8d5f46'],
  water: ['#7a6aa8', '#f0b7a6'],
  window: '#ffe08a',
}

/**
 * The foot is at 0, 0 and up is negative, so `group` can scale the barn without lifting it off the
 * ground.
 */
const barn = (window: Colour) =>
  path('M-84 0V-82L0-138L84-82V0z', '#b5533e') +
  path('M-84 0V-82L0-138V0z', '#c9654c') +
  path('M-98-76L0-144L98-76L90-62L0-124L-90-62z', '#fff3dc') +
  path('M-28 0V-58H28V0z', '#7a3428') +
  line('M-28-58L28 0M28-58L-28 0', '#fff3dc', 5) +
  path('M-14-100V-76H14V-100z', window)

const cottage = (window: Colour) =>
  path('M-58 0V-60H58V0z', '#f6e2bd') +
  path('M-74-54L-44-112H44L74-54z', '#6d7fa8') +
  path('M-74-54L-44-112H-20L-44-54z', '#8697bd') +
  path('M26-100V-134H42V-100z', '#a5765a') +
  path('M-12 0V-38Q0-50 12-38V0z', '#7a4a34') +
  path('M-44-42H-24V-22H-44zM24-42H44V-22H24z', window)

/**
 * `from` is the middle of the first post, and the rails reach 12 beyond the outer posts: 3 posts
 * from 186 stand at 186, 216 and 246, with rails from 174 to 258.
 */
const fence = (from: number, count: number, y: number) =>
  Array.from({ length: count }, (_, post) =>
    path(
      `M${from + post * 30 - 5} ${y}V${y - 34}L${from + post * 30} ${y - 40}L${from + post * 30 + 5} ${y - 34}V${y}z`,
      '#f1e0bd',
    ),
  ).join('') +
  line(
    `M${from - 12} ${y - 26}H${from + count * 30 - 18}M${from - 12} ${y - 12}H${from + count * 30 - 18}`,
    '#d9bf91',
    5,
  )

/** Turned earth with furrows, and a few stones at its edge. */
const bed = ([dark, soil, bright]: Light['soil'], blades: Colour) =>
  ellipse(0, 8, 140, 54, dark, 'opacity=".35"') +
  ellipse(0, 0, 134, 50, dark) +
  ellipse(0, -5, 128, 45, soil) +
  line(
    'M-98-16Q0-44 98-16M-116 0Q0-26 116 0M-104 16Q0-4 104 16M-66 30Q0 16 66 30',
    bright,
    6,
    'opacity=".75"',
  ) +
  group(-122, 14, 0.45, stone('#8d8578', '#b9b0a0')) +
  group(-96, 34, 0.34, stone('#8d8578', '#b9b0a0')) +
  group(124, 10, 0.4, stone('#8d8578', '#b9b0a0')) +
  group(104, 36, 0.8, grass(blades)) +
  group(-134, -8, 0.8, grass(blades))

/**
 * Keeps plants off the beds and off a straight strip along the road, x 335 to 415. A point is
 * blocked only if it is near a bed in both directions: 300, 1262 is 104 and 0 away from the first
 * bed, so it is dropped. `scatter` filters after choosing all positions, so fewer plants appear
 * than its count says.
 */
const isFree = (x: number, y: number) =>
  beds.every(([left, top]) => Math.abs(x - left) > 165 || Math.abs(y - top) > 78) && Math.abs(x - 375) > 40

/**
 * The beds come after the scattered grass and flowers, so they cover whatever reaches into them.
 * The last bed is the furthest up and therefore drawn smaller.
 */
function land(at: Light): string[] {
  const blossoms = ['#ff9ab0', '#fff1a8', '#fffaf0', '#c6a2f0']
  return [
    sky(...at.sky),
    sun(...at.star),
    cloud(190, 400, 280, '#fff', 0.55),
    cloud(600, 520, 240, '#fff', 0.45),
    cloud(400, 330, 200, '#fff', 0.4),
    peaks(9, 668, 150, ...at.far),
    box(540, 680, mist(at.haze, 0.7)),
    hills(3, 640, 22, at.fields[0]),
    path('M-10 690Q160 640 330 668L250 740H-10z', at.fields[1]),
    path('M430 668Q600 632 760 664V730H470z', at.fields[1]),
    line(
      'M30 690L-10 726M90 676L40 736M150 668L110 736M210 662L180 736M270 662L240 736',
      at.fields[2],
      5,
      'opacity=".6"',
    ),
    line('M520 660L500 730M580 654L570 730M640 650L650 730M700 654L730 730', at.fields[2], 5, 'opacity=".6"'),
    scatter(2, 16, [650, 684], (x, y, scale) => group(x, y, scale * 0.42, roundTree(...at.leaves))),
    hills(12, 712, 10, fall(...at.ground)),
    // A brook comes down on the right.
    path('M700 706Q640 760 706 822Q770 880 716 960Q690 1010 760 1070V900Q740 800 760 706z', at.water[0]),
    line('M716 730Q676 770 726 826M742 900Q728 950 738 1010', at.water[1], 5, 'opacity=".8"'),
    // The road passes every bed.
    line('M372 712Q330 780 372 860Q440 960 372 1050Q300 1140 372 1240Q440 1340 380 1624', at.road, 54),
    line(
      'M372 880Q300 930 260 976M400 940Q450 930 490 932M352 1180Q300 1210 280 1240M352 1190Q430 1186 480 1196',
      at.road,
      30,
    ),
    group(108, 782, 0.86, barn(at.window)),
    group(612, 770, 0.8, cottage(at.window)),
    fence(186, 3, 800),
    fence(470, 2, 792),
    scatter(
      21,
      10,
      [842, 1400],
      (x, y, scale) => group(x, y, scale * 0.5, roundTree(...at.leaves)),
      x => x < 14 || x > 736,
    ),
    scatter(5, 80, [760, 1420], (x, y, scale) => group(x, y, scale * 0.75, grass(at.blades)), isFree),
    scatter(
      6,
      64,
      [780, 1420],
      (x, y, scale, random) => group(x, y, scale * 0.62, flower(blossoms[Math.floor(random(0, 4))]!)),
      isFree,
    ),
    ...beds.map(([x, y], index) => group(x, y, index === 4 ? 0.86 : 1, bed(at.soil, at.blades))),
    frame(1500, 1, bush(at.leaves[0])),
  ]
}

export const estate = {
  own: () => land(morning),
  // The dots lie over the finished land, in three sizes: 40, 14 and 8 of them.
  others: () => [...land(evening), sparkle(31, 40, [720, 1300], '#ffe9a3', 1.3)],
}
