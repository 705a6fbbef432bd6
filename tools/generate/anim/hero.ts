/*
 * Draws a hero from a few colours and named choices of hair, hat, outfit and expression. `hero`
 * looks each choice up in a table of paths, ready strings or drawing functions, and joins the
 * results from back to front, since later SVG shapes cover earlier ones. Hands, pivots and actions
 * come from the shared rig, so the class names in the picture have to stay in step with it. The
 * tables share one coordinate system in which the ground is y 0 and up is negative.
 */
import { dark, light } from './colours'
import type { Drawn } from './motion'
import { hand, heroActions, pivots, shieldHand } from './rig'
import { circle, line, oval, path } from './shapes'

export interface Hero {
  kind: 'hero'
  colours: [tunic: string, trim: string, hair: string]
  /**
   * From here on each field may be left out. `hero` falls back to a light skin, short hair, no
   * hat, the plain tunic and a turquoise gem, and `face` to the smile.
   */
  skin?: string
  hair?: keyof typeof hairs
  hat?: keyof typeof hats
  outfit?: keyof typeof outfits
  expression?: keyof typeof mouths
  gem?: string
}

/** Hair behind the head, and hair that falls over the forehead. */
const hairs = {
  short: {
    back: '',
    front:
      'M-61-160C-66-212-34-232 0-232C34-232 66-212 61-160C56-178 44-190 26-197Q-8-186-42-195C-54-184-58-174-61-160Z',
  },
  long: {
    back: 'M-62-170C-72-120-66-92-58-78Q-30-92 0-90Q30-92 58-78C66-92 72-120 62-170Z',
    front:
      'M-62-140C-68-212-34-232 0-232C34-232 68-212 62-140C54-160 50-178 30-198Q6-178-40-184C-52-172-56-158-62-140Z',
  },
  spiky: {
    back: '',
    front:
      'M-61-158L-74-182L-60-186L-70-214L-46-210L-44-238L-20-224L0-246L16-226L42-238L44-212L68-212L60-188L74-178L61-158C58-172 50-182 42-190L26-178L16-194L-2-176L-14-194L-34-178L-44-190C-54-180-58-172-61-158Z',
  },
  bob: {
    back: 'M-64-170C-76-132-70-116-60-104L-30-104L30-104L60-104C70-116 76-132 64-170Z',
    front:
      'M-63-132C-72-212-34-232 0-232C34-232 72-212 63-132C56-146 54-170 48-184Q0-196-48-184C-54-170-56-146-63-132Z',
  },
  tails: {
    back: 'M-52-186C-96-206-104-158-92-110C-84-128-74-140-56-150ZM52-186C96-206 104-158 92-110C84-128 74-140 56-150Z',
    front: 'M-61-158C-66-212-34-232 0-232C34-232 66-212 61-158C54-178 40-190 4-198C-30-190-54-178-61-158Z',
  },
  curls: {
    back: '',
    front:
      'M-60-152A16 16 0 01-66-180A18 18 0 01-56-208A20 20 0 01-28-226A22 22 0 018-232A20 20 0 0140-220A20 20 0 0162-196A18 18 0 0166-170A15 15 0 0160-152C58-166 52-176 42-184A14 14 0 0120-188A14 14 0 01-4-190A14 14 0 01-26-188A14 14 0 01-44-182C-54-174-58-164-60-152Z',
  },
}

type Ink = { trim: string; gem: string; tunic: string; hair: string }

/**
 * Hats are painted last, over face and front hair, and the hair is not cut away beneath them. A
 * new hat therefore has to cover whatever should not show. `none` returns an empty string, so the
 * lookup needs no special case.
 */
