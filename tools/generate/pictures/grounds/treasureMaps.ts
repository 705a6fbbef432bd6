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
import { column, crystal, flower, grass, pine, roundTree, stone, torch } from './things'

/** The treasure hunt shows this much of a place; what is found lies between 860 and 1180. */
const tall = 1334

/** Ribs and skull of a dragon, half under the snow. */
const bones =
  [-150, -95, -40, 15, 70]
    .map((x, i) => {
      const h = 150 - Math.abs(i - 1.6) * 26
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
  const aurora = (d: string, colour: string) =>
    path(d, fall([colour, 0, 0], [colour, 0.7, 0.55], [colour, 1, 0]))
  const shine = light('#bfefff', 0.7)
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

const temple =
  path('M-60-20V-90H60V-20z', '#e7dcc8') +
  [-52, -20, 12, 44].map(x => path(`M${x}-20V-88H${x + 10}V-20z`, '#fffaf0')).join('') +
  path('M-74-88L0-136L74-88z', '#e0905a') +
  path('M-74-88L0-136L6-128L-46-88z', '#f0b07a') +
  path('M-72-22H72V-10H-72z', '#cfc0a8')

function cloudIsles() {
  const sea = (y: number, shift: number, opacity: number) =>
    [0, 1, 2, 3, 4, 5, 6].map(i => cloud(i * 130 + shift, y + (i % 3) * 12, 330, '#fff', opacity)).join('')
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

const gate =
  path('M-190 0V-330L-120-420H120L190-330V0z', '#2d2033') +
  path('M-166 0V-318L-108-394H108L166-318V0z', '#5f4650') +
  path('M-110 0V-250L-66-306H66L110-250V0z', '#ffb347') +
  path('M-92 0V-244L-56-288H56L92-244V0z', '#fff0a8', 'opacity=".75"') +
  path('M-146-300L-120-336L-94-300L-120-264zM146-300L120-336L94-300L120-264z', '#e2b25c') +
  path('M-40-376H40V-350H14V-322H28V-310H-28V-322H-14V-350H-40z', '#e2b25c')

function forge() {
  const lava = fall('#fff0a0', ['#ffb13c', 0.3], '#f0521f')
  const glowing = light('#ff9a3c', 0.8)
  const stream = (x: number, wide: number, to: number) =>
    path(
      `M${x - wide} 0H${x + wide}Q${x + wide * 0.6} ${to / 2} ${x + wide * 1.3} ${to}H${x - wide * 1.3}Q${x - wide * 0.6} ${to / 2} ${x - wide} 0z`,
      lava,
    )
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

/** Those that are not drawn by hand, by number. */
export const treasureMaps = {
  4: () => place(iceField, tall),
  5: () => place(cloudIsles, tall),
  6: () => place(forge, tall),
}

/** Where the part of each map begins that says best what it is like. */
const sights = [0, 180, 360, 430, 520, 320, 470]
const sightHeight = 520

/** A wide picture of a map, for lists. */
export const sightOf = (map: number, drawing: string) =>
  drawing.replace(/viewBox="[^"]*"/, `viewBox="0 ${sights[map]} 750 ${sightHeight}"`)
