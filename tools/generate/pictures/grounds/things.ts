/*
 * Builds the reusable plants, stones and furnishings of the pictures as SVG strings. A thing is
 * usually a dark silhouette with a brighter part laid over its left side, so light seems to come
 * from the left. The caller chooses colours and then moves and scales the result with `group`;
 * nothing here keeps state.
 */
import { type Colour, circle, dots, ellipse, group, line, path } from './brush'

/**
 * Things that stand on the ground, with their foot at (0, 0). Shining things take their light as a parameter, as it is
 * created once per picture.
 */

export const pine = (dark: Colour, bright: Colour, snow?: Colour) =>
  path('M-7 0V-26H7V0z', '#4a2f2a') +
  path('M0-190L30-132H16L44-84H22L58-18H-58L-22-84H-44L-16-132H-30z', dark) +
  path('M0-190L-30-132H-16L-44-84H-22L-58-18H-12Q4-90 0-190z', bright) +
  (snow
    ? path('M0-190L30-132Q12-144 2-134Q-12-146-30-132zM-44-84Q-26-102-10-88Q8-102 44-84L30-108H-30z', snow)
    : '')

/**
 * The dark crown goes down first and the two bright circles lie to the left on it, leaving a
 * shaded right side.
 */
export const roundTree = (dark: Colour, bright: Colour, trunk = '#6b4630') =>
  path('M-9 0Q-4-40-8-90H8Q5-40 10 0z', trunk) +
  circle(0, -130, 62, dark) +
  circle(-44, -98, 40, dark) +
  circle(46, -100, 42, dark) +
  circle(-16, -142, 44, bright) +
  circle(-46, -108, 24, bright)

export const grass = (colour: Colour) =>
  path('M-16 0Q-14-14-22-24Q-8-18-6-2Q-4-24 2-36Q4-18 4-2Q10-20 22-26Q14-12 16 0z', colour)

/**
 * The stem ends at -18, hidden under the petals and the yellow centre at -22.
 */
export const flower = (colour: Colour) =>
  line('M0 0Q2-10 0-18', '#4f8a4a', 3) +
  dots(
    [0, 72, 144, 216, 288].map(turn => {
      // Turns are in degrees, but `Math.sin` needs radians.
      const angle = (turn * Math.PI) / 180
      // Petals sit 7 from the centre, clockwise from the top: turn 0 gives 0, -29 and turn 72
      // gives about 6.7, -24.2.
      return [Math.sin(angle) * 7, -22 - Math.cos(angle) * 7]
    }),
    colour,
    11,
  ) +
  circle(0, -22, 4.5, '#fff3b0')

export const stone = (dark: Colour, bright: Colour) =>
  path('M-34 0Q-38-24-18-34Q6-46 26-28Q40-14 34 0z', dark) +
  path('M-30-6Q-34-24-16-31Q2-40 14-32Q-4-26-10-14Q-14-4-30-6z', bright)

/**
 * The shine comes first so that it lies behind stalk and cap.
 */
export const mushroom = (cap: Colour, shine: Colour) =>
  ellipse(0, -44, 90, 80, shine) +
  path('M-8 0Q-4-20-7-38H7Q4-20 9 0z', '#f3e6d4') +
  path('M-36-34Q-32-72 0-74Q32-72 36-34Q0-24-36-34z', cap) +
  circle(-12, -54, 6, '#fff6e0') +
  circle(12, -60, 5, '#fff6e0') +
  circle(18, -42, 4, '#fff6e0')

/**
 * Three shards, each a whole dark shape with its left facet drawn over it in the bright colour.
 */
export const crystal = (dark: Colour, bright: Colour, shine: Colour) =>
  ellipse(0, -44, 120, 100, shine) +
  path('M-16 0L-26-70L-6-112L12-72L10 0z', dark) +
  path('M-16 0L-26-70L-6-112L-8-66L-4 0z', bright) +
  path('M6 0L10-48L26-70L38-44L30 0z', dark) +
  path('M6 0L10-48L26-70L24-40L20 0z', bright) +
  path('M-44 0L-42-30L-30-48L-18-28L-20 0z', dark) +
  path('M-44 0L-42-30L-30-48L-32-26L-34 0z', bright)

