/*
 * Draws a chained gate at night behind a glowing ring, as a list of SVG parts. Later parts cover
 * earlier ones, so the list runs from the sky through columns, gate and chains to the floor, the
 * torches and the bushes in front. Chain and gate are prepared first; the gate has its foot at (0,
 * 0) with height as negative y, and is moved into place by `group`.
 */
import { circle, fall, glow, group, light, line, path, sky, sparkle, stage } from '../brush'
import { bush, column, frame, torch } from '../things'

export function seal() {
  // Two strokes on the same curve: a solid dark one 16 wide, then a pale one 8 wide with dashes of
  // 20 and gaps of 14, which read as links.
  const chain = (d: string) => line(d, '#241a38', 16) + line(d, '#8f7fb8', 8, 'stroke-dasharray="20 14"')
  // The arches shrink from 170 to 150 to 130 half width, so each leaves a 20 wide frame of the one
  // before. The medallion comes after the bars to hide their crossing.
  const gate =
    path('M-170 0V-300Q-170-470 0-470Q170-470 170-300V0z', '#2b2142') +
    path('M-150 0V-296Q-150-448 0-448Q150-448 150-296V0z', '#59417c') +
    path('M-130 0V-290Q-130-424 0-424Q130-424 130-290V0z', glow('#f08cff', ['#8a3ad0', 0.45], '#2a1450')) +
    line('M0-424V0', '#2b2142', 6) +
    [-320, -200, -80].map(y => line(`M-128 ${y}H128`, '#2b2142', 9)).join('') +
    circle(0, -210, 62, '#2b2142') +
    circle(0, -210, 50, '#e2b25c') +
    circle(0, -210, 40, '#4a2a6a') +
    path('M0-244L10-220L34-210L10-200L0-176L-10-200L-34-210L-10-220z', '#ffe9a6')
  // The gate stands at 375, 1030, so its medallion lies at 375, 820, where the four chains end;
  // they must follow the gate. In the floor ring the star's corners are 264 from the centre, on
  // the inner circle, and the vertical scale of .3 lays it flat.
  return [
    sky('#120b22', ['#2a1740', 0.4], ['#4b2766', 0.64], '#4b2766'),
    circle(375, 800, 430, light('#c25cff', 0.6)),
    [
      [60, 1020, 1.1],
      [196, 1010, 0.85],
      [554, 1010, 0.85],
      [690, 1020, 1.1],
    ]
      .map(([x, y, scale]) => group(x!, y!, scale!, column('#352650', '#5c4584', 560)))
      .join(''),
    group(375, 1030, 1, gate),
    chain('M-10 480Q180 700 330 830'),
    chain('M760 470Q580 700 420 830'),
    chain('M-10 800Q140 860 320 850'),
    chain('M760 800Q610 860 430 850'),
    path('M-20 1024H770V1624H-20z', fall(['#5a4380', 0], ['#3c2b5c', 0.3], ['#171430', 1])),
    path('M175 1024H575L600 1046H150zM140 1046H610L640 1072H110z', '#7a5fa4'),
    path('M150 1046H600V1052H150zM110 1072H640V1079H110z', '#2b2044'),
    `<g transform="translate(375 1190) scale(1 .3)">${circle(0, 0, 300, 'none', 'stroke="#d77bff" stroke-width="10" opacity=".85"')}${circle(0, 0, 264, 'none', 'stroke="#d77bff" stroke-width="5" opacity=".7"')}${path('M0-264L228 132H-228zM0 264L-228-132H228z', 'none', 'stroke="#e9a6ff" stroke-width="8" opacity=".75"')}${circle(0, 0, 110, 'none', 'stroke="#e9a6ff" stroke-width="6" opacity=".75"')}</g>`,
    stage('#e9b4ff', 0.45),
    group(52, 1130, 1.15, torch('#c06bff', light('#b45cff'))),
    group(700, 1130, 1.15, torch('#c06bff', light('#b45cff'))),
    group(160, 1068, 0.7, torch('#c06bff', light('#b45cff'))),
    group(590, 1068, 0.7, torch('#c06bff', light('#b45cff'))),
    sparkle(19, 60, [640, 1260], '#f0b8ff', 1.4),
    frame(1450, 1, bush('#120e24')),
  ]
}
