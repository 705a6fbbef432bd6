/*
 * Draws each fairy egg twice, once in a nest and once alone, and puts both into the given
 * pictures. Every egg is built from one outline, a pattern clipped to it, a shade and a highlight,
 * with all tints derived from its single colour. The position in the list gives the number in the
 * picture's name, so reordering the eggs renames them.
 */
import { dark, light } from '../anim/colours'
import { circle, line, oval, path } from '../anim/shapes'
import { type Pictures, put } from './pictures'

/**
 * Serves as fill, clip and rim alike, so the three always match. It spans 26 to 134 across and 10
 * to 150 down.
 */
const shell = 'M80 10C112 10 134 62 134 96C134 130 110 150 80 150C50 150 26 130 26 96C26 62 48 10 80 10Z'

/**
 * Four points; the sides bend inwards because each curve has the star's centre as its control
 * point.
 */
const star = (x: number, y: number, size: number, colour: string) =>
  path(
    `M${x} ${y - size}Q${x} ${y} ${x + size} ${y}Q${x} ${y} ${x} ${y + size}Q${x} ${y} ${x - size} ${y}Q${x} ${y} ${x} ${y - size}Z`,
    colour,
  )
const feather = (x: number, y: number, turn: number, colour: string) =>
  path('M0 20C-16 4-12-14 0-24C12-14 16 4 0 20Z', colour, `transform="translate(${x} ${y}) rotate(${turn})"`)
const scale = (x: number, y: number, colour: string) =>
  path(`M${x - 17} ${y}Q${x - 15} ${y + 24} ${x} ${y + 28}Q${x + 15} ${y + 24} ${x + 17} ${y}Z`, colour)

/**
 * From the plainest to the rarest, each in the colour of its frame. The patterns are a lake, an evening sky, amber,
 * feathers and scales.
 */
const eggs: { colour: string; pattern(paint: string, shine: string): string }[] = [
  {
    colour: '#6bb7ea',
    // Each wave runs from x = 20 to 140, beyond both sides of the shell, and the clip trims it.
    pattern: (paint, shine) =>
      [58, 90, 122]
        .map((y, row) => line(`M20 ${y}q15-16 30 0t30 0t30 0t30 0`, row % 2 ? shine : paint, 9))
        .join(''),
  },
  {
    colour: '#ab7fe0',
    pattern: (paint, shine) =>
      star(80, 58, 22, shine) +
      star(50, 98, 15, paint) +
      star(108, 100, 18, shine) +
      star(76, 128, 12, paint) +
      circle(104, 66, 4, shine) +
      circle(56, 70, 4, shine),
  },
  {
    colour: '#f3ae45',
    pattern: (paint, shine) =>
      path('M26 96L52 78L80 96L108 78L134 96V112L108 94L80 112L52 94L26 112Z', paint) +
      [42, 80, 118].map((x, i) => star(x, i === 1 ? 62 : 126, 12, shine)).join('') +
      circle(80, 132, 8, paint),
  },
  {
    colour: '#e8604a',
    pattern: (paint, shine) =>
      feather(60, 62, -28, paint) +
      feather(104, 84, 30, paint) +
      feather(56, 112, -12, shine) +
      feather(96, 126, 40, paint),
  },
  {
    colour: '#ee74ae',
    // Rows go from the bottom up, so that each covers the upper edge of the one below: they are 24
    // apart, but a scale is 28 high. Odd rows are shifted by 17, half a scale.
    pattern: (paint, shine) =>
      [118, 94, 70, 46, 22]
        .map((y, row) =>
          [12, 46, 80, 114, 148].map(x => scale(x + (row % 2 ? 17 : 0), y, row % 2 ? paint : shine)).join(''),
        )
        .join(''),
  },
]

/** Puts an egg into a nest of straw. */
const nest = (inside: string) => {
  const straw = ['#c99a52', '#a97a38', '#e0b870']
  // The remainders make the stalks look irregular, yet every run draws the same ones, so the
  // generated pictures don't change without need.
  const stalks = Array.from({ length: 12 }, (_, i) => {
    const x = 5 + i * 11
    return line(`M${x} ${134 + (i % 3) * 4}q12 ${10 + (i % 2) * 6} 26 ${(i % 4) * 3 - 2}`, straw[i % 3]!, 6)
  })
  // The hollow lies behind the egg, the front edge and the stalks before it.
  return (
    oval(80, 138, 78, 18, '#7a5426') +
    inside +
    path('M2 132Q80 164 158 132Q154 160 80 160Q6 160 2 132Z', '#b8883f') +
    stalks.join('')
  )
}

/** A light rim, as the egg has the same colour as its frame. */
const rim = path(shell, '#fff8e6', 'stroke="#fff8e6" stroke-width="16"')

/** Fairy eggs: `img_dadan1` lies in its nest, `img_xiaodan1` is the egg alone. */
export function addEggs(pictures: Pictures) {
  for (const [index, { colour, pattern }] of eggs.entries()) {
    // The page replaces the ~ with a number for each copy, so the id here and the reference in
    // url(#~a) must stay alike.
    const clip = `<clipPath id="~a"><path d="${shell}"/></clipPath>`
    const egg =
      path(shell, colour, `stroke="${dark(colour, 0.45)}" stroke-width="5"`) +
      `<g clip-path="url(#~a)">${pattern(dark(colour, 0.18), light(colour, 0.45))}${path('M134 60C140 130 96 156 40 142C120 140 122 90 112 40Z', dark(colour, 0.5), 'opacity=".28"')}</g>` +
      oval(58, 46, 9, 19, '#fff', 'opacity=".6" transform="rotate(24 58 46)"')
    const drawing = (shapes: string) =>
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 164">${clip}${shapes}</svg>`
    // Scaled to 0.9 and shifted by 8, the egg stays centred on x = 80, and its lower end rises
    // from 150 to 133, inside the hollow.
    put(
      pictures,
      'Fairy',
      `img_dadan${index + 1}`,
      drawing(nest(`<g transform="translate(8 -2) scale(.9)">${egg}</g>`)),
    )
    // The rim comes first and reaches 8 pixels beyond the shell; the egg's outline covers the
    // inner 2.5 of them.
    put(pictures, 'Fairy', `img_xiaodan${index + 1}`, drawing(rim + egg))
  }
}
