/*
 * Draws the six treasure maps and cuts wide previews out of finished ones. Each map function
 * returns its parts from back to front, with the sky first and the searched ground with its
 * scattered things near the end. `treasureMaps` hands these functions to `place` together with the
 * common height, and `sightOf` later changes just the view box of such a drawing. Fills made by
 * `light` and `fall` are created inside the map functions, while drawings in fixed colours, such
 * as the wreck or the dragon's bones, are built once when the module loads.
 */
import {
  box,
  circle,
  cloud,
  ellipse,
  fall,
  group,
  hills,
  light,
  line,
  mirrored,
  mist,
  path,
  peaks,
  place,
  scatter,
  sky,
  sparkle,
  sun,
} from './brush'
import {
  cactus,
  column,
  crystal,
  flower,
  grass,
  mushroom,
  palm,
  pine,
  roundTree,
  stone,
  torch,
} from './things'

/** Height of the part that the treasure hunt shows, in pixels. Finds appear between 860 and 1180. */
const tall = 1334

/** Scatters things over the ground on which the hunter searches. */
const growth = (
  seed: number,
  count: number,
  thing: string,
  size = 0.8,
  isFree?: (x: number, y: number) => boolean,
) => scatter(seed, count, [905, 1330], (x, y, scale) => group(x, y, scale * size, thing), isFree)
/**
 * Keeps large growth out of the band from 130 to 620, so that the middle of the ground stays open.
 * Passed to `growth`, it rejects 130 and 620 themselves as well.
 */
const atTheEdge = (x: number) => x < 130 || x > 620

function moonForest() {
  // A row of pines with their feet at most 12 above `y`. The scale offered by `scatter` is
  // ignored, so all trees of a row have the same size and the rows read as distances.
  const trees = (seed: number, count: number, y: number, size: number, dark: string, bright: string) =>
    scatter(seed, count, [y - 12, y], (x, at) => group(x, at, size, pine(dark, bright)))
  // Shared by both kinds of mushroom, so the light is made once for this map.
  const shine = light('#b8ffe0', 0.6)
  // The three rows of trees grow from 1.25 to 1.6 and darken towards the viewer. The mist lies
  // between the second and third row, so it pales the far ones alone. The faint path is drawn
  // before the growth, which may therefore stand on it.
  return [
    sky('#131a46', ['#333b80', 0.26], ['#6f6aae', 0.46], ['#a58fc4', 0.54], '#a58fc4'),
    sparkle(6, 90, [10, 560], '#fff'),
    sun(540, 250, 80, '#fff0c4', '#fff3d0'),
    path('M506 226a16 16 0 1 0 1 0M560 282a22 22 0 1 0 1 0M572 208a9 9 0 1 0 1 0', '#ecd6a0', 'opacity=".6"'),
    cloud(170, 330, 300, '#cfc4ee', 0.25),
    cloud(640, 420, 260, '#cfc4ee', 0.22),
    trees(3, 26, 760, 1.25, '#54609c', '#6470ac'),
    trees(11, 22, 810, 1.45, '#3d5288', '#4b639a'),
    box(600, 850, mist('#a9b6e6', 0.4)),
    hills(9, 836, 8, '#1f4560'),
    trees(19, 16, 888, 1.6, '#264870', '#335980'),
    hills(8, 874, 14, fall(['#5aa585', 0], ['#35755f', 0.35], ['#1c4a4c', 1])),
    path(
      'M350 868Q310 940 390 1000Q480 1080 330 1180L270 1334H560L530 1190Q640 1080 490 980Q420 930 430 868z',
      '#cfe6bd',
      'opacity=".28"',
    ),
    growth(5, 90, grass('#2d7058')),
    growth(14, 18, mushroom('#e0586a', shine), 0.75, atTheEdge),
    growth(15, 14, mushroom('#58c7c0', shine), 0.6),
    growth(21, 12, stone('#35605c', '#5a8f80'), 0.7),
    sparkle(31, 50, [640, 1280], '#f3ffb0', 1.7),
  ]
}

