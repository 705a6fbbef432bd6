/** Tools to draw landscapes as SVG text. Nothing here depends on a certain place. */

const width = 750
const height = 1624
/** Where fighters stand, in pixels from the top. */
const feet = 1154

export type Colour = string

const n = (value: number) => String(Math.round(value * 10) / 10)

/** Random numbers that are the same in every run. */
export function dice(seed: number) {
  let state = seed * 7919 + 17
  const next = () => {
    state = (state * 48271) % 2147483647
    return state / 2147483647
  }
  for (let i = 0; i < 5; i++) next()
  return (from = 0, to = 1) => from + (to - from) * next()
}

let gradients: string[] = []

function gradient(tag: string, stops: (string | [colour: Colour, at: number, opacity?: number])[]) {
  const id = `g${gradients.length}`
  const last = stops.length - 1
  const drawn = stops.map((stop, i) => {
    const [colour, at, opacity] = typeof stop === 'string' ? [stop, i / last] : stop
    return `<stop offset="${n(at * 100)}%" stop-color="${colour}"${opacity === undefined ? '' : ` stop-opacity="${opacity}"`}/>`
  })
  gradients.push(
    `<${tag} id="${id}"${tag === 'linearGradient' ? ' x2="0" y2="1"' : ''}>${drawn.join('')}</${tag}>`,
  )
  return `url(#${id})`
}

/** A gradient from top to bottom. */
export const fall = (...stops: Parameters<typeof gradient>[1]) => gradient('linearGradient', stops)
/** A gradient from the middle outwards. */
export const glow = (...stops: Parameters<typeof gradient>[1]) => gradient('radialGradient', stops)
/** A light that fades out towards its edge. */
export const light = (colour: Colour, strength = 0.8) =>
  glow([colour, 0, strength], [colour, 0.35, strength * 0.4], [colour, 1, 0])
/** Transparent at the top, the full colour at the bottom. */
export const mist = (colour: Colour, strength = 0.5) => fall([colour, 0, 0], [colour, 1, strength])

export const path = (d: string, fill: Colour, more = '') =>
  `<path fill="${fill}" d="${d}"${more && ` ${more}`}/>`
export const line = (d: string, colour: Colour, wide: number, more = '') =>
  `<path fill="none" stroke="${colour}" stroke-width="${wide}" stroke-linecap="round" stroke-linejoin="round" d="${d}"${more && ` ${more}`}/>`
export const circle = (x: number, y: number, r: number, fill: Colour, more = '') =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(r)}" fill="${fill}"${more && ` ${more}`}/>`
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: Colour, more = '') =>
  `<ellipse cx="${n(x)}" cy="${n(y)}" rx="${n(rx)}" ry="${n(ry)}" fill="${fill}"${more && ` ${more}`}/>`
export const box = (y: number, to: number, fill: Colour) => path(`M0 ${y}H750V${to}H0z`, fill)
/** Round dots, drawn as a single shape. */
export const dots = (points: Point[], colour: Colour, wide: number, more = '') =>
  line(points.map(([x, y]) => `M${n(x)} ${n(y)}h0`).join(''), colour, wide, more)

export function group(x: number, y: number, scale: number, inner: string, turn = 0) {
  const place = `transform="translate(${n(x)} ${n(y)}) scale(${Math.round(scale * 100) / 100})${turn ? ` rotate(${n(turn)})` : ''}"`
  // A single shape needs no group around it.
  return inner.lastIndexOf('<') ? `<g ${place}>${inner}</g>` : inner.replace('<path', `<path ${place}`)
}
export const mirrored = (x: number, inner: string) =>
  `<g transform="translate(${x} 0) scale(-1 1)">${inner}</g>`

type Point = [x: number, y: number]
const through = (points: Point[]) => `M${points.map(([x, y]) => `${n(x)} ${n(y)}`).join('L')}`

/** The sky, as a gradient from top to bottom. */
export const sky = (...stops: Parameters<typeof fall>) => box(0, height, fall(...stops))

export function sun(x: number, y: number, r: number, colour: Colour, halo = colour) {
  return circle(x, y, r * 4.2, light(halo, 0.75)) + circle(x, y, r, glow('#fffdf2', colour))
}

/** Small dots all over a part of the picture, in three sizes. */
export function sparkle(
  seed: number,
  count: number,
  [top, bottom]: [number, number],
  colour: Colour,
  size = 1,
) {
  const random = dice(seed)
  return [2, 3, 4.6]
    .map((wide, place) => {
      const points = Array.from(
        { length: Math.ceil(count / (1 + 2 * place)) },
        (): Point => [random(0, width), random(top, bottom)],
      )
      return dots(points, colour, wide * size, `opacity="${0.55 + 0.2 * place}"`)
    })
    .join('')
}

