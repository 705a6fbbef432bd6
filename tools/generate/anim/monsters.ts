/*
 * Draws monsters of several kinds, each with its own movement, and puts an optional hat on their
 * heads. `monster` passes colours and mood to the chosen function in `kinds`, which returns a
 * `Body`: picture, pivots, actions and the point where a hat sits. Small helpers for eyes, cheeks,
 * mouths and wings are shared between the kinds. Group names such as `near`, `far`, `tail` and
 * `limb` link a picture to its pivots, so they must match within a kind.
 */
import { dark, light } from './colours'
import { flier, walker } from './creature'
import type { Actions, Drawn } from './motion'
import { circle, group, line, mirrored, oval, path } from './shapes'

export interface Monster {
  /**
   * Derived from the table, so a new function in `kinds` becomes a valid kind without a change
   * here.
   */
  kind: keyof typeof kinds
  /** Its own colour, that of belly, spots or petals, that of horns, claws and stones. */
  colours: [main: string, second: string, third: string]
  /**
   * Calm if left out. An angry monster gets brows or another mouth, depending on its kind.
   */
  mood?: 'calm' | 'angry'
  /** What it wears on its head. */
  hat?: keyof typeof hats
  size?: number
}

/**
 * What a kind hands to `monster`. Coordinates have the ground at y 0 and up as negative, and they
 * are unscaled, since the size is applied later to picture and hat together.
 */
interface Body {
  actions: Actions
  pivots: Record<string, string>
  picture: string
  /** The middle of the top of its head. */
  top: [x: number, y: number]
}

type Ink = { main: string; second: string; third: string; mood: 'calm' | 'angry' }

/**
 * `x` and `y` are the middle between the eyes, `gap` is the distance between their centres and
 * `size` their vertical radius. With x 16, gap 44 and size 12 the eyes stand at -6 and 38 and are
 * 8.4 by 12 in radius.
 */
function eyes(x: number, y: number, gap: number, size: number, mood: Ink['mood'], colour = '#2c1b2e') {
  const one = (at: number) =>
    oval(at, y, size * 0.7, size, colour) + circle(at + size * 0.24, y - size * 0.4, size * 0.28, '#fff')
  const [left, right] = [x - gap / 2, x + gap / 2]
  // A positive slope lowers the right end. The left brow gets a positive and the right one a
  // negative slope, so both inner ends go down and form a frown. For size 12 the slope is 4.2, so
  // a brow's ends differ by 8.4 in height.
  const brow = (at: number, slope: number) =>
    line(
      `M${at - size} ${y - size * 1.25 - slope}L${at + size} ${y - size * 1.25 + slope}`,
      colour,
      size * 0.36,
    )
  const brows = mood === 'angry' ? brow(left, size * 0.35) + brow(right, -size * 0.35) : ''
  // The brows stay outside the group, so a movement of `eyes` leaves them in place.
  return group('eyes', one(left), one(right)) + brows
}

/**
 * `gap` is the distance between the centres, as in `eyes`: x 16 with gap 76 gives cheeks at -22
 * and 54.
 */
const cheeks = (x: number, y: number, gap: number) =>
  [-1, 1].map(side => oval(x + (side * gap) / 2, y, 8, 4.5, '#ff7d7d', 'opacity=".5"')).join('')

/**
 * The curve dips half as far as its control point: a width of 22 puts that point 9.9 below the
 * corners, and the mouth sinks by about 5.
 */
const smile = (x: number, y: number, width: number, colour = '#3b2030') =>
  line(`M${x - width / 2} ${y}Q${x} ${y + width * 0.45} ${x + width / 2} ${y}`, colour, 3)

