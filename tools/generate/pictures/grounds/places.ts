/*
 * Draws the backgrounds of fights, each as a function that returns SVG pieces from back to front
 * for a picture of 750 by 1624. A scene starts with the sky and distant things, lays a ground over
 * their feet near y 1040, and lights the spot where fighters stand. Scattered objects that could
 * hide the fighters are filtered with `aside`. Gradients go into a list that `place` empties
 * before each picture, so `fall`, `glow` and `light` may only be called while a scene is being
 * drawn; shapes built outside the scenes use plain colours.
 */
import {
  aside,
  box,
  circle,
  cloud,
  dice,
  ellipse,
  fall,
  glow,
  group,
  hills,
  light,
  line,
  mirrored,
  mist,
  path,
  peaks,
  scatter,
  sky,
  sparkle,
  stage,
  sun,
} from './brush'
import {
  banner,
  bush,
  cactus,
  column,
  crystal,
  flower,
  frame,
  grass,
  mushroom,
  palm,
  pine,
  roundTree,
  stone,
  torch,
} from './things'

/**
 * One sail is drawn pointing up from 0, 0 and repeated at four angles. The shift to the hub stands
 * before the turn in `transform`, so each sail turns around the hub and not around the foot of the
 * mill. The hub is painted last to cover the joints.
 */
const windmill =
  path('M-34 0L-20-150H20L34 0z', '#f4e3c3') +
  path('M-34 0L-20-150H-2L-8 0z', '#fff6e2') +
  path('M-26-150Q0-190 26-150z', '#b5533e') +
  path('M-10 0V-34Q0-46 10-34V0z', '#7a4a34') +
  [45, 135, 225, 315]
    .map(
      turn =>
        `<g transform="translate(0 -146) rotate(${turn})">${line('M0 0V-104', '#7a4a34', 5)}${path('M3-24H26V-100H3z', '#fffaf0')}${line('M3-50H26M3-76H26', '#d9c7a4', 3)}</g>`,
    )
    .join('') +
  circle(0, -146, 8, '#7a4a34')

/**
 * The foot is at y 0, so the same text can stand on the ground at any scale: at y 958 and scale
 * 0.8 the roof ends at 958 - 83.2, about 875.
 */
const cottage =
  path('M-50 0V-54H50V0z', '#f2dcb8') +
  path('M-64-50L0-104L64-50z', '#b5533e') +
  path('M-64-50L0-104L8-98L-46-50z', '#cc6c52') +
  path('M-10 0V-34H12V0z', '#7a4a34') +
  path('M22-40H38V-24H22z', '#ffe9a3') +
  path('M-40-40H-24V-24H-40z', '#ffe9a3')

/**
 * The mills and cottages are painted between two rows of hills, and the nearer row hides their
 * feet where it rises above them. The trees leave x 260 to 520 free, which keeps the view along
 * the path open.
 */
