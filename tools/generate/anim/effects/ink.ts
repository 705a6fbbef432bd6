import { light } from '../colours'
import { outline, silhouette } from '../glyphs'
import type { Actions, Keyframes } from '../motion'
import { circle, group, path } from '../shapes'

/** Effects are drawn within 100 pixels around their origin, then scaled to their size. */
export interface Ink {
  main: string
  bright: string
}

export const once = (length: number, parts: Record<string, Keyframes>, easing = 'ease-out'): Actions => ({
  animation: { length, parts, easing },
})

/** Effects that may stay on the screen for long. They move in ten steps a second. */
export const looped = (length: number, parts: Record<string, Keyframes>, beat = 100): Actions => ({
  animation: { length, parts, easing: 'linear', beat },
})

/** Effects that move fast, and only for a while. */
export const swift = (length: number, parts: Record<string, Keyframes>): Actions => ({
  animation: { length, parts, easing: 'linear' },
})

/** Repeats shapes around the origin. `part` moves each of them along its own direction. */
export const around = (count: number, part: string, shapes: string, start = 0) =>
  Array.from(
    { length: count },
    (_, i) => `<g transform="rotate(${start + (i * 360) / count})">${group(part, shapes)}</g>`,
  ).join('')

/** A soft light. Its gradient is stored in the file once, under `name`. */
export const glow = (name: string, colour: string, radius: number, strength = 0.9) =>
  `<radialGradient id="${name}"><stop stop-color="${light(colour, 0.5)}" stop-opacity="${strength}"/><stop offset=".45" stop-color="${colour}" stop-opacity="${strength * 0.55}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${circle(0, 0, radius, `url(#${name})`)}`

export const star = (x: number, y: number, size: number, colour: string) => {
  const inner = size * 0.22
  return path(
    `M${x} ${y - size}L${x + inner} ${y - inner}L${x + size} ${y}L${x + inner} ${y + inner}L${x} ${y + size}L${x - inner} ${y + inner}L${x - size} ${y}L${x - inner} ${y - inner}Z`,
    colour,
  )
}

/** Stars that light up one after the other. */
export const twinkles = (at: [x: number, y: number, size: number][], colour: string) =>
  [0, 1, 2]
    .map(turn =>
      group(
        `star${turn}`,
        ...at.filter((_, i) => i % 3 === turn).map(([x, y, size]) => star(x, y, size, colour)),
      ),
    )
    .join('')

export const twinkle: Record<string, Keyframes> = {
  star0: { '0 66 100': 'opacity:0', 33: 'opacity:1' },
  star1: { '0 33 100': 'opacity:0', 66: 'opacity:1' },
  star2: { '0 100': 'opacity:1', '33 66': 'opacity:0' },
}

export const ringShape = (radius: number, colour: string, width: number, dashes = '') =>
  `<circle r="${radius}" fill="none" stroke="${colour}" stroke-width="${width}"${dashes && ` stroke-dasharray="${dashes}"`}/>`

/** A glyph of the given width around the origin, with a rim. */
export const emblem = (glyph: string, width: number, colour: string, rim: string) =>
  `<g transform="scale(${(width / 512).toFixed(3)}) translate(-256 -256)">${path(silhouette(glyph), rim, `stroke="${rim}" stroke-width="44" stroke-linejoin="round"`)}${path(outline(glyph), colour)}</g>`
