import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import svgpath from 'svgpath'

const set = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json'), 'utf8'),
) as { icons: Record<string, { body: string }> }

/** The outline of a glyph, on a field of 512 by 512. */
export function outline(glyph: string) {
  const found = / d="([^"]+)"/.exec(set.icons[glyph]?.body ?? '')
  if (!found) throw new Error(`There is no glyph ${glyph}`)
  return found[1]!
}

interface Contour {
  path: string
  points: [x: number, y: number][]
}

/** Splits an outline into contours that can be drawn on their own. */
const contours = (path: string): Contour[] =>
  svgpath(path)
    .abs()
    .toString()
    .split(/(?=M)/)
    .map(contour => {
      const points: Contour['points'] = []
      // `x` and `y` are the point at which the segment begins.
      svgpath(contour).iterate((_, index, x, y) => void (index && points.push([x, y])))
      return { path: svgpath(contour).rel().round(2).toString(), points }
    })

function holds({ points }: Contour, [x, y]: [number, number]) {
  let inside = false
  for (const [i, [x1, y1]] of points.entries()) {
    const [x2, y2] = points[(i || points.length) - 1]!
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside
  }
  return inside
}

/** A glyph without its holes, for a second colour behind it. */
export function silhouette(glyph: string) {
  const all = contours(outline(glyph))
  const outer = all.filter(one => !all.some(other => other !== one && holds(other, one.points[0]!)))
  return outer.map(({ path }) => path).join('')
}
