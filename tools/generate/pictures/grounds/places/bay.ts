/*
 * Shows a bay with a lighthouse on a cliff, a sailing ship, and a beach with shells, stones and
 * palms. The ship is a fixed drawing made once when the module loads, while the wave lines are
 * computed for each height. The pieces are listed from back to front: the waves follow the ship
 * and cross its hull, and the sand follows the sea and cuts it off at the shore.
 */
import {
  aside,
  box,
  circle,
  cloud,
  fall,
  group,
  light,
  line,
  mirrored,
  path,
  scatter,
  sky,
  stage,
  sun,
} from '../brush'
import { bush, frame, palm, stone } from '../things'

/**
 * The hull reaches from 60 above the origin to 30 below it, and the masts stand about 260 high.
 * Sails follow the masts in the string so that they cover them.
 */
const ship =
  path('M-150-40Q-160 10-120 30H110Q150 0 170-60L120-46H-100z', '#6b4434') +
  path('M-150-40Q-154-14-140 10H134Q152-18 160-52L120-46H-100z', '#8a5c42') +
  line('M-40-46L-58-260M60-48L54-220M-100-50L-112-150', '#5a3a2e', 9) +
  path('M-58-250Q10-240 30-170Q0-160-6-130Q-30-120-48-96z', '#f0e3c8') +
  path('M54-214Q100-200 116-150Q90-146 82-120L58-110z', '#e2d2b2') +
  path('M-58-262L-24-252L-58-240z', '#c04a3a') +
  circle(-70, -14, 9, '#3b2620') +
  circle(-20, -10, 9, '#3b2620') +
  circle(30, -10, 9, '#3b2620')

export function bay() {
  const waves = (y: number, swing: number) =>
    `M-10 ${y}${Array.from({ length: 8 }, () => `q26-${swing} 52 0t52 0`).join('')}`
  // The pale shore and the sand share one outline, 14 units apart, which leaves a rim of foam.
  // Change both together.
  return [
    sky('#2f86c4', ['#7fcbe6', 0.4], ['#e6f6ea', 0.56], '#e6f6ea'),
    sun(420, 640, 56, '#fff3bd', '#fff6cf'),
    cloud(140, 520, 320, '#fff', 0.85),
    cloud(640, 440, 280, '#fff', 0.8),
    cloud(600, 760, 260, '#fff', 0.6),
    box(890, 1100, fall('#58b7cf', '#2f8fb4')),
    path('M360 890H480L540 1060H300z', '#fff7cf', 'opacity=".45"'),
    path('M-20 920V740L30 720L60 750L110 740L150 800L190 830L230 920z', '#7d8f86'),
    path('M-20 920V740L30 720L44 800L20 920z', '#9db0a2'),
    path('M-20 744L30 720L60 750L110 740L130 766L60 776L-20 770z', '#7fbb74'),
    path('M60 742L68 620H96L104 742z', '#fdf6ea') +
      path('M63 700L65 670H99L101 700zM66 650L68 620H96L98 650z', '#cf5442') +
      path('M66 620H98V600H66z', '#ffe9a0') +
      path('M60 600L82 574L104 600z', '#cf5442'),
    circle(82, 610, 90, light('#fff1a8', 0.5)),
    group(560, 960, 0.95, ship, 6),
    [930, 958, 990, 1022]
      .map((y, i) => line(waves(y, 6 + i * 2), '#d5f3f5', 3 + i * 0.6, 'opacity=".6"'))
      .join(''),
    path('M-20 1050Q160 1010 380 1040T770 1026V1624H-20z', '#f4fbf2'),
    path(
      'M-20 1064Q160 1024 380 1054T770 1040V1624H-20z',
      fall(['#f9e6b3', 0], ['#e8c384', 0.35], ['#6b5560', 1]),
    ),
    stage('#fffbe0', 0.7),
    scatter(
      4,
      18,
      [1090, 1310],
      (x, y, scale, random) =>
        random() > 0.5
          ? group(
              x,
              y,
              scale * 0.8,
              path('M0-34L9-14L32-14L14 0L20 22L0 10L-20 22L-14 0L-32-14L-9-14z', '#f08a6a'),
            )
          : group(
              x,
              y,
              scale * 0.8,
              path('M-24 0Q-26-30 0-36Q26-30 24 0Q0 12-24 0z', '#fff6ee') +
                line('M0-32V0M-12-28L-8 0M12-28L8 0', '#e8b9a8', 3),
            ),
      aside,
    ),
    scatter(
      8,
      10,
      [1080, 1310],
      (x, y, scale) => group(x, y, scale * 0.9, stone('#8a8f94', '#b5babb')),
      aside,
    ),
    group(716, 1130, 1.15, palm('#2f7d55', '#55a85e')),
    mirrored(750, group(728, 1150, 1.25, palm('#2f7d55', '#55a85e'))),
    frame(1440, 1, bush('#2c4655')),
  ]
}