/** A flat cloud: bumps on a straight line. */
export function cloud(x: number, y: number, wide: number, fill: Colour, opacity = 1) {
  const w = wide / 2
  return path(
    `M${n(x - w)} ${n(y)}q${n(w * 0.2)}-${n(w * 0.2)} ${n(w * 0.45)}-${n(w * 0.14)}q${n(w * 0.2)}-${n(w * 0.4)} ${n(w * 0.6)}-${n(w * 0.2)}q${n(w * 0.3)}-${n(w * 0.2)} ${n(w * 0.5)} ${n(w * 0.12)}q${n(w * 0.3)}-${n(w * 0.02)} ${n(w * 0.45)} ${n(w * 0.22)}z`,
    fill,
    opacity < 1 ? `opacity="${opacity}"` : '',
  )
}

/** A row of pointed mountains with a lit side. */
export function peaks(seed: number, foot: number, tall: number, dark: Colour, bright: Colour, cap?: Colour) {
  const random = dice(seed)
  let drawn = ''
  for (let x = random(-60, 20); x < width + 120; x += random(0.75, 1.25) * tall * 0.85) {
    const h = tall * random(0.6, 1.05)
    const w = h * random(0.75, 0.95)
    const top = foot - h
    const side: Point[] = []
    const other: Point[] = []
    for (let at = 0.2; at < 1; at += 0.2) {
      side.push([x - w * at + random(-9, 9), top + h * at + random(-12, 12)])
      other.push([x + w * at + random(-9, 9), top + h * at + random(-12, 12)])
    }
    const ridge: Point[] = [0.25, 0.45, 0.7, 1].map((at, i) => [
      x + (i % 2 ? -1 : 1) * w * 0.1 * (at + 0.3),
      top + h * at,
    ])
    drawn += path(
      `${through([[x, top], ...other, [x + w, foot], [x - w, foot], ...side.toReversed()])}z`,
      dark,
    )
    drawn += path(`${through([[x, top], ...side, [x - w, foot], ...ridge.toReversed()])}z`, bright)
    if (cap) {
      const edge = [-0.3, -0.17, -0.06, 0.08, 0.19, 0.3].map(
        (at, i): Point => [x + w * at, top + h * (i % 2 ? 0.24 : 0.34)],
      )
      drawn += path(`${through([[x, top], ...edge.toReversed()])}z`, cap)
    }
  }
  return drawn
}

/** A soft line of hills, filled to the bottom of the picture. */
export function hills(seed: number, y: number, swing: number, fill: Colour) {
  const random = dice(seed)
  let d = `M-20 ${height}V${n(y + random(-swing, swing))}`
  for (let x = -20; x < width + 20; ) {
    const step = random(130, 230)
    d += `s${n(step * 0.45)} ${n(random(-swing, swing))} ${n(step)} ${n(random(-swing, swing) * 0.6)}`
    x += step
  }
  return path(`${d}V${height}z`, fill)
}

/** Scatters things of one kind. Those further up are smaller, and drawn first. */
export function scatter(
  seed: number,
  count: number,
  [top, bottom]: [number, number],
  draw: (x: number, y: number, scale: number, random: ReturnType<typeof dice>) => string,
  isFree: (x: number, y: number) => boolean = () => true,
) {
  const random = dice(seed)
  return Array.from({ length: count }, (): Point => [random(-10, width + 10), random(top, bottom)])
    .filter(([x, y]) => isFree(x, y))
    .sort((a, b) => a[1] - b[1])
    .map(([x, y]) => draw(x, y, 0.45 + (0.75 * (y - top)) / (bottom - top), random))
    .join('')
}

/** Whether a point is outside the area in which fighters stand. */
export const aside = (x: number, y: number) => y < feet - 60 || y > feet + 90 || x < 40 || x > 710

/** The same for tall things, which may stand in front of the fighters only at the edges. */
export const edges = (x: number, y: number) => aside(x, y) && (y < feet || Math.abs(x - 375) > 250)

/** Light on the ground where the fight takes place. */
export const stage = (colour: Colour, strength = 0.5) =>
  ellipse(
    375,
    feet + 20,
    400,
    100,
    glow([colour, 0, strength], [colour, 0.6, strength * 0.5], [colour, 1, 0]),
  )

/** Darkens the bottom of the picture, where texts and buttons are. */
const foot = () => box(1290, height, fall(['#151a2e', 0, 0], ['#151a2e', 0.55, 0.9], '#151a2e'))

/** Puts a picture together. If it fills the stage, its bottom is darkened for texts and buttons. */
export function place(draw: () => string[], tall = height) {
  gradients = []
  const inner = draw().join('') + (tall === height ? foot() : '')
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" aria-hidden="true" viewBox="0 0 ${width} ${tall}" preserveAspectRatio="xMidYMax slice">` +
    `<defs>${gradients.join('')}</defs>${inner}</svg>`
  ).replace(/ (id="|href="#)|\burl\(#/g, '$&~')
}