/** A pyramid with its shaded side. */
const pyramid = (x: number, y: number, tall: number) =>
  path(`M${x} ${y - tall}L${x + tall * 0.72} ${y}H${x - tall * 0.72}z`, '#e8b878') +
  path(`M${x} ${y - tall}L${x + tall * 0.72} ${y}H${x + tall * 0.2}z`, '#c58a52')

/**
 * A third value in a column's row marks it as broken: `!!` turns 1 into true and a missing value
 * into false. The columns are scaled by 0.75, so a height of 260 shows as 195. In `pyramid` the
 * parameter `tall` hides the constant for the picture height. `pyramid(520, 830, 320)` has its top
 * at y 510 and its base from about 290 to 750, with the shaded side starting at 584.
 */
function sandCity() {
  return [
    sky('#3f78b5', ['#8fb4cc', 0.16], ['#f3c590', 0.34], ['#ffe6b2', 0.5], '#ffe6b2'),
    sun(200, 300, 84, '#fff0b4', '#ffe39c'),
    cloud(560, 250, 300, '#fff1da', 0.6),
    cloud(90, 520, 260, '#fff1da', 0.5),
    hills(5, 780, 18, '#e2a468'),
    pyramid(520, 830, 320),
    pyramid(300, 836, 170),
    pyramid(716, 840, 150),
    box(660, 850, mist('#ffe6b5', 0.5)),
    [
      [56, 260],
      [126, 200, 1],
      [190, 250],
    ]
      .map(([x, high, isBroken]) => group(x!, 872, 0.75, column('#b9804c', '#e0b07a', high, !!isBroken)))
      .join(''),
    hills(15, 868, 14, fall(['#f7d591', 0], ['#e6b06a', 0.4], ['#b8733f', 1])),
    [
      'M-10 950Q200 920 420 956T760 940',
      'M-10 1080Q260 1040 480 1090T760 1070',
      'M-10 1210Q160 1190 330 1220T760 1200',
    ]
      .map(d => line(d, '#c98d50', 4, 'opacity=".45"'))
      .join(''),
    growth(7, 14, cactus('#4c8a5a', '#7ab56a'), 0.9, atTheEdge),
    growth(17, 26, stone('#b9794e', '#e0ab74'), 0.6),
    growth(27, 22, grass('#b58a4a'), 0.7),
    sparkle(31, 30, [700, 1280], '#fff3c8', 1.3),
  ]
}

/** A ship that ran aground long ago. */
const wreck =
  path('M-150-40C-110 70-60 100 30 100S170 60 200-60L170-48V-30H-100z', '#5a3b2c') +
  path('M-130-14H184L176 6H-122z', '#7b5139') +
  line('M-40-30V-300M90-30V-240', '#5a3b2c', 14) +
  path('M-32-280C30-260 40-170 22-100L-32-112z', '#e6d6b4') +
  path('M98-220C150-200 156-140 140-84L98-92z', '#d5c29b') +
  path('M-40-300h-64l14 20-14 20h64z', '#2f3547') +
  circle(-60, 26, 10, '#3b2620') +
  circle(0, 30, 10, '#3b2620') +
  circle(60, 28, 10, '#3b2620')

/**
 * Centred on its origin instead of standing on it, as it lies flat on the sand.
 */
const starfish = path('M0-34L9-14L32-14L14 0L20 22L0 10L-20 22L-14 0L-32-14L-9-14z', '#f08a6a')
/**
 * The three ribs are drawn over the finished shell and stop at its lower edge.
 */
const shell =
  path('M-24 0Q-26-30 0-36Q26-30 24 0Q0 12-24 0z', '#fff6ee') +
  line('M0-32V0M-12-28L-8 0M12-28L8 0', '#e8b9a8', 3)

