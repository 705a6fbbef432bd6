/*
 * Draws a snowy landscape under northern lights, as a list of parts from the far sky to the near
 * bushes. Pale, small shapes come first and larger, darker ones later, which gives the depth. The
 * light for the crystals is made once and shared by them.
 */
import {
  aside,
  box,
  edges,
  fall,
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
import { bush, crystal, frame, pine, stone } from '../things'

export function snow() {
  const shine = light('#bfefff', 0.6)
  // The first and last stops end in 0 and the middle one in 0.5, so a band has no hard edge.
  const aurora = (d: string, colour: string) =>
    path(d, fall([colour, 0, 0], [colour, 0.7, 0.5], [colour, 1, 0]))
  // The small pines are limited to x below 230 or above 510, which keeps a gap of 280 in the
  // middle. The snow hill at 1050 follows them and covers their feet, so it must stay behind them
  // in the list.
  return [
    sky('#101a46', ['#27447f', 0.35], ['#6d9cc8', 0.55], ['#d3ecf2', 0.64], '#d3ecf2'),
    sparkle(6, 60, [20, 760], '#fff'),
    aurora('M-20 300Q160 200 320 320T770 250V560Q560 520 380 620T-20 600z', '#5df0c0'),
    aurora('M-20 430Q200 330 420 450T770 380V640Q540 620 360 720T-20 690z', '#9a86ff'),
    peaks(9, 990, 330, '#5f86b8', '#7fa6cf', '#f6fcff'),
    box(820, 1000, mist('#e2f3f8', 0.75)),
    peaks(17, 1010, 170, '#8fb4d6', '#b2d0e4', '#fff'),
    hills(6, 1000, 16, '#cfe5f0'),
    scatter(
      3,
      26,
      [995, 1040],
      (x, y, scale) => group(x, y, scale * 0.62, pine('#2f6273', '#437f8a', '#f4fbff')),
      x => x < 230 || x > 510,
    ),
    hills(10, 1050, 14, fall(['#f6fcff', 0], ['#c4dcec', 0.3], ['#5a7aa6', 0.8], ['#33487a', 1])),
    ['M-10 1120Q220 1090 420 1124T760 1108', 'M-10 1250Q260 1214 500 1256T760 1236']
      .map(d => line(d, '#9dc0dc', 5, 'opacity=".5"'))
      .join(''),
    stage('#fff', 0.8),
    scatter(
      12,
      9,
      [1065, 1300],
      (x, y, scale) => group(x, y, scale * 0.75, crystal('#6fb8e6', '#cdf0ff', shine)),
      edges,
    ),
    scatter(
      15,
      10,
      [1065, 1300],
      (x, y, scale) => group(x, y, scale * 0.8, stone('#7d9dbd', '#f4fbff')),
      aside,
    ),
    group(8, 1190, 1.5, pine('#24506a', '#356b80', '#f4fbff')),
    group(744, 1210, 1.6, pine('#24506a', '#356b80', '#f4fbff')),
    sparkle(41, 70, [300, 1280], '#fff', 1.6),
    frame(1440, 1, bush('#2b4472')),
  ]
}