/** An open mouth with two small teeth. */
const fangs = (x: number, y: number, width: number) =>
  path(
    `M${x - width / 2} ${y}H${x + width / 2}Q${x + width * 0.4} ${y + width * 0.62} ${x} ${y + width * 0.62}T${x - width / 2} ${y}Z`,
    '#5e1c30',
  ) +
  path(
    `M${x - width * 0.36} ${y}h${width * 0.2}l${-width * 0.1} ${width * 0.26}ZM${x + width * 0.16} ${y}h${width * 0.2}l${-width * 0.1} ${width * 0.26}Z`,
    '#fff',
  )

/**
 * Kinds that should show teeth in any mood call `fangs` directly instead.
 */
const mouth = (x: number, y: number, width: number, mood: Ink['mood']) =>
  mood === 'angry' ? fangs(x, y, width) : smile(x, y, width)

/**
 * A left wing with its root at (0, 0), which `pair` needs to place and mirror it. All lengths are
 * multiples of `size`, and the tip is 1.2 times as far out: size 92 reaches 110.4 to the side.
 */
const batWing = (colour: string, size: number) =>
  path(
    `M0 0C${-0.3 * size} ${-0.7 * size} ${-0.8 * size} ${-0.8 * size} ${-1.2 * size} ${-0.7 * size}C${-1.1 * size} ${-0.5 * size} ${-1.15 * size} ${-0.3 * size} ${-1.2 * size} ${-0.12 * size}Q${-0.95 * size} ${-0.22 * size} ${-0.82 * size} ${0.08 * size}Q${-0.62 * size} ${-0.1 * size} ${-0.44 * size} ${0.16 * size}Q${-0.26 * size} ${0.02 * size} 0 ${0.2 * size}Z`,
    colour,
  ) +
  line(
    `M0 0Q${-0.5 * size} ${-0.5 * size} ${-1.16 * size} ${-0.66 * size}M${-0.3 * size} ${-0.3 * size}L${-0.8 * size} ${0.02 * size}`,
    dark(colour, 0.3),
    size * 0.04,
  )

/** Both wings on one point of the back. */
const pair = (x: number, y: number, wing: string) =>
  `<g transform="translate(${x} ${y})">${group('wingL', wing)}${group('wingR', mirrored(wing))}</g>`

/**
 * The keys serve as the type of `kind` and as the runtime test in `isMonster`. Within a picture
 * the order of the parts is their depth: what is added later covers what came before. Wings and
 * far legs therefore come early, and a `limb` that reaches in front of the body comes last.
 */
