import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'

const set = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json'), 'utf8'),
) as { icons: Record<string, { body: string }> }

/** The outline of a glyph, on a field of 512 by 512. */
export function outline(glyph: string) {
  const found = / d="([^"]+)"/.exec(set.icons[glyph]?.body ?? '')
  if (!found) throw new Error(`There is no glyph ${glyph}`)
  return found[1]!
}

/** How many numbers each command takes; the last two are the point that it ends at. */
const sizes: Record<string, number> = { M: 2, L: 2, T: 2, H: 1, V: 1, C: 6, S: 4, Q: 4, A: 7, Z: 0 }

interface Contour {
  path: string
  points: [x: number, y: number][]
}

/** Cuts an outline into its contours, each of which can stand alone. */
function contours(path: string): Contour[] {
  const found: Contour[] = []
  let [x, y, startX, startY] = [0, 0, 0, 0]
  let at: Contour | undefined
  for (const [, letter, rest] of path.matchAll(/([a-z])([^a-z]*)/gi)) {
    const kind = letter!.toUpperCase()
    const relative = letter !== kind
    const numbers = numbersOf(kind, rest!)
    const size = sizes[kind]!
    for (let i = 0; i === 0 || i < numbers.length; i += size || 1) {
      const part = numbers.slice(i, i + size)
      if (kind === 'Z') [x, y] = [startX, startY]
      else if (kind === 'H') x = part[0]! + (relative ? x : 0)
      else if (kind === 'V') y = part[0]! + (relative ? y : 0)
      else [x, y] = [part[size - 2]! + (relative ? x : 0), part[size - 1]! + (relative ? y : 0)]
      if (kind === 'M' && i === 0) {
        ;[startX, startY] = [x, y]
        at = { path: `M${x} ${y}`, points: [[x, y]] }
        found.push(at)
        continue
      }
      if (kind !== 'Z' && /z$/i.test(at!.path)) {
        at = { path: `M${startX} ${startY}`, points: [[startX, startY]] }
        found.push(at)
      }
      at!.path += `${kind === 'M' ? (relative ? 'l' : 'L') : letter}${part.join(' ')}`
      at!.points.push([x, y])
    }
  }
  return found
}

/** An arc's two flags may stand without a space: `a5 5 0 013 4`. */
function numbersOf(kind: string, text: string) {
  const number = '[-+]?(?:\\d*\\.\\d+|\\d+\\.?)(?:e[-+]?\\d+)?'
  if (kind !== 'A') return (text.match(new RegExp(number, 'gi')) ?? []).map(Number)
  const arc = new RegExp(
    `${Array(3).fill(`(${number})[\\s,]*`).join('')}([01])[\\s,]*([01])[\\s,]*(${number})[\\s,]*(${number})`,
    'gi',
  )
  return [...text.matchAll(arc)].flatMap(match => match.slice(1, 8).map(Number))
}

function holds({ points }: Contour, [x, y]: [number, number]) {
  let inside = false
  for (const [i, [x1, y1]] of points.entries()) {
    const [x2, y2] = points[(i || points.length) - 1]!
    if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) inside = !inside
  }
  return inside
}

/** A glyph without its holes: what a second colour behind it fills. */
export function silhouette(glyph: string) {
  const all = contours(outline(glyph))
  const outer = all.filter(one => !all.some(other => other !== one && holds(other, one.points[0]!)))
  return outer.map(({ path }) => path).join('')
}