function wreckBay() {
  // Eight waves of 104 run from -10 to 822, past the right edge at 750. In each, `q` draws the
  // crest and `t` mirrors its control point for the trough. A quadratic curve reaches half the
  // height of its control point, so a `swing` of 6 gives crests of 3.
  const waves = (y: number, swing: number) =>
    `M-10 ${y}${Array.from({ length: 8 }, () => `q26-${swing} 52 0t52 0`).join('')}`
  // The wave lines follow the wreck so that water crosses its hull. They grow stronger towards the
  // viewer, with swings of 6, 8 and 10 and widths of 3, 3.6 and 4.2. The beach is drawn twice with
  // the same outline, the sand 14 lower than the pale shape under it; that strip stays visible as
  // foam. Change both outlines together.
  return [
    sky('#3b5a9c', ['#d98fa0', 0.26], ['#ffd0a0', 0.42], '#ffd0a0'),
    sun(560, 520, 74, '#fff0cc', '#fff3d6'),
    cloud(150, 200, 320, '#fff', 0.45),
    cloud(560, 300, 280, '#fff', 0.4),
    cloud(330, 440, 240, '#fff', 0.35),
    path('M-20 700C60 610 130 580 170 610S260 670 320 700z', '#6d84a8'),
    box(690, 1000, fall('#f0b58e', ['#5fa3ab', 0.24], ['#2c7390', 0.6])),
    path('M470 704h180l-20 10H490zM500 728h120l-16 9H516zM480 754h160l-18 9H498z', '#fff2c6', 'opacity=".5"'),
    group(250, 800, 1, wreck, -12),
    [800, 836, 872]
      .map((y, i) => line(waves(y, 6 + i * 2), '#d5f3f5', 3 + i * 0.6, 'opacity=".55"'))
      .join(''),
    path('M-20 894Q160 850 380 890T770 870V1334H-20z', '#f4fbf2'),
    path('M-20 908Q160 864 380 904T770 884V1334H-20z', fall('#f9e6b3', '#dcb070')),
    growth(4, 16, starfish, 0.7),
    growth(9, 16, shell, 0.6),
    growth(8, 12, stone('#8a8f94', '#b5babb'), 0.7),
    group(724, 980, 1.1, palm('#2f7d55', '#55a85e')),
    mirrored(750, group(730, 1010, 1.2, palm('#2f7d55', '#55a85e'))),
    sparkle(31, 30, [900, 1300], '#fffbe0', 1.3),
  ]
}

/** Ribs and skull of a dragon, half under the snow. */
const bones =
  [-150, -95, -40, 15, 70]
    .map((x, i) => {
      // Rib height falls by 26 for each step away from index 1.6: the five ribs are 108.4, 134.4,
      // 139.6, 113.6 and 87.6 high. It has to stay positive, as the paths put a minus sign in
      // front of it.
      const h = 150 - Math.abs(i - 1.6) * 26
      // The wide bluish stroke is the whole rib and the narrow pale one follows its rising part,
      // as a highlight. The spine and skull come after the ribs and cover where they meet.
      return (
        line(
          `M${x} 10Q${x - 34}-${h * 0.7} ${x + 18}-${h}Q${x + 50}-${h * 0.9} ${x + 40}-${h * 0.5}`,
          '#8fa6c4',
          17,
        ) + line(`M${x - 3} 8Q${x - 36}-${h * 0.7} ${x + 15}-${h}`, '#f2f8ff', 8)
      )
    })
    .join('') +
  line('M-178-60Q-60-190 120-92Q160-70 190-30', '#b9cbe0', 19) +
  path('M150 4Q140-70 200-86L236-124L240-86Q300-74 322-26L340 0Q300 14 262 4L240 18L214 4z', '#c9d8ea') +
  path('M150 4Q140-70 200-86L236-124L238-92Q176-74 178 6z', '#f4f9ff') +
  ellipse(238, -44, 15, 11, '#35507c') +
  path('M300-8L306 14L314-6L322 12L330-4z', '#fff')