const hats = {
  none: () => '',
  // A quadratic curve reaches only halfway to its control point: the upper edge runs from -207
  // towards -237 and peaks at -222, the lower one at -205. Keep this in mind when placing the gem.
  band: ({ trim, gem }: Ink) =>
    path('M-55-207Q0-237 55-207L51-192Q0-218-51-192Z', trim) +
    circle(3, -218, 9, gem) +
    circle(0, -221, 3, light(gem, 0.6)),
  crown: ({ trim, gem }: Ink) =>
    path('M-44-212L-52-252L-26-234L0-262L26-234L52-252L44-212Q0-226-44-212Z', trim) +
    path('M-44-212Q0-226 44-212L42-202Q0-216-42-202Z', dark(trim, 0.2)) +
    circle(0, -234, 7, gem) +
    circle(-52, -253, 4, gem) +
    circle(52, -253, 4, gem),
  hood: ({ tunic, trim }: Ink) =>
    path(
      'M-66-128C-80-216-36-246 8-256C24-244 76-226 66-128C60-150 58-196 0-200C-58-196-60-150-66-128Z',
      tunic,
    ) + line('M-64-134C-62-166-54-196 0-200C54-196 62-166 64-134', trim, 6),
  // The second path repeats the right half of the shell in a darker grey. Both need the same
  // outline, or a light edge would show.
  helmet: ({ trim, gem }: Ink) =>
    path(
      'M-65-160C-70-218-36-240 0-240C36-240 70-218 65-160L54-150L50-178Q0-202-50-178L-54-150Z',
      '#c3cbdc',
    ) +
    path('M0-240C36-240 70-218 65-160L54-150L50-178Q30-188 0-190Z', '#a4aec4') +
    path('M-50-178Q0-202 50-178L52-190Q0-214-52-190Z', trim) +
    path('M-4-232C-10-270 30-276 56-250C36-256 20-248 8-230Z', gem),
  wizard: ({ tunic, trim }: Ink) =>
    path('M-46-206C-30-236-22-270 18-288C40-294 46-278 36-270C26-262 36-230 48-204Z', tunic) +
    path('M-84-190Q0-240 84-190Q0-214-84-190Z', dark(tunic, 0.15)) +
    path('M-48-207Q0-228 48-207L45-218Q0-238-42-217Z', trim),
  horns: ({ trim, gem }: Ink) =>
    path(
      'M-50-206C-78-216-84-244-70-264C-66-244-52-234-34-224ZM50-206C78-216 84-244 70-264C66-244 52-234 34-224Z',
      '#efe3c8',
    ) +
    path('M-55-205Q0-235 55-205L51-190Q0-216-51-190Z', trim) +
    circle(3, -217, 8, gem),
  // Leaves rise towards the middle: x 52 gives y -212, x 22 gives -212 - 30 * 0.42 = -224.6. The
  // rotation repeats the same centre, as otherwise a leaf would swing away from its place instead
  // of tilting.
  laurel: ({ trim, gem }: Ink) =>
    [-52, -38, -22, 22, 38, 52]
      .map(x =>
        oval(
          x,
          -212 - (52 - Math.abs(x)) * 0.42,
          13,
          6,
          trim,
          `transform="rotate(${x > 0 ? 40 : -40} ${x} ${-212 - (52 - Math.abs(x)) * 0.42})"`,
        ),
      )
      .join('') + circle(0, -226, 7, gem),
  ears: ({ hair, gem }: Ink) =>
    path('M-56-196L-62-250L-18-226ZM56-196L62-250L18-226Z', hair) +
    path('M-50-208L-54-236L-30-222ZM50-208L54-236L30-222Z', gem),
  straw: ({ trim, gem }: Ink) =>
    oval(0, -206, 88, 17, dark(trim, 0.1)) +
    path('M-50-206C-50-250-30-262 0-262C30-262 50-250 50-206Q0-194-50-206Z', trim) +
    path('M-50-206Q0-194 50-206L50-220Q0-208-50-220Z', gem),
  mask: ({ tunic, gem }: Ink) =>
    path('M-58-146Q4-130 58-146C56-118 30-103 0-103C-30-103-56-118-58-146Z', dark(tunic, 0.1)) +
    path('M-58-200C-54-232-30-244 0-244C30-244 54-232 58-200Q0-218-58-200Z', tunic) +
    path('M-60-198Q0-218 60-198L58-186Q0-206-58-186Z', gem),
  /** A top hat, together with a moustache. */
  top: ({ tunic, trim, hair }: Ink) =>
    oval(0, -208, 70, 13, dark(tunic, 0.25)) +
    path('M-42-208L-46-276Q0-290 46-276L42-208Q0-196-42-208Z', dark(tunic, 0.1)) +
    path('M-42-210L-43-232Q0-220 43-232L42-210Q0-198-42-210Z', trim) +
    path(
      'M4-141Q-14-150-24-138Q-32-132-36-138Q-30-122-14-126Q-2-128 4-134Q10-128 22-126Q38-122 44-138Q40-132 32-138Q22-150 4-141Z',
      hair,
    ),
  // Each petal is centred 11 above the point (40, -214) and turned around it in steps of 72
  // degrees, which closes the circle after five.
  flower: ({ gem, trim }: Ink) =>
    [0, 72, 144, 216, 288]
      .map(turn => oval(40, -225, 7, 10, gem, `transform="rotate(${turn} 40 -214)"`))
      .join('') + circle(40, -214, 6, trim),
}

/**
 * Painted over the tunic but under belt and collar, which `hero` adds afterwards. All are called
 * with tunic and trim in this order, so an entry that needs only the trim still has to accept the
 * first argument.
 */
const outfits = {
  tunic: (tunic: string) => path('M-9-98H9L13-22Q0-18-13-22Z', light(tunic, 0.18)),
  armour: (_: string, trim: string) =>
    path('M-40-98Q0-110 40-98L44-62Q0-34-44-62Z', '#c3cbdc') +
    path('M0-104Q24-104 40-98L44-62Q22-48 0-48Z', '#a4aec4') +
    path('M0-92L12-76L0-60L-12-76Z', trim),
  robe: (tunic: string, trim: string) =>
    path('M-14-100L0-78L14-100Z', light(tunic, 0.75)) +
    path('M-4-80H4L6-24H-6Z', trim) +
    path('M-49-62Q0-46 49-62L50-52Q0-36-50-52Z', dark(tunic, 0.35)),
  scarf: (tunic: string, trim: string) =>
    path('M-49-60Q0-44 49-60L50-50Q0-34-50-50Z', dark(tunic, 0.4)) +
    path('M-8-52H8V-36H-8Z', trim) +
    path('M-30-104L-6-102L-16-62L-32-66Z', trim),
}