function meadow() {
  // The random number stays below 4, so the index is 0 to 3. That upper limit has to follow the
  // length of this list.
  const blossoms = ['#ff9ab0', '#fff1a8', '#fffaf0', '#c6a2f0']
  // Grass may grow under the fighters, but flowers may not: one at 300, 1150 is dropped by
  // `aside`, while one at 300, 1080 is far enough up to stay.
  return [
    sky('#4b9ade', ['#8fcdf0', 0.36], ['#d9f0ee', 0.52], ['#fdf0cb', 0.62], '#fdf0cb'),
    sun(566, 500, 62, '#ffe9a0', '#fff0b8'),
    cloud(170, 420, 300, '#fff', 0.85),
    cloud(610, 640, 260, '#fff', 0.7),
    cloud(60, 690, 240, '#fff', 0.6),
    cloud(420, 760, 330, '#fff', 0.75),
    peaks(4, 960, 210, '#8ab6cf', '#a9cedd', '#eef8fa'),
    box(820, 980, mist('#eaf6e4', 0.7)),
    hills(3, 930, 34, '#9ecb9a'),
    group(592, 936, 0.95, windmill),
    group(476, 962, 0.5, windmill),
    group(96, 958, 0.8, cottage),
    group(196, 972, 0.6, cottage),
    hills(8, 985, 26, '#7fbb74'),
    scatter(
      2,
      11,
      [985, 1020],
      (x, y, scale) => group(x, y, scale * 0.6, roundTree('#4f9452', '#6fb35f')),
      x => x < 260 || x > 520,
    ),
    hills(12, 1045, 18, fall(['#86c46a', 0], ['#5fa65a', 0.4], ['#356f55', 1])),
    path(
      'M402 1036Q350 1080 400 1130Q470 1200 330 1330L250 1624H640L520 1330Q600 1190 470 1120Q410 1080 424 1036z',
      '#f0dfa6',
      'opacity=".55"',
    ),
    stage('#fbf6c0', 0.7),
    scatter(5, 60, [1060, 1330], (x, y, scale) => group(x, y, scale * 0.8, grass('#4c9350'))),
    scatter(
      6,
      70,
      [1065, 1300],
      (x, y, scale, random) => group(x, y, scale * 0.75, flower(blossoms[Math.floor(random(0, 4))]!)),
      aside,
    ),
    frame(1420, 1.1, bush('#2c5f4e')),
  ]
}

/**
 * The trunk is 1100 tall so that its upper end stays out of sight: at scale 1.5 and y 1210 it ends
 * at -440, above the picture, and at 0.72 it ends near y 215, behind the leaves that are painted
 * later.
 */
const trunk = (dark: string, bright: string) =>
  path('M-44 0Q-26-200-34-1100H34Q26-200 52 0Q30-16 18-10Q0 8-14-10Q-30-14-44 0z', dark) +
  path('M-34-10Q-16-200-24-1100H-4Q-12-200-14-14z', bright)

/**
 * Depth comes from two rows of trunks with mist between them: the far row is smaller and paler,
 * and the mist covers it but not the near row.
 */