function iceField() {
  // The outer stops end in 0, so the curtain of light fades out above and below; its strongest
  // point is at 0.7.
  const aurora = (d: string, colour: string) =>
    path(d, fall([colour, 0, 0], [colour, 0.7, 0.55], [colour, 1, 0]))
  // One light for all the crystals of this map.
  const shine = light('#bfefff', 0.7)
  // The bones come before the snow hill at 878. Their rib ends lie at about 866 + 10 * 0.95 =
  // 875.5, so they seem to stick out of the snow; drawn later they would float on it. The crystals
  // keep out of the band from 120 to 630.
  return [
    sky('#0f1c48', ['#2b5590', 0.3], ['#7fb4d6', 0.48], ['#dff3f6', 0.56], '#dff3f6'),
    sparkle(6, 60, [10, 560], '#fff'),
    aurora('M-20 130Q180 40 360 150T770 90V360Q540 330 380 430T-20 400z', '#5df0c0'),
    aurora('M-20 250Q220 170 440 280T770 210V450Q560 430 360 520T-20 500z', '#9a86ff'),
    peaks(9, 840, 300, '#5f86b8', '#8db2d6', '#f6fcff'),
    box(690, 860, mist('#e2f3f8', 0.8)),
    hills(6, 840, 14, '#cfe5f0'),
    scatter(
      3,
      24,
      [836, 872],
      (x, y, scale) => group(x, y, scale * 0.6, pine('#2f6273', '#437f8a', '#f4fbff')),
      x => x < 190 || x > 570,
    ),
    group(360, 866, 0.95, bones),
    hills(10, 878, 10, fall(['#f6fcff', 0], ['#c4dcec', 0.3], ['#7b9cc4', 1])),
    [
      'M-10 960Q220 930 420 964T760 948',
      'M-10 1090Q240 1060 500 1096T760 1076',
      'M-10 1220Q300 1190 760 1224',
    ]
      .map(d => line(d, '#9dc0dc', 5, 'opacity=".5"'))
      .join(''),
    scatter(
      12,
      13,
      [900, 1300],
      (x, y, scale) => group(x, y, scale * 0.7, crystal('#6fb8e6', '#cdf0ff', shine)),
      x => x < 120 || x > 630,
    ),
    scatter(15, 16, [900, 1320], (x, y, scale) => group(x, y, scale * 0.6, stone('#7d9dbd', '#f4fbff'))),
    sparkle(41, 60, [200, 1280], '#fff', 1.5),
  ]
}

/**
 * The origin is the middle of the grassy surface, and the rock hangs 160 below it. The waterfall
 * is drawn first, so it comes out from behind the rock. `top` is drawn last and inside the group,
 * so its scale is multiplied: a tree of 0.42 on an isle of 1.15 ends up at about 0.48.
 */
const isle = (x: number, y: number, scale: number, top = '') =>
  group(
    x,
    y,
    scale,
    line('M70 8Q84 90 76 200', '#e8fbff', 16, 'opacity=".8"') +
      path('M-130 0Q-60-18 0-16Q70-18 130 0L84 44L52 96L8 160L-34 92L-88 48z', '#7d6a86') +
      path('M-130 0Q-60-18 0-16L-10 60L8 160L-34 92L-88 48z', '#a08aa0') +
      path('M-134 2Q-60-30 0-26Q70-30 134 2Q100 26 60 14Q20 30-20 16Q-70 28-134 2z', '#79c274') +
      top,
  )

/**
 * The four pillars begin at -52, -20, 12 and 44 and are 10 wide. Roof and step come later and
 * cover their ends.
 */
const temple =
  path('M-60-20V-90H60V-20z', '#e7dcc8') +
  [-52, -20, 12, 44].map(x => path(`M${x}-20V-88H${x + 10}V-20z`, '#fffaf0')).join('') +
  path('M-74-88L0-136L74-88z', '#e0905a') +
  path('M-74-88L0-136L6-128L-46-88z', '#f0b07a') +
  path('M-72-22H72V-10H-72z', '#cfc0a8')

