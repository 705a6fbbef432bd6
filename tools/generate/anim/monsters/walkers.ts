/*
 * Draws the slime, beast, golem, dragon, crab and bird, which all take their actions from
 * `walker`. Each function turns colours and mood into a `Body` whose picture is painted from back
 * to front. Where there are legs, `far` comes first, `near` later and the body after both, so that
 * the body hides the tops of the legs while they swing. A movement for a part that a picture lacks
 * is left out by the style sheet, so a body needs only the groups that suit it.
 */
import { dark, light } from '../colours'
import { walker } from '../creature'
import { circle, group, groupAt, line, oval, path } from '../shapes'
import { type Body, batWing, cheeks, eyes, type Ink, mouth, pair, smile } from './features'

/**
 * It has no legs, tail or limbs, hence no pivots. The shaded path ends with the same bottom curve
 * as the body, `Q0 10-72 0`, so change both together or the shade will stick out or leave a rim.
 * That curve sinks to 5 below the ground line in the middle. `top` is 16 below the pointed tip,
 * and a hat is painted over the tip.
 */
export const slime = ({ main, second, mood }: Ink): Body => ({
  actions: walker(0.9),
  pivots: {},
  top: [4, -112],
  picture:
    path(
      'M-72 0C-92-18-78-62-52-90C-32-112-8-110 2-128C8-110 34-110 54-88C80-60 90-16 72 0Q0 10-72 0Z',
      main,
    ) +
    path('M-72 0C-84-10-82-30-76-46C-60-10 50-4 80-34C86-18 82-6 72 0Q0 10-72 0Z', dark(main, 0.16)) +
    oval(-34, -78, 16, 9, light(main, 0.6), 'transform="rotate(-38 -34 -78)"') +
    circle(-52, -54, 5, light(main, 0.6)) +
    circle(-30, -26, 9, second, 'opacity=".55"') +
    circle(52, -22, 6, second, 'opacity=".55"') +
    eyes(16, -58, 44, 12, mood) +
    cheeks(16, -42, 76) +
    mouth(16, -40, 22, mood),
})

export const beast = ({ main, second, third, mood }: Ink): Body => {
  // `x` is near the middle of the leg, and the toe sticks out to the right, the way the beast
  // faces. For 20 the leg spans 9 to 31 and the toe reaches 33. The top at -40 lies under the
  // body.
  const leg = (x: number, colour: string) =>
    path(`M${x - 11}-40H${x + 11}V-4Q${x + 13} 0 ${x + 8} 0H${x - 11}Z`, colour)
  // Each leg group holds a hind and a front leg, which swing together about one point between
  // them, at the height of their tops. The far pair is the near one moved by 14 to the right and
  // darker. The mouth is on the muzzle at 59, not under the middle of the eyes at 40, so it is
  // drawn here: teeth in the third colour when angry, otherwise a smile.
  return {
    actions: walker(),
    pivots: { near: '0 -40px', far: '0 -40px', tail: '-58px -62px' },
    top: [34, -146],
    picture:
      group('far', leg(-30, dark(main, 0.3)), leg(34, dark(main, 0.3))) +
      group(
        'tail',
        path('M-50-48C-90-40-112-66-104-104C-96-88-84-84-74-84C-62-84-52-74-48-62Z', main),
        path('M-104-104C-96-88-84-84-74-84C-86-76-100-76-106-88Z', second),
      ) +
      group('near', leg(-44, dark(main, 0.14)), leg(20, dark(main, 0.14))) +
      path('M-66-58C-66-92-36-98 0-96C34-94 52-80 50-52C48-28 28-24-8-24C-46-24-66-30-66-58Z', main) +
      path('M-50-34C-30-24 22-24 40-36C34-26 16-22-8-22C-30-22-44-26-50-34Z', second) +
      path('M-8-122L-10-164L24-142ZM58-142L82-166L82-122Z', main) +
      path('M-2-128L-4-152L16-138ZM64-138L77-153L77-128Z', second) +
      path('M-20-98C-22-136 8-150 36-150C66-150 94-134 92-98C90-70 66-58 36-58C6-58-18-70-20-98Z', main) +
      oval(56, -78, 28, 19, second) +
      path('M48-94H70Q68-82 59-82Q50-82 48-94Z', '#38222e') +
      eyes(40, -106, 50, 11, mood) +
      (mood === 'angry' ? path('M40-74L46-60L52-73ZM62-73L68-60L74-74Z', third) : smile(59, -74, 18)) +
      line('M20-146L24-134M34-150V-136M48-148L44-135', dark(main, 0.3), 4),
  }
}

