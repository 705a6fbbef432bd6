/*
 * Sets windmills on ridges under an evening sky, with a pale path and flowers in front. The
 * imported ridge painter is renamed because this module exports a function called hills itself.
 * Ridges and mills alternate in the list from far to near, so a later ridge can cover the foot of
 * an earlier mill.
 */
import {
  aside,
  box,
  cloud,
  fall,
  group,
  mist,
  path,
  hills as ridge,
  scatter,
  sky,
  stage,
  sun,
} from '../brush'
import { bush, flower, frame, grass, roundTree, windmill } from '../things'

/** Windmills on round hills, in the last light of a summer's day. */
export function hills() {
  // Red is listed twice to get about half of the flowers. The draw below uses a fixed 4, so a
  // fifth colour would not be picked and a shorter list could yield undefined.
  const blossoms = ['#f2604c', '#f2604c', '#fff1a8', '#7f9be0']
  return [
    sky('#5a6fb8', ['#b58cc0', 0.3], ['#f5a98c', 0.48], ['#ffd79a', 0.62], '#ffd79a'),
    sun(180, 640, 74, '#fff0c0', '#ffd08a'),
    cloud(520, 380, 320, '#ffd9cc', 0.75),
    cloud(120, 470, 240, '#ffe6d0', 0.6),
    cloud(640, 620, 280, '#fff0dc', 0.7),
    ridge(21, 800, 70, '#a98bb0'),
    group(610, 760, 0.42, windmill),
    group(330, 800, 0.36, windmill),
    ridge(5, 880, 64, '#b9a878'),
    group(118, 868, 0.7, windmill),
    box(840, 980, mist('#ffe2ae', 0.55)),
    ridge(17, 960, 46, '#9fae62'),
    group(560, 968, 1.25, windmill),
    scatter(
      7,
      9,
      [975, 1005],
      (x, y, scale) => group(x, y, scale * 0.5, roundTree('#6d8a45', '#93a95a')),
      x => x < 400,
    ),
    ridge(12, 1040, 20, fall(['#c9bd62', 0], ['#8fa050', 0.35], ['#4d6b48', 1])),
    path(
      'M350 1034Q420 1080 360 1140Q280 1220 400 1350Q500 1450 520 1624H90Q230 1440 240 1350Q230 1200 320 1130Q370 1080 330 1034z',
      '#f6e0a8',
      'opacity=".5"',
    ),
    stage('#fff0b8', 0.6),
    scatter(15, 80, [1060, 1330], (x, y, scale) => group(x, y, scale * 0.9, grass('#b7a548'))),
    scatter(
      16,
      60,
      [1065, 1300],
      (x, y, scale, random) => group(x, y, scale * 0.75, flower(blossoms[Math.floor(random(0, 4))]!)),
      aside,
    ),
    frame(1420, 1.1, bush('#3f5a3c')),
  ]
}