function cloudIsles() {
  // A bank of seven clouds, 130 apart. The remainder of 3 lowers them by 0, 12 and 24 in turn,
  // which breaks the straight line without random numbers; different shifts keep the banks from
  // lining up.
  const sea = (y: number, shift: number, opacity: number) =>
    [0, 1, 2, 3, 4, 5, 6].map(i => cloud(i * 130 + shift, y + (i % 3) * 12, 330, '#fff', opacity)).join('')
  // The two large isles stand between the cloud banks: the one at 770 is behind them, those at 830
  // and 880 pass in front. A flower picks its colour with the `random` that `scatter` supplies, so
  // the choice belongs to that seeded scattering; `Math.floor` turns a value from 0 up to but not
  // including 4 into an index from 0 to 3.
  return [
    sky('#3c7fd0', ['#7fc0ee', 0.26], ['#cdeaf4', 0.44], ['#ffe9cf', 0.52], '#ffe9cf'),
    sun(150, 300, 64, '#fff3bd', '#fff6d8'),
    cloud(560, 150, 330, '#fff', 0.75),
    cloud(90, 460, 260, '#fff', 0.6),
    isle(586, 330, 0.62, group(0, -16, 0.5, roundTree('#4f9452', '#6fb35f'))),
    isle(300, 470, 0.42),
    sea(770, -40, 0.5),
    isle(470, 610, 1.15, group(-6, -4, 1, temple) + group(84, -14, 0.42, roundTree('#4f9452', '#6fb35f'))),
    isle(120, 650, 0.8, group(-20, -18, 0.6, roundTree('#d98aa8', '#f2b2c6'))),
    sea(830, 20, 0.75),
    sea(880, -70, 0.95),
    box(880, 930, '#fff'),
    hills(8, 914, 12, fall(['#9bd585', 0], ['#62ad68', 0.35], ['#37796a', 1])),
    path(
      'M330 906Q300 980 380 1030Q470 1100 340 1190L280 1334H560L520 1200Q620 1100 480 1010Q410 960 420 906z',
      '#f6ecca',
      'opacity=".5"',
    ),
    scatter(5, 70, [930, 1330], (x, y, scale) => group(x, y, scale * 0.8, grass('#4c9350'))),
    scatter(6, 54, [930, 1320], (x, y, scale, random) =>
      group(
        x,
        y,
        scale * 0.7,
        flower(['#ff9ab0', '#fff1a8', '#fffaf0', '#a8c6ff'][Math.floor(random(0, 4))]!),
      ),
    ),
    mirrored(750, group(30, 1010, 0.8, column('#b0a0a8', '#f4ead8', 190, true))),
    group(44, 1040, 0.9, column('#b0a0a8', '#f4ead8', 240)),
    sparkle(31, 40, [600, 1250], '#fffbe0', 1.4),
  ]
}

/**
 * Nested outlines from the dark frame to the bright opening. The pale layer is partly transparent,
 * so the orange beneath it warms the light. The ornaments come last, on the frame around the
 * opening.
 */
const gate =
  path('M-190 0V-330L-120-420H120L190-330V0z', '#2d2033') +
  path('M-166 0V-318L-108-394H108L166-318V0z', '#5f4650') +
  path('M-110 0V-250L-66-306H66L110-250V0z', '#ffb347') +
  path('M-92 0V-244L-56-288H56L92-244V0z', '#fff0a8', 'opacity=".75"') +
  path('M-146-300L-120-336L-94-300L-120-264zM146-300L120-336L94-300L120-264z', '#e2b25c') +
  path('M-40-376H40V-350H14V-322H28V-310H-28V-322H-14V-350H-40z', '#e2b25c')