const kinds = {
  // Has no groups of its own apart from the eyes, hence no pivots. The hat's point is 16 below the
  // tip at -128, so a hat slips over the tip instead of balancing on it.
  slime: ({ main, second, mood }: Ink): Body => ({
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
  }),

  // Each leg group holds a front and a hind leg, and turns around one point between them at the
  // height of the hips. The third colour appears only in the fangs of an angry beast.
  beast: ({ main, second, third, mood }: Ink): Body => {
    // The top at -40 is hidden by the body, whose lower edge is at about -24. This overlap keeps
    // the hips closed while the legs swing.
    const leg = (x: number, colour: string) =>
      path(`M${x - 11}-40H${x + 11}V-4Q${x + 13} 0 ${x + 8} 0H${x - 11}Z`, colour)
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
  },

  // Its lowest point, the feet, is at y -52, so it hangs above the ground. The teeth are there in
  // both moods, and anger adds only the brows.
  bat: ({ main, second, mood }: Ink): Body => ({
    actions: flier(0.8),
    pivots: {},
    top: [6, -158],
    picture:
      pair(0, -104, batWing(dark(main, 0.22), 92)) +
      path('M-34-140L-40-186L-4-160ZM44-142L56-184L14-160Z', main) +
      path('M-28-146L-33-172L-10-156ZM40-148L48-172L20-158Z', second) +
      circle(4, -116, 50, main) +
      path('M-28-92C-16-72 28-72 38-94C34-76 20-67 4-67C-12-67-24-78-28-92Z', second) +
      path('M-12-70L-16-54L-4-62L0-52L6-66ZM14-68L16-52L24-61L32-56L26-72Z', dark(main, 0.35)) +
      eyes(16, -122, 40, 13, mood) +
      cheeks(16, -104, 70) +
      fangs(16, -102, 22),
  }),

  // The eyes are stones in the third colour, not the shared helper, so anger changes nothing but
  // the mouth. Only the right arm is a `limb`; the left one is plain shapes and moves with the
  // body. The limb's pivot lies inside the top of the upper arm, at the shoulder.
  golem: ({ main, second, third, mood }: Ink): Body => ({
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
      group('eyes', path('M-6-164L10-158L8-150L-4-152ZM36-164L22-158L24-150L34-152Z', third)) +
      (mood === 'angry'
        ? path('M2-142H30L26-134H6Z', dark(main, 0.5))
        : line('M8-140H24', dark(main, 0.5), 4)) +
      group(
        'limb',
        path('M50-134L84-122L98-74L86-48L62-56L58-88Z', dark(main, 0.22)),
        path('M62-58L92-66L106-36L88-20L60-32Z', dark(main, 0.08)),
      ),
  }),

  // Wings, tail and legs are painted before the trunk, which covers their roots, and the horns
  // before the head for the same reason. The wings take their colour from the belly rather than
  // from the scales.
  dragon: ({ main, second, third, mood }: Ink): Body => ({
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
  }),

  // The wavy hem is the `tail`. It begins at y -96, well above the body's lower edge, so it can
  // sway without opening a gap. A calm ghost has a round open mouth in place of a smile.
  ghost: ({ main, second, mood }: Ink): Body => ({
    actions: flier(1.1),
    pivots: { limb: '40px -92px', tail: '0 -60px' },
    top: [6, -166],
    picture:
      group(
        'tail',
        path('M-54-96L-60-28Q-46-42-34-24Q-20-44-4-20Q10-44 24-24Q36-42 54-30L58-96Z', dark(main, 0.1)),
      ) +
      path('M-58-64C-66-130-40-168 4-168C48-168 66-130 58-64C40-40-40-40-58-64Z', main) +
      path('M30-162C60-150 66-112 58-64C52-56 42-52 30-48C44-90 46-130 30-162Z', dark(main, 0.08)) +
      path('M-54-104C-74-100-84-84-80-72C-70-70-58-78-50-88Z', main) +
      eyes(14, -118, 44, 14, mood) +
      cheeks(14, -98, 74) +
      (mood === 'angry' ? fangs(14, -96, 24) : oval(14, -94, 6, 8, '#5a3c66')) +
      circle(-28, -142, 7, light(main, 0.7)) +
      group('limb', path('M48-104C72-102 86-86 82-72C70-70 56-78 46-88Z', main)) +
      path('M-16-60L-8-52L2-60L-8-70Z', second),
  }),

  // Its two leaves are called `tail` and `limb`, so movements meant for those parts apply to them.
  // Both pivots are close to the foot of the stem, where the leaves grow.
  plant: ({ main, second, third, mood }: Ink): Body => {
    // Nine petals in steps of 40 degrees fill the circle. As nine is odd, the first and the last,
    // at 0 and 320 degrees, are neighbours in the same darker shade. They are 74 long and the disc
    // painted over them has a radius of 44, so 30 remain visible.
    const petals = Array.from({ length: 9 }, (_, i) =>
      path(
        'M0 0C-22-22-20-62 0-74C20-62 22-22 0 0Z',
        i % 2 ? second : dark(second, 0.12),
        `transform="translate(8 -118) rotate(${i * 40})"`,
      ),
    )
    return {
      actions: walker(),
      pivots: { limb: '6px -28px', tail: '-4px -28px' },
      top: [8, -186],
      picture:
        path('M-8 0C-16-30 0-50 0-84L16-84C18-50 4-30 10 0Z', dark(main, 0.1)) +
        group(
          'tail',
          path('M-4-24C-30-66-74-62-90-40C-74-12-34-8-4-24Z', main),
          line('M-8-26C-34-44-60-46-84-40', dark(main, 0.25), 3),
        ) +
        group(
          'limb',
          path('M6-24C30-70 78-66 94-42C76-12 36-8 6-24Z', main),
          line('M10-26C36-46 64-48 88-42', dark(main, 0.25), 3),
        ) +
        path('M-40 0C-36-16-18-22 2-20C24-22 40-14 44 0Z', '#7a5236') +
        petals.join('') +
        circle(8, -118, 44, third) +
        path('M34-154A44 44 0 018-74A52 52 0 0034-154Z', dark(third, 0.12)) +
        eyes(16, -126, 36, 11, mood) +
        cheeks(16, -110, 64) +
        mouth(16, -108, 26, mood),
    }
  },

  // The face is on the stem, so its parts have to stay below the cap's underside. The hat's point
  // belongs to the cap instead. The feet turn around their upper edge at y -14.
  mushroom: ({ main, second, third, mood }: Ink): Body => ({
    actions: walker(0.95),
    pivots: { near: '-18px -14px', far: '18px -14px' },
    top: [2, -158],
    picture:
      group('far', oval(22, -6, 16, 8, dark(third, 0.35))) +
      group('near', oval(-16, -6, 16, 8, dark(third, 0.25))) +
      path('M-38-78C-50-40-48-8 0-8C50-8 52-40 40-78Z', third) +
      path('M14-76H40C52-40 50-8 6-8C30-24 30-54 14-76Z', dark(third, 0.1)) +
      path('M-88-76C-92-124-50-162 2-162C54-162 94-124 88-76C60-60-60-60-88-76Z', main) +
      path('M-88-76C-60-90 60-90 88-76C60-60-60-60-88-76Z', dark(main, 0.25)) +
      oval(-40, -120, 17, 13, second, 'transform="rotate(-30 -40 -120)"') +
      oval(14, -140, 18, 11, second) +
      oval(58, -106, 13, 16, second, 'transform="rotate(-20 58 -106)"') +
      circle(-68, -92, 7, second) +
      circle(14, -104, 9, second) +
      eyes(10, -48, 36, 10, mood) +
      cheeks(10, -34, 62) +
      mouth(10, -32, 18, mood),
  }),

  // Uses `pair` with a wing of its own that begins 46 away from the origin, so the two wings lie
  // along the flanks, from x -44 and 48. The beak is the same in both moods.
  bird: ({ main, second, third, mood }: Ink): Body => ({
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
  }),

  // The left claw is the `tail` and the right one the `limb`, which lets them move separately. The
  // pupils are centred 2 to the right of the white eyeballs, at -10 and 32 against -12 and 30, so
  // the crab looks right.
  crab: ({ main, second, third, mood }: Ink): Body => {
    // Drawn once with the wrist at (0, 0) and placed twice: at 1.3 on the right, and flipped by
    // the negative scale at 1.15 on the left.
    const claw = path('M0 0C14-14 18-34 10-52C-14-58-30-40-26-16L-10-26L-6-6Z', second)
    // Knee and foot are multiples of `x`, so the sign alone decides the side. For 46 the leg goes
    // from 46 over 69 to about 74.5; for -44 it bends to the left.
    const legs = (x: number) => line(`M${x}-26L${x * 1.5}-18L${x * 1.62} 0`, dark(main, 0.3), 9)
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
  },

  // Arm, staff and flames share the `limb` group, since the staff would otherwise stay behind when
  // the arm swings. The fangs do not depend on the mood.
  imp: ({ main, second, third, mood }: Ink): Body => ({
    actions: flier(),
    pivots: { limb: '24px -76px', tail: '-16px -42px' },
    top: [8, -168],
    picture:
      pair(-4, -80, batWing(second, 62)) +
      group(
        'tail',
        line('M-10-42C-44-30-62-48-58-72', dark(main, 0.15), 7),
        path('M-58-92L-44-70L-72-70Z', second),
      ) +
      path('M-18-36L-22-14H-4L0-34ZM10-34L12-14H30L24-38Z', dark(main, 0.25)) +
      path('M-28-84C-34-48-20-30 4-30C28-30 38-50 32-84Z', main) +
      oval(6, -52, 16, 17, light(main, 0.35)) +
      path(
        'M-34-146C-58-152-62-176-52-192C-46-176-30-170-16-164ZM44-148C66-154 70-178 60-194C54-178 40-172 28-164Z',
        third,
      ) +
      path(
        'M-50-112C-76-112-84-130-84-142C-70-140-56-138-46-130ZM60-112C84-112 94-130 94-142C80-140 66-138 56-130Z',
        main,
      ) +
      oval(6, -120, 54, 48, main) +
      eyes(16, -122, 44, 12, mood) +
      cheeks(16, -104, 76) +
      fangs(16, -102, 24) +
      group(
        'limb',
        line('M26-74L54-62', dark(main, 0.1), 12),
        line('M46-18L78-128', '#6b4423', 6),
        path('M64-122L58-158L70-140L80-166L84-136L100-150L90-114Z', third),
      ),
  }),
}

