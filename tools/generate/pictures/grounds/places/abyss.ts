/*
 * Paints a starry violet abyss with a ringed planet, four floating islands and crystal ground as a
 * list of SVG pieces. The list runs from the far sky to the framing bushes, and a later piece
 * covers an earlier one, so moving an entry changes what hides what. The two lights are made first
 * and shared by the crystals.
 */
import {
  aside,
  box,
  circle,
  edges,
  ellipse,
  fall,
  glow,
  group,
  hills,
  light,
  line,
  mist,
  path,
  peaks,
  scatter,
  sky,
  sparkle,
  stage,
} from '../brush'
import { bush, crystal, frame, stone } from '../things'

export function abyss() {
  const violet = light('#a77bff', 0.55)
  const blue = light('#7be6ff', 0.5)
  // The origin is the rim of the turf, and the rock hangs 150 units below it: at y 820 and scale
  // 0.7 its tip reaches 925. The crystal is scaled twice, there to 0.6 × 0.7 = 0.42.
  const isle = (x: number, y: number, scale: number) =>
    group(
      x,
      y,
      scale,
      path('M-120 0Q-60-26 0-22Q70-28 120 0L70 40L40 100L6 150L-30 84L-80 44z', '#2b2352') +
        path('M-120 0Q-60-26 0-22Q70-28 120 0Q60 18 0 14Q-60 18-120 0z', '#6a56b4') +
        group(-30, -8, 0.6, crystal('#8a5ce8', '#d9c2ff', violet)),
    )
  // Ring, disc and front arc turn together about 390 640. The arc must follow the disc, or the
  // ring would not seem to pass in front of the planet.
  return [
    sky('#0a0820', ['#1c1546', 0.35], ['#46308a', 0.56], ['#8a58c4', 0.66], '#8a58c4'),
    sparkle(5, 90, [10, 950], '#e9dcff'),
    ellipse(390, 640, 330, 330, light('#a06bff', 0.6)),
    `<g transform="rotate(-18 390 640)">${ellipse(390, 640, 300, 84, 'none', 'stroke="#7d5be0" stroke-width="26" opacity=".5"')}${circle(390, 640, 118, glow('#2a1a5e', ['#1a1144', 0.7], '#7a55d8'))}${path('M92 650Q140 724 390 724Q640 724 688 650Q660 746 390 748Q120 746 92 650z', '#c7a8ff', 'opacity=".85"')}</g>`,
    isle(130, 820, 0.7),
    isle(640, 790, 0.85),
    isle(566, 470, 0.4),
    isle(180, 500, 0.45),
    peaks(21, 1020, 160, '#2c2260', '#43348a'),
    box(880, 1040, mist('#b48cff', 0.4)),
    hills(11, 1042, 12, fall(['#5b4aa0', 0], ['#3a2f74', 0.3], ['#151433', 1])),
    ['M90 1200l70-20l50 24l90-16l40 20', 'M420 1240l60-14l70 22l80-10', 'M260 1092l70 10l60-12']
      .map(d => line(d, '#9a7aff', 4, 'opacity=".65"'))
      .join(''),
    stage('#cdb4ff', 0.55),
    scatter(
      13,
      15,
      [1062, 1300],
      (x, y, scale, random) =>
        group(
          x,
          y,
          scale * 0.85,
          random() > 0.4 ? crystal('#7a4fd8', '#d2b8ff', violet) : crystal('#3aa8c8', '#c2f6ff', blue),
        ),
      edges,
    ),
    scatter(
      23,
      12,
      [1062, 1310],
      (x, y, scale) => group(x, y, scale * 0.9, stone('#282050', '#5b4a9c')),
      aside,
    ),
    group(14, 1240, 2.1, crystal('#4a34a0', '#8a70e0', violet)),
    group(742, 1260, 2.3, crystal('#4a34a0', '#8a70e0', violet)),
    frame(1450, 1, bush('#120f2c')),
  ]
}
