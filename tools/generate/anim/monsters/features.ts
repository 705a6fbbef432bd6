/*
 * Builds the face and wing pieces that the monster drawings share, each as a string of SVG markup
 * to be joined with `+`. Callers choose position and size in the drawing's own units, where y
 * grows downwards. Mood picks between markups: `eyes` adds brows and `mouth` changes shape. Wings
 * are made in two steps, first one wing around its root, then `pair` puts it and its mirror image
 * on the back.
 */
import { dark } from '../colours'
import type { Actions } from '../motion'
import { circle, group, groupAt, line, mirrored, oval, path } from '../shapes'

export interface Body {
  actions: Actions
  /**
   * CSS `transform-origin` values by part name. A name takes effect only if the picture has a
   * group with that class.
   */
  pivots: Record<string, string>
  picture: string
  /** The middle of the top of its head, where a hat sits. */
  top: [x: number, y: number]
}

export type Ink = { main: string; second: string; third: string; mood: 'calm' | 'angry' }

export function eyes(x: number, y: number, gap: number, size: number, mood: Ink['mood']) {
  const colour = '#2c1b2e'
  const one = (at: number) =>
    oval(at, y, size * 0.7, size, colour) + circle(at + size * 0.24, y - size * 0.4, size * 0.28, '#fff')
  const [left, right] = [x - gap / 2, x + gap / 2]
  // A positive slope lowers the right end. With size 10 and slope 3.5, the brow runs from 16 above
  // the eye's centre to 9 above it. The right eye gets the negative slope, so both inner ends are
  // low and the face frowns.
  const brow = (at: number, slope: number) =>
    line(
      `M${at - size} ${y - size * 1.25 - slope}L${at + size} ${y - size * 1.25 + slope}`,
      colour,
      size * 0.36,
    )
  const brows = mood === 'angry' ? brow(left, size * 0.35) + brow(right, -size * 0.35) : ''
  // The brows stay outside the `eyes` group, so an action that squeezes the eyes leaves them in
  // place.
  return groupAt('eyes', x, y, one(left), one(right)) + brows
}

export const cheeks = (x: number, y: number, gap: number) =>
  [-1, 1].map(side => oval(x + (side * gap) / 2, y, 8, 4.5, '#ff7d7d', 'opacity=".5"')).join('')

/**
 * The curve sinks by half the height of its control point: a width of 20 gives a smile 4.5 deep.
 */
export const smile = (x: number, y: number, width: number) =>
  line(`M${x - width / 2} ${y}Q${x} ${y + width * 0.45} ${x + width / 2} ${y}`, '#3b2030', 3)

/** An open mouth with two small teeth. */
export const fangs = (x: number, y: number, width: number) =>
  path(
    `M${x - width / 2} ${y}H${x + width / 2}Q${x + width * 0.4} ${y + width * 0.62} ${x} ${y + width * 0.62}T${x - width / 2} ${y}Z`,
    '#5e1c30',
  ) +
  path(
    `M${x - width * 0.36} ${y}h${width * 0.2}l${-width * 0.1} ${width * 0.26}ZM${x + width * 0.16} ${y}h${width * 0.2}l${-width * 0.1} ${width * 0.26}Z`,
    '#fff',
  )

export const mouth = (x: number, y: number, width: number, mood: Ink['mood']) =>
  mood === 'angry' ? fangs(x, y, width) : smile(x, y, width)

/**
 * The wing's root is 0 0 and it spreads to the left as far as 1.2 times `size`, so 92 reaches
 * about 110. Keep the root there, as `pair` moves that point to the back.
 */
export const batWing = (colour: string, size: number) =>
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
export const pair = (x: number, y: number, wing: string) =>
  `<g transform="translate(${x} ${y})">${group('wings', wing, mirrored(wing))}</g>`