/**
 * Finished strings rather than functions, as no mouth depends on the hero's colours. `brave` also
 * brings eyebrows whose inner ends are 4 lower than the outer ones.
 */
const mouths = {
  smile: line('M-4-134Q4-127 12-134', '#8d4a3d', 2.6),
  grin: path('M-6-136Q4-138 14-136Q12-124 4-124Q-4-124-6-136Z', '#8d3b3b'),
  calm: line('M-2-132H10', '#8d4a3d', 2.6),
  brave:
    line('M-4-131Q6-135 13-133', '#8d4a3d', 2.6) + line('M-26-175L-10-171M18-171L34-175', '#5b3325', 3.4),
}

function face(expression: keyof typeof mouths = 'smile') {
  // The eyes are centred on x 4 while the head is centred on 0, which turns the face to the right.
  const eyes = [-17, 25]
    .map(x => oval(x, -154, 7.4, 11, '#38231c') + circle(x + 2.6, -158.5, 2.9, '#fff'))
    .join('')
  return `${oval(-31, -138, 9, 5, '#f08b7a', 'opacity=".6"')}${oval(38, -138, 9, 5, '#f08b7a', 'opacity=".6"')}<g class="eyes">${eyes}</g>${mouths[expression]}`
}

/**
 * Draws sleeve, cuff and hand from the shoulder at `x` to `target`. The target's y has to be
 * negative, since the path text writes its own minus sign: y -60 gives a sleeve that ends at -69
 * and a cuff at -70, just above the hand. The control point is straight above the hand, so the
 * sleeve leaves the shoulder sideways and then drops.
 */
function limb(x: number, target: { x: number; y: number }, sleeve: string, skin: string, trim: string) {
  const side = Math.sign(x)
  return (
    line(`M${x}-91Q${target.x}-88 ${target.x - side * 1}-${-target.y + 9}`, sleeve, 22, '') +
    line(`M${target.x - 12}-${-target.y + 10}H${target.x + 11}`, trim, 5, '') +
    circle(target.x, target.y, 11.5, skin)
  )
}

/** A child-sized hero in flat shapes, looking to the right. */
export function hero(look: Hero): Drawn {
  const [tunic, trim, hairColour] = look.colours
  const { skin = '#f6cda8', gem = '#45c4bd' } = look
  const { back, front } = hairs[look.hair ?? 'short']
  // The shaft begins at y -30, behind the tunic's hem, so a moving leg shows no gap. The sole
  // rests on y 0.
  const boot = (x: number) => path(`M${x - 12}-30H${x + 12}V-4Q${x + 15} 0 ${x + 9} 0H${x - 12}Z`, '#4b3227')
  const body =
    path('M-42-102Q0-116 42-102L54-30Q0-8-54-30Z', tunic) +
    path('M10-110Q30-108 42-102L54-30Q36-22 18-20Z', dark(tunic, 0.14)) +
    outfits[look.outfit ?? 'tunic'](tunic, trim) +
    path('M-53-40Q0-18 53-40L55-26Q0-4-55-26Z', trim) +
    path('M-43-101Q-32-114-16-114H16Q32-114 43-101L38-89Q0-101-38-89Z', trim)
  // The hair oval is 3 wider than the skin on both sides and reaches 10 higher, which leaves a rim
  // of hair even where the front locks end.
  const head =
    oval(0, -166, 61.5, 64, hairColour) +
    oval(0, -162, 58.5, 58, skin) +
    face(look.expression) +
    path(front, hairColour) +
    hats[look.hat ?? 'none']({ trim, gem, tunic, hair: hairColour })
  // The class `head` may occur twice: long hair has to lie behind the body, yet move with the
  // face. For hair without a back part, `back &&` yields the empty string and no group is written.
  // The guard arm is painted before the body and the other arm after it, which gives the figure
  // its depth.
  return {
    actions: heroActions,
    pivots,
    picture:
      `<g class="all"><g class="far">${boot(20)}</g><g class="near">${boot(-20)}</g><g class="torso">` +
      `${back && `<g class="head">${path(back, dark(hairColour, 0.18))}</g>`}` +
      `<g class="guard">${limb(-38, shieldHand, dark(tunic, 0.1), skin, trim)}</g>${body}` +
      `<g class="arm">${limb(38, hand, dark(tunic, 0.24), skin, trim)}</g><g class="head">${head}</g></g></g>`,
  }
}