/**
 * The eyes are two slanted stones in the third colour instead of the shared ones, but keep the
 * group name `eyes`, so that actions for eyes still reach them. They have no brows, so the mood
 * shows in the mouth alone: a dark opening when angry, a straight line when calm. Only the right
 * arm is a `limb`. The left one is painted before the trunk and has no group of its own.
 */
export const golem = ({ main, second, third, mood }: Ink): Body => ({
  actions: walker(1.25),
  pivots: { near: '-26px -34px', far: '26px -34px', limb: '56px -116px' },
  top: [6, -184],
  picture:
    group('far', path('M10-44H46L50 0H12Z', dark(main, 0.3))) +
    group('near', path('M-46-44H-10L-8 0H-50Z', dark(main, 0.2))) +
    path('M-52-132L-86-118L-100-66L-88-42L-62-48L-58-84Z', dark(main, 0.12)) +
    path('M-94-62L-102-34L-84-22L-60-32L-62-52Z', main) +
    path('M-60-128L-30-150L34-150L64-124L58-56L34-32H-36L-58-54Z', main) +
    path('M34-150L64-124L58-56L34-32L20-60L28-112Z', dark(main, 0.14)) +
    path('M-60-128L-30-150L34-150L44-142L10-132L-14-138L-40-116Z', second) +
    path('M0-108L16-90L6-64L-12-72L-14-94Z', third) +
    path('M0-108L16-90L2-88Z', light(third, 0.5)) +
    path('M-26-176L-6-190H26L44-172L40-138L18-126H-8L-26-142Z', light(main, 0.1)) +
    path('M-26-176L-6-190H26L34-182L4-176L-14-166Z', second) +
    groupAt('eyes', 15, -157, path('M-6-164L10-158L8-150L-4-152ZM36-164L22-158L24-150L34-152Z', third)) +
    (mood === 'angry'
      ? path('M2-142H30L26-134H6Z', dark(main, 0.5))
      : line('M8-140H24', dark(main, 0.5), 4)) +
    group(
      'limb',
      path('M50-134L84-122L98-74L86-48L62-56L58-88Z', dark(main, 0.22)),
      path('M62-58L92-66L106-36L88-20L60-32Z', dark(main, 0.08)),
    ),
})

/**
 * The wings come first and so lie behind everything else, even the tail. With size 84 at x -10,
 * the left one reaches to about -111. The tail's root runs in under the body, and the horns are
 * covered by the head in the same way. The muzzle is off to the right of the eyes, so the mouth is
 * drawn here and not by `mouth`: white teeth when angry, a curved line when calm. The `limb` is
 * the front leg at the chest, painted last to pass over the belly.
 */
export const dragon = ({ main, second, third, mood }: Ink): Body => ({
  actions: walker(1.15),
  pivots: { near: '-18px -24px', far: '30px -24px', tail: '-44px -28px', limb: '36px -76px' },
  top: [26, -176],
  picture:
    pair(-10, -92, batWing(dark(second, 0.1), 84)) +
    group(
      'tail',
      path('M-30-14C-70-6-112-14-124-52L-138-50L-126-76L-106-62L-114-54C-100-36-70-40-40-56Z', main),
    ) +
    group('far', path('M14-26H46L50 0H16Z', dark(main, 0.3))) +
    group('near', path('M-34-26H-4L0 0H-38Z', dark(main, 0.2))) +
    path('M-50-50C-52-92-24-112 8-110C42-108 58-80 54-46C52-20 32-12 2-12C-30-12-48-20-50-50Z', main) +
    path('M-14-30C-16-72 2-92 24-92C46-92 54-64 48-36C44-16 32-12 16-12C0-12-12-16-14-30Z', second) +
    line('M-10-54H50M-12-36H46', dark(second, 0.2), 3, 'opacity=".6"') +
    path(
      'M-12-162C-30-172-34-190-26-206C-18-192-4-186 6-178ZM50-174C58-184 62-196 58-210C74-200 78-180 68-162Z',
      third,
    ) +
    path(
      'M-28-126C-28-160-4-178 26-178C58-178 80-160 84-134C100-128 104-108 92-98C74-84 20-84-4-94C-20-100-28-110-28-126Z',
      main,
    ) +
    path('M20-102C40-112 76-114 98-108C98-102 96-100 92-98C76-86 40-86 20-92Z', second) +
    circle(84, -122, 3, dark(main, 0.5)) +
    circle(70, -124, 3, dark(main, 0.5)) +
    eyes(34, -140, 46, 12, mood) +
    (mood === 'angry'
      ? path('M44-104L49-92L54-105ZM70-106L75-93L80-107Z', '#fff')
      : line('M40-102Q64-94 90-106', dark(main, 0.5), 3)) +
    path('M-24-150L-44-152L-30-136L-48-126L-28-120Z', second) +
    group('limb', path('M28-84C46-86 62-78 70-62L60-52C50-62 40-66 28-66Z', dark(main, 0.12))),
})

