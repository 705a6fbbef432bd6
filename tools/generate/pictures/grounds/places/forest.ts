/*
 * Layers a misty forest from a glowing sky to dark foreground trunks, with fireflies and a framing
 * bush last. Two rows of trunks share one helper, and mist painted between them fades the far row
 * alone. Shafts of light follow the trunks, and the leaf canopy then hides where both begin.
 */
import {
  aside,
  box,
  circle,
  fall,
  group,
  hills,
  light,
  mist,
  path,
  scatter,
  sky,
  sparkle,
  stage,
} from '../brush'
import { bush, frame, grass, mushroom, stone } from '../things'

/**
 * The foot is at 0 and the shaft runs up 1600 units to a flat cut, which has to stay out of sight.
 * At scale 0.42 and y 985 it ends at 313, under the canopy; at 0.3 it would end at 505 and could
 * show.
 */
const trunk = (dark: string, bright: string) =>
  path('M-44 0Q-26-200-34-1600H34Q26-200 52 0Q30-16 18-10Q0 8-14-10Q-30-14-44 0z', dark) +
  path('M-34-10Q-16-200-24-1600H-4Q-12-200-14-14z', bright)

export function forest() {
  const firefly = '#e9ffb0'
  const shine = light('#b8ffe0', 0.5)
  // The scale that scatter offers is ignored, so a row has one size, with feet at most 14 units
  // apart in height.
  const trunks = (seed: number, count: number, y: number, scale: number, dark: string, bright: string) =>
    scatter(seed, count, [y - 14, y], (x, at) => group(x, at, scale, trunk(dark, bright)))
  return [
    sky('#0e3340', ['#1d5a5c', 0.3], ['#4b9a80', 0.55], ['#b9dd9c', 0.68], '#b9dd9c'),
    circle(410, 820, 420, light('#e7f7b0', 0.8)),
    trunks(3, 16, 985, 0.42, '#3c8274', '#4c9682'),
    box(760, 1010, mist('#cfeeb0', 0.45)),
    trunks(11, 9, 1015, 0.72, '#225c58', '#2f7068'),
    ['M470 300L250 1130H400L540 300z', 'M600 300L520 1120H640L650 300z', 'M340 300L60 1130H160L390 300z']
      .map(d => path(d, fall(['#f4ffc8', 0, 0.28], ['#f4ffc8', 1, 0])))
      .join(''),
    path(
      'M0 0H750V430Q690 520 610 450Q560 560 470 470Q400 570 320 480Q250 560 180 470Q90 560 0 440z',
      '#0d2f3a',
    ),
    path('M0 0H750V330Q660 430 580 350Q500 450 410 360Q320 450 230 350Q120 440 0 330z', '#0a2530'),
    scatter(27, 26, [250, 470], (x, y, scale) =>
      group(x, y, scale * 0.9, path('M0 0Q-26 16-22 52Q10 44 0 0zM0 0Q30 10 34 46Q0 46 0 0z', '#1d5552')),
    ),
    hills(7, 1035, 14, fall(['#5ba06c', 0], ['#35785c', 0.3], ['#174048', 1])),
    stage('#dcf7a6', 0.55),
    scatter(9, 55, [1055, 1330], (x, y, scale) => group(x, y, scale * 0.9, grass('#2d6d50'))),
    scatter(
      14,
      16,
      [1060, 1290],
      (x, y, scale, random) =>
        group(x, y, scale * 0.8, mushroom(random() > 0.5 ? '#e0586a' : '#58c7c0', shine)),
      aside,
    ),
    scatter(
      21,
      9,
      [1070, 1280],
      (x, y, scale) => group(x, y, scale * 0.8, stone('#2f5f5a', '#4f8a78')),
      aside,
    ),
    group(20, 1210, 1.5, trunk('#0f3038', '#17414a')),
    group(742, 1230, 1.6, trunk('#0f3038', '#17414a')),
    sparkle(31, 60, [620, 1200], firefly, 1.4),
    frame(1440, 1.1, bush('#0d2b33')),
  ]
}