/**
 * The bright line is 5 wide and runs 4 left of the middle of the 20 wide stems, so it stays inside
 * them.
 */
export const cactus = (dark: Colour, bright: Colour) =>
  line('M0-4V-96M0-40H-30V-68M0-54H30V-84', dark, 20) + line('M-4-8V-94M-32-44V-66M26-58V-80', bright, 5)

/**
 * The four leaves start at 26, -130, where the trunk ends. Even indices are dark and odd ones
 * bright, so the order of the list decides the colours.
 */
export const palm = (dark: Colour, bright: Colour) =>
  line('M0 0Q8-70 26-130', '#8a5c3a', 13) +
  [
    'M26-130Q-20-170-56-120Q-18-140 26-130z',
    'M26-130Q70-172 106-120Q68-140 26-130z',
    'M26-130Q6-190-40-176Q4-160 26-130z',
    'M26-130Q50-190 94-172Q50-160 26-130z',
  ]
    .map((leaf, i) => path(leaf, i % 2 ? bright : dark))
    .join('')

/**
 * `tall` is the shaft without its top, which adds 30 in both forms: 220 gives 250. It must not be
 * negative, because the minus sign is already in the path text and a second one would break the
 * path.
 */
export const column = (stoneDark: Colour, stoneBright: Colour, tall = 220, isBroken = false) =>
  path(`M-34 0H34V-16H26V-${tall}H-26V-16H-34z`, stoneDark) +
  path(`M-20-16V-${tall}H-8V-16zM6-16V-${tall}H14V-16z`, stoneBright) +
  (isBroken
    ? path(`M-26-${tall}L-14-${tall + 22}L-2-${tall + 4}L12-${tall + 30}L26-${tall}z`, stoneDark)
    : path(`M-38-${tall}H38V-${tall + 14}L46-${tall + 30}H-46L-38-${tall + 14}z`, stoneBright))

/**
 * The light has a radius of 110 around -112, so it ends 2 above the foot.
 */
export const torch = (flame: Colour, shine: Colour) =>
  circle(0, -112, 110, shine) +
  path('M-6 0L-9-84H9L6 0z', '#3b2c3a') +
  path('M-17-84H17L11-66H-11z', '#6a4a45') +
  path('M0-150Q26-112 13-88H-13Q-26-106-10-122Q-8-108-2-110Q-8-130 0-150z', flame) +
  path('M1-122Q13-102 6-90H-7Q-12-102 1-122z', '#fff3c0')

export const banner = (cloth: Colour, dark: Colour, sign: Colour) =>
  path('M-34-150H34V-20L0-44L-34-20z', cloth) +
  path('M-34-150H-22V-28L-34-20zM22-150H34V-20L22-28z', dark) +
  path('M0-122L8-102L30-100L14-86L18-66L0-76L-18-66L-14-86L-30-100L-8-102z', sign) +
  path('M-40-158H40V-148H-40z', '#6a4420')

/**
 * Unlike the other things it reaches 160 below its origin, so that its base can vanish under the
 * picture's lower edge. In `frame` at scale 1 the left bush ends near x 180 and the right one
 * begins near 544, which leaves the middle open.
 */
export const bush = (fill: Colour) =>
  path(
    'M-226 160Q-224-24-172-36Q-164-92-118-78Q-92-132-34-108Q10-142 54-100Q112-112 128-56Q176-44 200 160z',
    fill,
  )

/** Frames the picture with the same thing on both edges. */
export const frame = (y: number, scale: number, thing: string) =>
  group(-20, y, scale, thing) + group(770, y + 20, scale, thing)

/**
 * A finished string, as it takes no colours. A sail is drawn upwards from 0, 0, turned there and
 * then moved to the hub at -146; with the two transforms swapped it would swing around the foot.
 * The hub comes last to cover the joints.
 */
export const windmill =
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
