/*
 * Draws the effects of a fight as SVG text with keyframes, in the two colours that the caller
 * passes. Each function returns its actions, which describe movement by part, and a picture whose
 * groups carry the same part names; a part renamed in one place only would stand still. Keyframe
 * keys are percentages of the length, and several in one key share a value. Shapes lie around the
 * origin, with negative y above it. Where a part must grow from an edge, `pivots` names that
 * point: the lightning bolt turns about y = -260, its upper end, and so shoots downwards.
 */
import { dark } from '../colours'
import type { Drawn, Keyframes } from '../motion'
import { circle, group, line, path } from '../shapes'
import { around, glow, type Ink, looped, once, star, swift } from './ink'

/** A blade's trail. */
export const slash = ({ main, bright }: Ink): Drawn => ({
  actions: once(420, {
    trail: {
      0: 'transform:rotate(-50deg) scale(.4);opacity:0',
      40: 'transform:rotate(0) scale(1);opacity:1',
      100: 'transform:rotate(24deg) scale(1.05);opacity:0',
    },
    sparks: {
      '0 25': 'transform:scale(.3);opacity:0',
      50: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.3);opacity:0',
    },
  }),
  picture:
    `<g transform="rotate(-20)">${group('trail', path('M-92 40C-60-60 50-96 96-36C40-66-34-34-92 40Z', main), path('M-80 30C-46-46 44-74 90-36C40-56-26-26-80 30Z', bright))}</g>` +
    group(
      'sparks',
      star(60, -40, 14, bright),
      star(20, -64, 9, main),
      star(-40, -20, 8, bright),
      star(78, 2, 8, main),
    ),
})

/** Somebody takes a blow. */
export const impact = ({ main, bright }: Ink): Drawn => ({
  actions: once(440, {
    flash: {
      0: 'transform:scale(.2) rotate(-20deg);opacity:1',
      40: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.15) rotate(10deg);opacity:0',
    },
    chips: {
      0: 'transform:translateY(-20px);opacity:1',
      100: 'transform:translateY(-88px) scale(.3);opacity:0',
    },
  }),
  picture:
    group(
      'flash',
      path(
        'M0-84L16-34L60-60L38-14L86 0L38 16L58 60L16 36L0 84L-16 36L-60 60L-38 14L-86 0L-38-16L-58-60L-16-34Z',
        main,
      ),
      path(
        'M0-50L10-20L36-36L22-8L52 0L22 10L34 36L10 22L0 50L-10 22L-36 36L-22 8L-52 0L-22-10L-34-36L-10-20Z',
        bright,
      ),
      circle(0, 0, 15, '#fff'),
    ) + around(7, 'chips', path('M-4-6L5-4L2 7L-5 4Z', bright), 12),
})

/** A stroke of lightning that ends at the origin. */
export const lightning = ({ main, bright }: Ink): Drawn => ({
  actions: once(620, {
    bolt: {
      0: 'transform:scaleY(.1);opacity:0',
      '12 30 48': 'transform:scaleY(1);opacity:1',
      '22 40': 'opacity:.25',
      100: 'transform:scaleY(1);opacity:0',
    },
    core: {
      '0 10': 'transform:scale(.2);opacity:0',
      30: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.2);opacity:0',
    },
  }),
  pivots: { bolt: '0 -260px' },
  picture:
    group('core', glow('core', main, 90, 1)) +
    group(
      'bolt',
      path('M-10-260H50L16-150H52L-6 6L8-104H-34Z', main),
      path('M8-250H36L6-142H36L0-30L18-114H-18Z', bright),
    ),
})