function forge() {
  const lava = fall('#fff0a0', ['#ffb13c', 0.3], '#f0521f')
  // Shared by the large light behind the gate and the two where the streams come down.
  const glowing = light('#ff9a3c', 0.8)
  // A fall of lava from the top edge down to `to`, where it is 1.3 times as wide as at the top.
  // The control points at 0.6 draw in its sides: with `wide` 22 the half width goes from 22 to
  // about 19 in the middle and 28.6 at the bottom.
  const stream = (x: number, wide: number, to: number) =>
    path(
      `M${x - wide} 0H${x + wide}Q${x + wide * 0.6} ${to / 2} ${x + wide * 1.3} ${to}H${x - wide * 1.3}Q${x - wide * 0.6} ${to / 2} ${x - wide} 0z`,
      lava,
    )
  // The two rows of hanging rocks come before the streams, so the lava falls in front of them. The
  // gate stands on the light at 375, 700, which shines around it, and the ground follows to cover
  // the feet of gate and columns. A pool's surface lies 4 below its dark rim, which leaves more
  // rim above than below.
  return [
    sky('#150c1c', ['#35182c', 0.28], ['#7a3238', 0.46], ['#c8603c', 0.56], '#c8603c'),
    circle(375, 700, 420, glowing),
    path(
      'M0 0H750V260L690 380L640 250L590 420L530 240L470 330L420 210L350 300L290 200L230 390L170 240L110 430L60 270L0 400z',
      '#20121f',
    ),
    path('M0 0H750V150L650 260L560 140L480 220L390 130L300 210L210 130L120 270L40 160L0 240z', '#130a16'),
    stream(96, 22, 880),
    stream(664, 28, 880),
    circle(96, 870, 130, glowing),
    circle(664, 870, 140, glowing),
    [210, 540].map(x => group(x, 890, 0.95, column('#3a2633', '#6b4a52', 480))).join(''),
    group(375, 890, 1, gate),
    hills(9, 884, 8, fall(['#7a4a48', 0], ['#4b2a34', 0.35], ['#2a1724', 1])),
    [
      [70, 930, 90],
      [690, 950, 110],
      [40, 1230, 120],
      [720, 1260, 100],
    ]
      .map(
        ([x, y, r]) =>
          ellipse(x!, y!, r! * 1.12, r! * 0.34, '#2a1520') + ellipse(x!, y! + 4, r!, r! * 0.26, lava),
      )
      .join(''),
    [
      'M180 990l60 16l50-12l80 20l60-14',
      'M420 1130l70 14l60-18l80 16',
      'M150 1150l60 10l50-16',
      'M300 1270l90 12l70-16l50 10',
    ]
      .map(d => line(d, '#ff8a3a', 4, 'opacity=".7"'))
      .join(''),
    scatter(18, 22, [920, 1320], (x, y, scale) => group(x, y, scale * 0.8, stone('#341a28', '#7a4650'))),
    group(250, 930, 0.8, torch('#ffb03c', light('#ffc46a'))),
    group(500, 930, 0.8, torch('#ffb03c', light('#ffc46a'))),
    sparkle(28, 60, [420, 1280], '#ffbe5c', 1.6),
  ]
}

/** The maps by their number. */
export const treasureMaps = {
  // The map functions are passed on uncalled, and the arrow functions delay the work, so loading
  // this module draws no map. A new map also needs its entry in `sights`.
  1: () => place(moonForest, tall),
  2: () => place(sandCity, tall),
  3: () => place(wreckBay, tall),
  4: () => place(iceField, tall),
  5: () => place(cloudIsles, tall),
  6: () => place(forge, tall),
}

/** Where the most typical part of each map begins, in pixels from the top. */
const sights = [0, 430, 420, 420, 520, 320, 470]
/**
 * The view is 750 by 520, starting at the map's entry in `sights`. Maps count from 1, so the
 * leading 0 there is a filler. The lowest view is that of map 4, from 520 to 1040, well inside the
 * height of 1334; a new start may be at most 814. `sightOf` replaces the first view box it finds
 * and returns a drawing without one unchanged.
 */
const sightHeight = 520

/** A wide picture of a map, for lists. */
export const sightOf = (map: number, drawing: string) =>
  drawing.replace(/viewBox="[^"]*"/, `viewBox="0 ${sights[map]} 750 ${sightHeight}"`)