function forest() {
  const firefly = '#e9ffb0'
  // Made once and shared by all mushrooms. Calling `light` for each mushroom would add a gradient
  // to the picture every time.
  const shine = light('#b8ffe0', 0.5)
  // Ignores the scale that `scatter` offers and uses a fixed one, as all trunks of a row are
  // equally far away. Their feet differ by at most 14 in height.
  const trunks = (seed: number, count: number, y: number, scale: number, dark: string, bright: string) =>
    scatter(seed, count, [y - 14, y], (x, at) => group(x, at, scale, trunk(dark, bright)))
  // The beams of light start at y 300 and are painted before the leaves, which reach further down
  // and so hide where the beams begin.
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

/**
 * All measures are multiples of `r`, with the walls standing on `y`. For y 930 and r 62 the walls
 * end at 868, the roof at about 769 and the spike at 744. Position and size are built into the
 * path, so no `group` is needed.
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

/**
 * The town stands on y 986 and the first dunes are painted over its foot. The palms come between
 * these dunes and the nearer ones. In the ripples, `T` mirrors the last control point, so a crest
 * is followed by a dip: in the first line, 200, 1060 becomes 640, 1132 around the point 420, 1096.
 */
function desert() {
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
    scatter(
      7,
      9,
      [1062, 1290],
      (x, y, scale) => group(x, y, scale * 0.9, cactus('#4c8a5a', '#7ab56a')),
      aside,
    ),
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

/**
 * The origin lies within the hull, near the water, so the tilt that `group` applies turns the ship
 * around that point and not around its masts.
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

/**
 * The line of foam is no shape of its own: the beach is painted twice, first pale and then in sand
 * 14 further down, which leaves a strip of 14 at the edge. Move both paths together to keep it
 * even.
 */
function bay() {
  // Eight waves of 52 + 52 = 104 start at x -10 and end at 822, beyond the right edge. `t` mirrors
  // the crest into a dip. A crest is half of `swing` high. The minus sign is part of the text, so
  // `swing` must not be negative.
  const waves = (y: number, swing: number) =>
    `M-10 ${y}${Array.from({ length: 8 }, () => `q26-${swing} 52 0t52 0`).join('')}`
  // The rows of waves come after the ship, so the upper ones run across its hull. They grow
  // towards the viewer: the swing goes from 6 to 12 and the width from 3 to 4.8. `mirrored` turns
  // x 728 into 750 - 728 = 22, which puts the second palm at the left edge, facing the other way.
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

/**
 * The dots serve twice: before the mountains as stars, which the peaks can hide, and near the end
 * as larger flakes in front of the scene.
 */
function snow() {
  // One gradient for all crystals. It fits each of them, because a gradient is measured by the box
  // of the shape that it fills.
  const shine = light('#bfefff', 0.6)
  // The opacity rises from 0 at the top of the band to 0.5 at 70% of its height and falls back to
  // 0, so neither end shows a hard edge.
  const aurora = (d: string, colour: string) =>
    path(d, fall([colour, 0, 0], [colour, 0.7, 0.5], [colour, 1, 0]))
  // The mist lies between the two ranges, so only the far one fades. The pines keep x 230 to 510
  // free, behind the middle of the fight.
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
      aside,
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

/**
 * The outline goes up the outside and back along the inside, so the opening is a real gap through
 * which the sky and part of the sun are seen. A filled arch with a painted opening would hide
 * them.
 */
const arch = (dark: string, bright: string) =>
  path('M-130 0V-230Q-130-330 0-330Q130-330 130-230V0H76V-216Q76-270 0-270Q-76-270-76-216V0z', dark) +
  path('M-130 0V-230Q-130-330 0-330V-312Q-110-312-110-224V0z', bright) +
  path('M-24-338H24L16-266H-16z', bright)

function ruins() {
  // The two halves add up to `long`: from y 720 with a length of 220 the vine ends at 940. `t`
  // mirrors the first bend, so the vine sways to the right and then to the left.
  const vine = (x: number, y: number, long: number) =>
    line(`M${x} ${y}q8 ${long / 3} 0 ${long / 2}t4 ${long / 2}`, '#5e9a62', 5)
  // The exclamation marks only satisfy the type checker. Each row of numbers must be complete, as
  // a missing one would end up in the picture as NaN. The vines come last but for the frame, so
  // they hang in front of the near columns.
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
      // The gaps between the rows of slabs grow towards the viewer: 1070, 1109, 1158, 1217 and
      // 1286, so 39, 49, 59 and 69. The squared part makes each gap 10 larger than the one before.
      const y = 1070 + row * 34 + row * row * 5
      // Each row is 40 longer at both ends than the one above. The first runs from 60 to 690, the
      // third from -20 to 770 and so past both edges.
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

function volcano() {
  // A bare colour at the end lies at 1, the edge. All four pools can share this gradient, as it
  // stretches to the flat box of each.
  const pool = glow('#ffe07a', ['#ff9a33', 0.5], '#d9431c')
  // Shared by both streams. Each runs through all the colours, from pale at its top to red at its
  // foot, whatever its length.
  const lava = fall('#fff0a0', ['#ffb13c', 0.3], '#f0521f')
  // Smoke comes before the mountain, so the crater stands in front of it. A pool is a dark rim,
  // the lava and a glint, flattened to look level: a size of 150 gives a rim of 168 by 54, lava of
  // 150 by 42 and a glint of 51 by 10.5. The lava lies 4 lower than the rim, which leaves more rim
  // at the back.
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

function abyss() {
  // This and the next light are made before the list, so that every crystal of a colour refers to
  // the same gradient.
  const violet = light('#a77bff', 0.55)
  const blue = light('#7be6ff', 0.5)
  // The origin is on the upper side and the rock hangs down 150, so at y 820 and scale 0.7 the tip
  // is at 925. The scales multiply: the crystal there is drawn at 0.6 * 0.7 = 0.42. As the crystal
  // uses `violet`, this helper has to stay inside the scene.
  const isle = (x: number, y: number, scale: number) =>
    group(
      x,
      y,
      scale,
      path('M-120 0Q-60-26 0-22Q70-28 120 0L70 40L40 100L6 150L-30 84L-80 44z', '#2b2352') +
        path('M-120 0Q-60-26 0-22Q70-28 120 0Q60 18 0 14Q-60 18-120 0z', '#6a56b4') +
        group(-30, -8, 0.6, crystal('#8a5ce8', '#d9c2ff', violet)),
    )
  // The planet needs three layers: the whole ring, then the disc that hides its back, then the
  // front of the ring once more across the disc. The group turns all three together around the
  // centre, 390, 640. Among the scattered crystals, about three in five are violet.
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
      aside,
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

function tower() {
  // One drawing serves for all three towers. It is 664 tall, so at scale 0.95 and y 1030 the top
  // of the flagpole is near y 399.
  const spire =
    path('M-70 0L-60-420H60L70 0z', '#5a5f9c') +
    path('M-70 0L-60-420H-20L-24 0z', '#7a80bd') +
    path('M-84-420H84V-450H-84z', '#8a90cc') +
    path('M-76-450L0-620L76-450z', '#b5534a') +
    path('M-76-450L0-620L8-606L-30-450z', '#d1705e') +
    line('M0-620V-664', '#f4d487', 5) +
    path('M0-664L44-650L0-636z', '#f2b63c') +
    [-360, -250, -140]
      .map(y => path(`M-12 ${y}V${y - 34}Q0 ${y - 52} 12 ${y - 34}V${y}z`, '#ffe9a0'))
      .join('') +
    [-300, -190, -80].map(y => path(`M-66 ${y}H66V${y + 12}H-66z`, '#6d73b0')).join('')
  // The same seed gives the same bank of clouds in each run, and a different seed for each bank
  // keeps them from looking alike.
  const sea = (y: number, seed: number, fill: string, opacity: number) => {
    const random = dice(seed)
    // The bank has no holes: neighbours are at most 130 + 80 = 210 apart, and each reaches at
    // least 130 to either side. A narrower cloud or a wider step could open gaps.
    return Array.from({ length: 7 }, (_, i) =>
      cloud(i * 130 + random(-40, 40), y + random(-16, 16), random(260, 400), fill, opacity),
    ).join('')
  }
  // The small towers are behind the first bank of clouds, the large one is in front of it, and two
  // more banks cover its foot. The battlements are 54 wide with gaps of 54, and the eighth ends at
  // 770, past the edge. The joints of the floor spread from 92 apart at y 1066 to 176 at y 1340,
  // which makes it look level.
  return [
    sky('#141c4c', ['#3b4f9a', 0.34], ['#8fa3dc', 0.52], ['#f6cfc4', 0.62], '#f6cfc4'),
    sparkle(7, 70, [10, 620], '#fff'),
    sun(180, 700, 60, '#fff2d0', '#ffdcc8'),
    group(560, 1000, 0.42, spire),
    group(90, 980, 0.3, spire),
    sea(900, 3, '#fff', 0.6),
    group(410, 1030, 0.95, spire),
    sea(960, 5, '#f3eefc', 0.85),
    sea(1010, 8, '#fff', 0.95),
    box(1000, 1060, '#fff'),
    path('M-20 1052H770V1624H-20z', fall(['#a3a6d0', 0], ['#7c80b4', 0.3], ['#31376a', 1])),
    path('M-20 1042H770V1066H-20z', '#c9cbe8'),
    Array.from({ length: 8 }, (_, i) =>
      path(`M${i * 108 - 40} 1042V1004H${i * 108 + 14}V1042z`, i % 2 ? '#b4b7dc' : '#a9acd4'),
    ).join(''),
    [1104, 1152, 1212, 1290].map(y => line(`M-10 ${y}H760`, '#6a6ea6', 4, 'opacity=".55"')).join(''),
    [-4, -3, -2, -1, 0, 1, 2, 3, 4]
      .map(i => line(`M${375 + i * 92} 1066L${375 + i * 176} 1340`, '#6a6ea6', 4, 'opacity=".45"'))
      .join(''),
    ellipse(375, 1170, 210, 54, 'none', 'stroke="#e9d49a" stroke-width="7" opacity=".8"'),
    ellipse(375, 1170, 170, 42, 'none', 'stroke="#e9d49a" stroke-width="3" opacity=".7"'),
    stage('#fff4dc', 0.6),
    group(60, 1090, 0.9, torch('#ffb03c', light('#ffc46a'))),
    group(690, 1090, 0.9, torch('#ffb03c', light('#ffc46a'))),
    group(150, 1056, 0.75, banner('#5a6fd0', '#4053a8', '#f6dc98')),
    group(600, 1056, 0.75, banner('#5a6fd0', '#4053a8', '#f6dc98')),
  ]
}

function seal() {
  // The links are dashes over a wider dark line. `line` sets round ends, which add 4 to both ends
  // of a dash, so a link is 28 long and the visible gap is 14 - 8 = 6.
  const chain = (d: string) => line(d, '#241a38', 16) + line(d, '#8f7fb8', 8, 'stroke-dasharray="20 14"')
  // Three arches, each smaller than the last, leave the frame as borders. The portal is filled
  // with `glow`, so the gate must be built within the scene, unlike shapes in plain colours.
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
  // The chains follow the gate in the list and end around its round lock, whose centre is at y
  // 1030 - 210 = 820. The sign on the floor is drawn as true circles and then flattened to 0.3, so
  // a radius of 300 becomes 300 by 90. The corners of both triangles lie on the ring of radius
  // 264, since 228 and 132 are its parts at 30 degrees.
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

function arena() {
  // A single sequence runs through the whole crowd, so adding a person or another random value
  // changes everyone after it.
  const random = dice(77)
  // The rows are painted from the top down, so the heads of one row cover the bench of the row
  // behind it.
  const crowd = [0, 1, 2, 3, 4]
    .map(row => {
      // Rows from 800 to 944. The wall painted later starts at 978 and covers the lower edge of
      // the last bench, which would end at 984.
      const y = 800 + row * 36
      // 22 people at steps of 36 span the width, and odd rows move by half a step, 18, so that
      // heads appear between those in front. The heads grow from 12 to 15.2 towards the viewer.
      // The limits 4 and 5 match the lengths of the two lists of colours.
      const people = Array.from(
        { length: 22 },
        (_, i) =>
          circle(
            i * 36 - 10 + (row % 2) * 18 + random(-4, 4),
            y + random(-3, 3),
            12 + row * 0.8,
            ['#e8b48c', '#d99a78', '#f0c8a2', '#b97a5c'][Math.floor(random(0, 4))]!,
          ) +
          ellipse(
            i * 36 - 10 + (row % 2) * 18,
            y + 24,
            15,
            13,
            ['#b5533e', '#3f6fae', '#5a9a58', '#d9a13c', '#7d5cae'][Math.floor(random(0, 5))]!,
          ),
      ).join('')
      // The bench comes after its own row and hides the lower part of the bodies, which makes the
      // people seem to sit behind it.
      return people + path(`M-10 ${y + 26}H760V${y + 40}H-10z`, row % 2 ? '#b98a5e' : '#a97a52')
    })
    .join('')
  // The eight arches are 80 wide at steps of 100 and run past both edges. The banners leave out
  // the middle, where the gate takes x 320 to 430. The sand comes after the wall and the gate, and
  // its curved edge covers their feet.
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

/** Where fights are fought, by the names that the tables use. */
export const places = { meadow, forest, desert, bay, snow, ruins, volcano, abyss, tower, seal, arena }
