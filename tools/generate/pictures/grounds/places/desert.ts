/*
 * Builds a desert city of domes and towers behind dunes, with palms, cacti and stones. The domes
 * come from one helper that derives all its measures from a radius; the rest is placed directly in
 * a list that paints from back to front. The haze comes after the mesas but before the city, so it
 * softens the mesas and leaves the walls clear.
 */
import { aside, box, cloud, fall, group, hills, line, mist, path, scatter, sky, stage, sun } from '../brush'
import { bush, cactus, frame, palm, stone } from '../things'

/**
 * Here y is the ground line and r is both half the width and the height of the walls. For r 62 at
 * 500 930 the walls span 438 to 562 and rise to 868, the roof tip is near 769 and the spike ends
 * at 744. The lit strip must follow the full wall, and the door both.
 */
const dome = (x: number, y: number, r: number, roof: string) =>
  path(`M${x - r} ${y}V${y - r}H${x + r}V${y}z`, '#e2b077') +
  path(`M${x - r} ${y}V${y - r}H${x - r * 0.1}V${y}z`, '#f0c68d') +
  path(
    `M${x - r * 1.1} ${y - r}Q${x - r} ${y - r * 2.1} ${x} ${y - r * 2.6}Q${x + r} ${y - r * 2.1} ${x + r * 1.1} ${y - r}z`,
    roof,
  ) +
  line(`M${x} ${y - r * 2.6}V${y - r * 3}`, '#f6d98a', 4) +
  path(
    `M${x - r * 0.25} ${y}V${y - r * 0.5}Q${x} ${y - r * 0.85} ${x + r * 0.25} ${y - r * 0.5}V${y}z`,
    '#7a4236',
  )

export function desert() {
  return [
    sky('#3f78b8', ['#f3c98d', 0.5], ['#ffe9b8', 0.62], '#ffe9b8'),
    sun(190, 560, 74, '#fff0b0', '#ffe19a'),
    cloud(560, 500, 300, '#fff1da', 0.6),
    cloud(330, 690, 240, '#fff1da', 0.5),
    path('M-20 980L120 820H230L330 980zM470 980L560 850H620L770 980z', '#d79a72'),
    path('M-20 980L120 820H160L120 980zM470 980L560 850H580L560 980z', '#e6b186'),
    box(800, 990, mist('#ffe6b5', 0.75)),
    path('M300 986V900H330V880H350V900H430V880H450V900H640V880H660V900H690V986z', '#d59b68'),
    dome(500, 930, 62, '#3f8f96'),
    dome(388, 950, 40, '#4fa3a0'),
    dome(618, 950, 44, '#c9553f'),
    path(
      'M420 980V790H440V980zM424 790Q430 756 436 790zM570 980V770H590V980zM574 770Q580 736 586 770z',
      '#efc48c',
    ),
    hills(5, 985, 22, '#eec27c'),
    group(90, 1010, 0.9, palm('#3f8a52', '#62ab5a')),
    group(170, 1022, 0.7, palm('#3f8a52', '#62ab5a')),
    group(690, 1020, 0.75, palm('#3f8a52', '#62ab5a')),
    hills(15, 1050, 20, fall(['#f7d591', 0], ['#e3ab63', 0.35], ['#8a5344', 1])),
    [
      'M-10 1090Q200 1060 420 1096T760 1080',
      'M-10 1230Q260 1190 480 1240T760 1220',
      'M-10 1290Q160 1270 330 1300T760 1280',
      'M120 1140Q300 1120 480 1144T760 1130',
    ]
      .map(d => line(d, '#c98d50', 4, 'opacity=".45"'))
      .join(''),
    stage('#fff2c4', 0.65),
    group(62, 1196, 1.1, cactus('#4c8a5a', '#7ab56a')),
    group(676, 1072, 0.6, cactus('#4c8a5a', '#7ab56a')),
    group(716, 1226, 0.9, cactus('#4c8a5a', '#7ab56a')),
    scatter(
      17,
      14,
      [1062, 1310],
      (x, y, scale) => group(x, y, scale * 0.7, stone('#b9794e', '#dca36c')),
      aside,
    ),
    frame(1440, 1, bush('#5c3438')),
  ]
}