/** Stars circle above a head. */
export const dizzy = ({ main, bright }: Ink): Drawn => {
  // Gives one star's way around the head as nine keyframes, 12.5 percent and 45 degrees apart. The
  // ninth is a full turn after the first and equals it, so the loop has no jump. Whole numbers
  // come first when an object's keys are listed, so 12.5 comes after 100 there.
  const orbit = (start: number): Keyframes =>
    Object.fromEntries(
      Array.from({ length: 9 }, (_, i) => {
        // The sine sets both height and size, which makes the flat ellipse look deep. With `start`
        // 0, the third keyframe is at 90 degrees: y is 22 and the scale 1.05, as if near. At 270
        // degrees y is -22 and the scale 0.55, as if far away.
        const angle = ((start + i * 45) / 180) * Math.PI
        return [
          i * 12.5,
          `transform:translate(${Math.round(Math.cos(angle) * 74)}px,${Math.round(Math.sin(angle) * 22)}px) scale(${(0.8 + Math.sin(angle) * 0.25).toFixed(2)})`,
        ]
      }),
    )
  // `turn` is the star's index, not an angle: the middle one of the three is bright, the others
  // have the main colour.
  const point = (turn: number) =>
    path(
      'M0-26L7-8L26-8L11 4L17 23L0 12L-17 23L-11 4L-26-8L-7-8Z',
      turn % 2 ? bright : main,
      'stroke="#6b4423" stroke-width="3" stroke-linejoin="round"',
    )
  // The three stars start 120 degrees apart and so keep equal distances. The drawn ellipse has the
  // radii 74 and 22 from `orbit`; change them together, or the stars leave their track.
  return {
    actions: swift(1500, { one: orbit(0), two: orbit(120), three: orbit(240) }),
    picture:
      `<ellipse rx="74" ry="22" fill="none" stroke="${bright}" stroke-width="3" opacity=".5"/>` +
      ['one', 'two', 'three'].map((part, i) => group(part, point(i))).join(''),
  }
}

/** Flames that burn somebody from below. */
export const flames = ({ main, bright }: Ink): Drawn => {
  // The shape stands on its own origin and is moved to y = 94 after scaling, so flames of all
  // sizes share one ground line. With `high` 1.3 the tip is 62 × 1.3 above it, at about y = 13.
  // The scale applies to the width too.
  const flame = (x: number, high: number) =>
    `<g transform="translate(${x} 94) scale(${high})">${path('M0 0C-26-4-24-34-8-52C-8-38 2-40 4-62C24-40 26-6 0 0Z', main, 'opacity=".85"')}${path('M0-2C-13-6-10-24 2-34C13-20 12-6 0-2Z', bright)}</g>`
  // Both pivots lie at 94px, the ground line in `flame`, so the flames stretch upwards while their
  // feet stay in place. The two rows change in opposite directions and turn at 50 and 40 percent,
  // so that they don't move as one block.
  return {
    actions: swift(700, {
      back: { '0 100': 'transform:scaleY(.85)', 50: 'transform:scaleY(1.15)' },
      front: { '0 100': 'transform:scaleY(1.1)', 40: 'transform:scaleY(.8)' },
    }),
    pivots: { back: '0 94px', front: '0 94px' },
    picture:
      group('back', flame(-52, 1), flame(4, 1.3), flame(56, 1)) +
      group('front', flame(-26, 0.8), flame(32, 0.85)),
  }
}

/** Ice that holds somebody, who is visible through it. */
export const ice = ({ main, bright }: Ink): Drawn => ({
  actions: looped(2000, {
    light: { '0 100': 'opacity:.15', 50: 'opacity:.7' },
  }),
  picture:
    path('M-70 96L-86 10L-58-62L-14-96L38-84L78-30L86 40L66 96Z', main, 'opacity=".45"') +
    path('M-70 96L-58 20L-14-96L-58-62L-86 10ZM66 96L52 30L78-30L86 40Z', bright, 'opacity=".4"') +
    path('M-92 96L-76 48L-54 96ZM-40 96L-22 62L0 96ZM18 96L44 52L62 96ZM56 96L80 60L94 96Z', bright) +
    group('light', star(-40, -40, 16, '#fff'), star(46, 8, 12, '#fff'), star(4, -70, 9, '#fff')),
})

/** A chain that holds something. The effect's size is its length. */
export const chain = ({ main, bright }: Ink): Drawn => ({
  actions: looped(1800, {
    links: { '0 100': 'translateY(0)', 50: 'translateY(3px)' },
    light: {
      0: 'transform:translateX(-90px);opacity:0',
      '20 80': 'opacity:1',
      100: 'transform:translateX(90px);opacity:0',
    },
  }),
  picture:
    group(
      'links',
      ...[-80, -48, -16, 16, 48, 80].map((x, i) =>
        i % 2
          ? line(`M${x - 16} 0H${x + 16}`, dark(main, 0.3), 9)
          : `<rect x="${x - 20}" y="-11" width="40" height="22" rx="11" fill="none" stroke="${main}" stroke-width="7"/>`,
      ),
    ) + group('light', star(0, 0, 20, bright)),
})
