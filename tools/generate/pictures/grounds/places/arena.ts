/*
 * Draws a sunlit arena with an arcade, flags, five rows of spectators, a gated wall and sand. The
 * crowd is built first as one string and then set between its backing box and the wall. Later
 * entries cover earlier ones, which hides the lower edges of the stands and the gate.
 */
import {
  box,
  cloud,
  dice,
  dots,
  ellipse,
  fall,
  group,
  light,
  line,
  path,
  scatter,
  sky,
  stage,
  sun,
} from '../brush'
import { banner, bush, frame, torch } from '../things'

export function arena() {
  // All rows draw from this one source, so the order of calls matters: an extra seat or draw in
  // one row changes the rows after it.
  const random = dice(77)
  const crowd = [0, 1, 2, 3, 4]
    .map(row => {
      const y = 800 + row * 36
      // Odd rows shift by half a seat. Even rows run from -10 to 746 and odd ones from 8 to 764.
      const seats = Array.from({ length: 22 }, (_, i) => i * 36 - 10 + (row % 2) * 18)
      /** Spectators on all seats, each in a random one of these colours. */
      const people = (colours: string[], height: number, wide: number) => {
        // Colours are settled for the whole row before a dot is placed, which puts a seat in one
        // colour group at most. Four colours give indexes 0 to 3.
        const chosen = seats.map(() => Math.floor(random(0, colours.length)))
        return colours
          .map((colour, at) => {
            const own = seats.filter((_, seat) => chosen[seat] === at)
            return dots(
              own.map(x => [x + random(-3, 3), height + random(-2, 2)]),
              colour,
              wide,
            )
          })
          .join('')
      }
      // The bench comes last to cover the lower bodies. The first one spans 826 to 840, and the
      // next row's heads, around 836, overlap it in turn.
      return (
        people(['#e8b48c', '#d99a78', '#f0c8a2', '#b97a5c'], y, 24 + row * 1.6) +
        people(['#b5533e', '#3f6fae', '#5a9a58', '#d9a13c', '#7d5cae'], y + 24, 28) +
        path(`M-10 ${y + 26}H760V${y + 40}H-10z`, row % 2 ? '#b98a5e' : '#a97a52')
      )
    })
    .join('')
  return [
    sky('#2a4d96', ['#6a9fd8', 0.3], ['#ffe3b0', 0.5], '#ffe3b0'),
    sun(375, 560, 58, '#fff2c4', '#ffedc0'),
    cloud(150, 430, 300, '#fff', 0.75),
    cloud(620, 500, 280, '#fff', 0.7),
    path('M-10 780V640H760V780z', '#c9986a'),
    Array.from({ length: 8 }, (_, i) =>
      path(`M${i * 100 - 14} 780V706Q${i * 100 + 26} 654 ${i * 100 + 66} 706V780z`, '#6d4436'),
    ).join(''),
    path('M-10 640H760V622H-10z', '#e2b885'),
    [30, 200, 375, 550, 720]
      .map(
        (x, i) =>
          line(`M${x} 622V540`, '#6a4420', 6) +
          path(
            `M${x} 542Q${x + 30} 532 ${x + 62} 550Q${x + 30} 556 ${x} 580z`,
            i % 2 ? '#3f6fae' : '#c04a3a',
          ),
      )
      .join(''),
    box(770, 1000, '#8d6244'),
    crowd,
    path('M-10 978H760V1056H-10z', '#d8ab78'),
    path('M-10 978H760V992H-10z', '#f0cf9e'),
    [70, 225, 525, 680]
      .map((x, i) =>
        group(x, 1080, 0.56, banner(i % 2 ? '#3f6fae' : '#b5453a', i % 2 ? '#2f5588' : '#8f3028', '#ffe08a')),
      )
      .join(''),
    path('M320 1056V1016Q375 968 430 1016V1056z', '#4a2e26') +
      line('M342 1056V1002M364 1056V992M386 1056V992M408 1056V1002M320 1026H430', '#8a6a50', 5),
    path('M-20 1052Q375 1030 770 1052V1624H-20z', fall(['#f5d9a2', 0], ['#e0b577', 0.3], ['#6f4a4a', 1])),
    ellipse(375, 1180, 330, 92, 'none', 'stroke="#fff3d0" stroke-width="9" opacity=".65"'),
    stage('#fff5d0', 0.7),
    scatter(5, 20, [1070, 1310], (x, y, scale) =>
      ellipse(x, y, 16 * scale, 5 * scale, '#c79558', 'opacity=".6"'),
    ),
    group(30, 1130, 1.1, torch('#ffb03c', light('#ffc46a'))),
    group(722, 1130, 1.1, torch('#ffb03c', light('#ffc46a'))),
    frame(1450, 1, bush('#4a3038')),
  ]
}
