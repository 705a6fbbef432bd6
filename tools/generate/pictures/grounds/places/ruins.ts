/*
 * Draws a ruined temple at dusk, with an arch before the sun, broken columns, floating rocks and a
 * paved floor. Arch and vines have their own helpers, and the paving is computed as two sets of
 * lines that widen towards the viewer. The list paints from back to front, and the vines come
 * after the large columns they hang on.
 */
import {
  aside,
  box,
  cloud,
  fall,
  group,
  hills,
  line,
  mist,
  path,
  peaks,
  scatter,
  sky,
  stage,
  sun,
} from '../brush'
import { bush, column, frame, grass, stone } from '../things'

/**
 * One outline runs round the outside and back along the opening, which stays unpainted. At 380 and
 * scale 0.9 the gap spans about 312 to 448, so the low sun at x 380 shows through.
 */
const arch = (dark: string, bright: string) =>
  path('M-130 0V-230Q-130-330 0-330Q130-330 130-230V0H76V-216Q76-270 0-270Q-76-270-76-216V0z', dark) +
  path('M-130 0V-230Q-130-330 0-330V-312Q-110-312-110-224V0z', bright) +
  path('M-24-338H24L16-266H-16z', bright)

export function ruins() {
  // Two halves bend in opposite directions and add up to the full length: from 10 720 with 220 the
  // vine ends at 14 940. Starts lie near the column tops, so move them together.
  const vine = (x: number, y: number, long: number) =>
    line(`M${x} ${y}q8 ${long / 3} 0 ${long / 2}t4 ${long / 2}`, '#5e9a62', 5)
  return [
    sky('#2e2a5c', ['#7c5a94', 0.34], ['#e59a86', 0.5], ['#ffd9a0', 0.6], '#ffd9a0'),
    sun(380, 760, 76, '#fff0c0', '#ffd9a0'),
    cloud(150, 560, 330, '#ffd3bd', 0.5),
    cloud(600, 640, 300, '#ffd3bd', 0.45),
    cloud(520, 430, 260, '#c99bc0', 0.4),
    peaks(13, 985, 190, '#a76a86', '#bf8093'),
    box(830, 1000, mist('#ffdcb0', 0.6)),
    group(380, 1010, 0.9, arch('#8a6a80', '#ad8a92')),
    [
      [90, 1004, 0.8, 250],
      [196, 1012, 0.7, 150],
      [560, 1010, 0.72, 190],
      [668, 1004, 0.85, 270],
    ]
      .map(([x, y, scale, tall], i) => group(x!, y!, scale!, column('#80627c', '#a98791', tall, i % 2 === 1)))
      .join(''),
    [
      [250, 700, 0.5],
      [520, 660, 0.6],
      [640, 560, 0.4],
      [110, 620, 0.45],
    ]
      .map(([x, y, scale]) =>
        group(
          x!,
          y!,
          scale!,
          path('M-60-30L-10-52L54-34L62-6L20 34L-16 20L-46 26z', '#7d6080') +
            path('M-60-30L-10-52L54-34L30-20L-20-22z', '#b8959c'),
        ),
      )
      .join(''),
    hills(4, 1025, 10, fall(['#a9a07a', 0], ['#76806a', 0.3], ['#3a3f58', 1])),
    Array.from({ length: 5 }, (_, row) => {
      // The square term widens the gaps for depth: rows fall at 1070, 1109, 1158, 1217 and 1286.
      const y = 1070 + row * 34 + row * row * 5
      // From the third row on, the line passes both sides, there from -20 to 770.
      return line(`M${60 - row * 40} ${y}H${690 + row * 40}`, '#6c6f68', 3, 'opacity=".5"')
    }).join(''),
    [-3, -2, -1, 0, 1, 2, 3]
      .map(i => line(`M${375 + i * 70} 1048L${375 + i * 190} 1330`, '#6c6f68', 3, 'opacity=".45"'))
      .join(''),
    stage('#ffe9b8', 0.65),
    scatter(7, 34, [1060, 1330], (x, y, scale) => group(x, y, scale * 0.8, grass('#5f8a60')), aside),
    scatter(
      16,
      14,
      [1060, 1310],
      (x, y, scale) => group(x, y, scale * 0.95, stone('#6f6a72', '#a59a94')),
      aside,
    ),
    group(26, 1230, 1.25, column('#5d4d68', '#8a7284', 420)),
    group(730, 1250, 1.3, column('#5d4d68', '#8a7284', 300, true)),
    vine(10, 720, 220),
    vine(44, 700, 300),
    vine(716, 850, 160),
    frame(1440, 1, bush('#33304e')),
  ]
}