/**
 * Drawn around (0, 0), which `monster` moves to the head's top. Parts with a positive y reach down
 * over the head: the crown's rim ends up to 14 below that point. The colours are fixed, as no hat
 * receives the monster's own.
 */
const hats = {
  none: () => '',
  crown: () =>
    path('M-34 6L-42-30L-20-14L0-38L20-14L42-30L34 6Q0-4-34 6Z', '#ffd35c') +
    path('M-34 6Q0-4 34 6L33 14Q0 4-33 14Z', '#c98a2f') +
    circle(0, -14, 6, '#e0455b') +
    circle(-42, -31, 4, '#7fe0ff') +
    circle(42, -31, 4, '#7fe0ff'),
  horns: () =>
    path('M-26 8C-62 0-70-32-56-56C-50-34-32-26-12-10ZM26 8C62 0 70-32 56-56C50-34 32-26 12-10Z', '#efe3c8') +
    path(
      'M-56-56C-54-44-48-38-42-34L-52-28C-60-36-62-46-56-56ZM56-56C54-44 48-38 42-34L52-28C60-36 62-46 56-56Z',
      '#b39b74',
    ),
  leaf: () =>
    path(
      'M0 8C-4-8-2-18 6-30C30-40 48-28 52-12C36-2 18-4 8-14L6 8ZM0 8C-10-6-26-12-40-6C-34 10-16 16 0 8Z',
      '#6fc15a',
    ),
  spikes: () => path('M-44 16L-50-16L-24 2L-18-34L0-4L18-34L24 2L50-16L44 16Z', '#8ef0e4'),
}

export function monster({
  kind,
  colours: [main, second, third],
  mood = 'calm',
  hat = 'none',
  size = 1,
}: Monster): Drawn {
  const { actions, pivots, picture, top } = kinds[kind]({ main, second, third, mood })
  // The hat goes into the `body` group after the picture, so it lies on top and follows the body's
  // movement. Without a hat an empty group remains.
  const worn = `<g transform="translate(${top[0]} ${top[1]})">${hats[hat]()}</g>`
  // A kind could replace the pivot of the eyes, as its own entries are spread last. The scale is
  // applied around (0, 0) on the ground, so feet at y 0 stay there at any size, while a top at
  // -112 moves to -168 for size 1.5.
  return {
    actions,
    pivots: { eyes: 'center', ...pivots },
    picture: `<g transform="scale(${size})">${group('all', group('body', picture, worn))}</g>`,
  }
}

/**
 * Tells monsters from other figures by the table's keys. A new kind must therefore not take a name
 * used elsewhere, such as `hero` or `fairy`.
 */
export const isMonster = (unit: { kind: string }): unit is Monster => unit.kind in kinds
