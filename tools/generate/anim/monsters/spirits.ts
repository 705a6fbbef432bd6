/*
 * Draws the bat, ghost, plant, mushroom and imp, each as one function from colours and mood to a
 * `Body`. Shapes are painted in the order they are joined, so wings, tails and the roots of ears
 * come before the body that covers them. Groups named `tail`, `limb`, `near` and `far` are what
 * actions can move, and a pivot of the same name sets the point they turn about. The names are
 * only slots for movement: the plant uses `tail` and `limb` for its leaves.
 */
import { dark, light } from '../colours'
import { flier, walker } from '../creature'
import { circle, group, line, oval, path } from '../shapes'
import { type Body, batWing, cheeks, eyes, fangs, type Ink, mouth, pair } from './features'

/**
 * The fangs show in both moods, so only the brows tell an angry bat from a calm one. The ears are
 * painted before the round body, which hides their lower ends. `top` lies 8 below the circle's
 * highest point, -116 - 50 = -166, so that a hat overlaps the head.
 */
export const bat = ({ main, second, mood }: Ink): Body => ({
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
})

/**
 * The ragged hem is the `tail`. It reaches up to -96 behind the body and turns about -60, where
 * the body still covers it, so no gap opens as it swings. Of the two arms only the right one is a
 * `limb`; the left one is part of the still shapes. An angry ghost has fangs, a calm one a round
 * open mouth.
 */
export const ghost = ({ main, second, mood }: Ink): Body => ({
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
})

export const plant = ({ main, second, third, mood }: Ink): Body => {
  // Nine petals at steps of 40 degrees close the circle. Colours alternate, but as nine is odd,
  // the first and last petals are neighbours and both dark. A petal is 74 long and the disc
  // painted over it has a radius of 44, so 30 of it shows. The disc must keep the same centre, 8
  // -118.
  const petals = Array.from({ length: 9 }, (_, i) =>
    path(
      'M0 0C-22-22-20-62 0-74C20-62 22-22 0 0Z',
      i % 2 ? second : dark(second, 0.12),
      `transform="translate(8 -118) rotate(${i * 40})"`,
    ),
  )
  // The leaves turn about points near their roots at the stem. The mound of earth comes after them
  // and covers the foot of the stem. `top` is 6 below the tip of the upright petal, which is at
  // -118 - 74 = -192.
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
}

/**
 * The feet come first, then the stem over their upper edges, then the cap over the top of the
 * stem. The face is on the stem, so it has to stay below the cap's lower edge, about -64 in the
 * middle. The last two numbers in each `rotate` repeat the centre of that oval, so that it turns
 * in place; move them together with the oval.
 */
export const mushroom = ({ main, second, third, mood }: Ink): Body => ({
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
})

/**
 * Arm, staff and prongs share the `limb` group and so swing as one about the shoulder. The group
 * comes last to pass in front of the body. Horns and ears are painted before the head, which hides
 * their roots. `top` is exactly the head's upper edge: -120 - 48 = -168. As with the bat, the
 * fangs don't depend on the mood.
 */
export const imp = ({ main, second, third, mood }: Ink): Body => ({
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
})
