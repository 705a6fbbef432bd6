/*
 * Composes a summer meadow with snowy peaks, two windmills, two cottages and a path through
 * flowers. The cottage is a constant string reused at two sizes, and the rest is made on each
 * call. Pieces go from far to near, so the hill after the cottages can cover their feet, and mist
 * lies over the peaks but under the buildings.
 */
import { aside, box, cloud, fall, group, hills, mist, path, peaks, scatter, sky, stage, sun } from '../brush'
import { bush, flower, frame, grass, roundTree, windmill } from '../things'

/**
 * The origin is the middle of the foot. The roof juts out 14 beyond each wall, and its lighter
 * left slope must follow the full roof.
 */
const cottage =
  path('M-50 0V-54H50V0z', '#f2dcb8') +
  path('M-64-50L0-104L64-50z', '#b5533e') +
  path('M-64-50L0-104L8-98L-46-50z', '#cc6c52') +
  path('M-10 0V-34H12V0z', '#7a4a34') +
  path('M22-40H38V-24H22z', '#ffe9a3') +
  path('M-40-40H-24V-24H-40z', '#ffe9a3')

export function meadow() {
  // The length must match the fixed 4 in the flower draw.
  const blossoms = ['#ff9ab0', '#fff1a8', '#fffaf0', '#c6a2f0']
  // The test on x keeps trees out of 260 to 520, where the path starts.
  return [
    sky('#4b9ade', ['#8fcdf0', 0.36], ['#d9f0ee', 0.52], ['#fdf0cb', 0.62], '#fdf0cb'),
    sun(566, 500, 62, '#ffe9a0', '#fff0b8'),
    cloud(170, 420, 300, '#fff', 0.85),
    cloud(610, 640, 260, '#fff', 0.7),
    cloud(60, 690, 240, '#fff', 0.6),
    cloud(420, 760, 330, '#fff', 0.75),
    peaks(4, 960, 210, '#8ab6cf', '#a9cedd', '#eef8fa'),
    box(820, 980, mist('#eaf6e4', 0.7)),
    hills(3, 930, 34, '#9ecb9a'),
    group(592, 936, 0.95, windmill),
    group(476, 962, 0.5, windmill),
    group(96, 958, 0.8, cottage),
    group(196, 972, 0.6, cottage),
    hills(8, 985, 26, '#7fbb74'),
    scatter(
      2,
      11,
      [985, 1020],
      (x, y, scale) => group(x, y, scale * 0.6, roundTree('#4f9452', '#6fb35f')),
      x => x < 260 || x > 520,
    ),
    hills(12, 1045, 18, fall(['#86c46a', 0], ['#5fa65a', 0.4], ['#356f55', 1])),
    path(
      'M402 1036Q350 1080 400 1130Q470 1210 340 1350Q260 1440 220 1624H680Q560 1440 530 1350Q580 1190 470 1120Q410 1080 424 1036z',
      '#f0dfa6',
      'opacity=".55"',
    ),
    stage('#fbf6c0', 0.7),
    scatter(5, 60, [1060, 1330], (x, y, scale) => group(x, y, scale * 0.8, grass('#4c9350'))),
    scatter(
      6,
      70,
      [1065, 1300],
      (x, y, scale, random) => group(x, y, scale * 0.75, flower(blossoms[Math.floor(random(0, 4))]!)),
      aside,
    ),
    frame(1420, 1.1, bush('#2c5f4e')),
  ]
}
