/*
 * Draws an erupting volcano above a plain with lava pools, as a list of parts from back to front.
 * The mountain and its streams come before the dark peaks and the ground, which cover their lower
 * ends. Two lava fills are made once and shared: one by the pools, one by the streams.
 */
import {
  aside,
  box,
  circle,
  cloud,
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
import { bush, frame, stone } from '../things'

export function volcano() {
  // Fills the four pools on the plain.
  const pool = glow('#ffe07a', ['#ff9a33', 0.5], '#d9431c')
  // Fills both streams, whose upper ends follow the crater's edge between 330, 640 and 450, 636.
  const lava = fall('#fff0a0', ['#ffb13c', 0.3], '#f0521f')
  // A pool is a dark rim, a surface 4 lower and a small highlight left of the middle. For radius
  // 150 at y 1250 the rim spans 1196 to 1304 and the surface 1212 to 1296: 16 of rim shows above
  // but 8 below, so the pool looks sunk in. The `!` marks are for the type checker, as the rows
  // are plain number arrays.
  return [
    sky('#1d0f24', ['#5a1d33', 0.36], ['#c4432c', 0.54], ['#ffb45a', 0.64], '#ffb45a'),
    circle(390, 620, 330, light('#ff9a3c', 0.85)),
    [
      [300, 470, 240],
      [430, 400, 330],
      [520, 500, 260],
      [360, 540, 300],
    ]
      .map(([x, y, w]) => cloud(x!, y!, w!, '#4a2036', 0.75))
      .join(''),
    path('M60 1010L250 760L330 640L450 636L540 750L740 1010z', '#4a2338'),
    path('M60 1010L250 760L330 640L352 642L300 780L250 1010z', '#6b3346'),
    path(
      'M330 640Q390 664 450 636L436 668Q420 700 428 740Q400 760 408 820Q380 850 396 930L372 1010H350Q366 900 352 850Q370 780 356 720Q344 680 330 640z',
      lava,
    ),
    path('M432 690Q470 740 462 800Q500 850 492 920L520 1010H500Q470 900 440 830Q446 760 420 720z', lava),
    sparkle(8, 50, [420, 900], '#ffd27a', 1.5),
    peaks(15, 1020, 130, '#35192c', '#52283a'),
    box(880, 1030, mist('#ff9a4a', 0.4)),
    hills(9, 1040, 14, fall(['#6a3a40', 0], ['#45242f', 0.35], ['#1d1424', 1])),
    [
      [70, 1250, 150],
      [700, 1290, 170],
      [640, 1096, 70],
      [110, 1088, 56],
    ]
      .map(
        ([x, y, r]) =>
          ellipse(x!, y!, r! * 1.12, r! * 0.36, '#2a1520') +
          ellipse(x!, y! + 4, r!, r! * 0.28, pool) +
          ellipse(x! - r! * 0.2, y! + 2, r! * 0.34, r! * 0.07, '#fff0a0', 'opacity=".7"'),
      )
      .join(''),
    stage('#ffb070', 0.5),
    ['M230 1210l60 16l40-12l70 20l50-14', 'M300 1106l50 10l44-14l60 10', 'M480 1256l40 14l60-10']
      .map(d => line(d, '#ff8a3a', 4, 'opacity=".7"'))
      .join(''),
    scatter(18, 18, [1060, 1310], (x, y, scale) => group(x, y, scale, stone('#341a28', '#6d3a44')), aside),
    path(
      'M-20 1240L10 1010L40 900L70 1060L110 1260zM770 1260L740 1060L716 880L690 1050L640 1270z',
      '#2a1424',
    ),
    path('M10 1010L40 900L44 1060L30 1240H0zM740 1060L716 880L712 1040L700 1260H730z', '#47243a'),
    sparkle(28, 60, [880, 1300], '#ffbe5c', 1.7),
    frame(1450, 1, bush('#1c0f1e')),
  ]
}