export const crab = ({ main, second, third, mood }: Ink): Body => {
  // One claw with its joint at 0 0 serves both sides. The left one is flipped by a negative x
  // scale, and the right one is larger, 1.3 against 1.15. Each is placed 2 beyond the end of its
  // arm, whose thick line covers the gap.
  const claw = path('M0 0C14-14 18-34 10-52C-14-58-30-40-26-16L-10-26L-6-6Z', second)
  // Multiplying `x` makes a leg lean outwards on either side: 46 goes through 69 to a foot at
  // about 74.5, and -58 through -87 to about -94.
  const legs = (x: number) => line(`M${x}-26L${x * 1.5}-18L${x * 1.62} 0`, dark(main, 0.3), 9)
  // The claws use the slots `limb` and `tail`, so they move separately. Each leg group mixes an
  // inner leg of one side with an outer leg of the other, 46 with -58 and 60 with -44, so
  // neighbouring legs step in turn. The whites stay outside the `eyes` group, and the pupils sit 2
  // to the right of their centres. `top` is on the shell between the stalks, not above the eyes.
  return {
    actions: walker(0.8),
    pivots: { limb: '62px -50px', tail: '-62px -50px', near: '0 -30px', far: '0 -30px' },
    top: [4, -92],
    picture:
      group('far', legs(46), legs(-58)) +
      group('near', legs(60), legs(-44)) +
      group(
        'tail',
        line('M-54-44L-78-58', dark(main, 0.2), 14),
        `<g transform="translate(-80 -58) scale(-1.15 1.15)">${claw}</g>`,
      ) +
      line('M-12-84V-108M30-84V-108', main, 9) +
      path('M-74-44C-70-82-36-94 2-94C42-94 76-82 78-44C70-16 42-10 2-10C-38-10-66-16-74-44Z', main) +
      path('M-74-44C-40-30 44-30 78-44C70-16 42-10 2-10C-38-10-66-16-74-44Z', third) +
      circle(-38, -68, 8, second) +
      circle(-16, -80, 5, second) +
      circle(52, -70, 7, second) +
      circle(-12, -112, 14, '#fff') +
      circle(30, -112, 14, '#fff') +
      eyes(11, -112, 42, 9, mood) +
      mouth(10, -60, 26, mood) +
      group(
        'limb',
        line('M58-44L84-60', dark(main, 0.1), 14),
        `<g transform="translate(86 -60) scale(1.3)">${claw}</g>`,
      ),
  }
}

/**
 * It passes its own folded wing to `pair` instead of `batWing`. That wing starts 46 to the left of
 * the shared point, so it shows at the side of the body, which is painted over its inner edge. The
 * beak is the same in both moods, so only the brows show anger. Beak and feet take the third
 * colour, while the second is used for the belly and the discs around the eyes.
 */
export const bird = ({ main, second, third, mood }: Ink): Body => ({
  actions: walker(0.9),
  pivots: { near: '-12px -16px', far: '18px -16px' },
  top: [6, -152],
  picture:
    group('far', line('M18-18V-3M18-3L30 0M18-3L8 0', third, 6)) +
    group('near', line('M-12-18V-3M-12-3L0 0M-12-3L-22 0', third, 6)) +
    pair(2, -92, path('M-46-2C-84 4-92 40-76 68C-60 60-48 48-40 36Z', dark(main, 0.25))) +
    path('M-44-130L-56-172L-14-150ZM52-130L66-172L24-150Z', dark(main, 0.15)) +
    path('M-58-76C-58-126-36-154 4-154C44-154 66-126 64-76C62-34 42-12 4-12C-36-12-56-34-58-76Z', main) +
    path('M-30-50C-30-84-6-92 10-92C28-92 46-84 46-50C46-26 30-12 8-12C-14-12-30-26-30-50Z', second) +
    line('M-12-58L-4-50L4-58L12-50L20-58L28-50M-8-38L0-30L8-38L16-30L24-38', dark(second, 0.22), 3) +
    circle(-10, -112, 24, second) +
    circle(36, -112, 24, second) +
    eyes(15, -112, 42, 13, mood) +
    path('M4-104H26L15-84Z', third),
})
