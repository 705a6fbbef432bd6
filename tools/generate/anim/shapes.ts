const more = (attributes: string) => (attributes ? ` ${attributes}` : '')

export const path = (d: string, fill: string, attributes = '') =>
  `<path d="${d}" fill="${fill}"${more(attributes)}/>`

export const line = (d: string, stroke: string, width: number, attributes = 'stroke-linecap="round"') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}"${more(attributes)}/>`

export const circle = (x: number, y: number, r: number, fill: string, attributes = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"${more(attributes)}/>`

export const oval = (x: number, y: number, rx: number, ry: number, fill: string, attributes = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}"${more(attributes)}/>`

/** A group with a style class, by which it moves. */
export const group = (name: string, ...shapes: string[]) => `<g class="${name}">${shapes.join('')}</g>`

/** A group that moves around a point of its own. */
export const groupAt = (name: string, x: number, y: number, ...shapes: string[]) =>
  `<g transform="translate(${x} ${y})">${group(name, `<g transform="translate(${-x} ${-y})">${shapes.join('')}</g>`)}</g>`

/** Shapes, mirrored to the other side. */
export const mirrored = (shapes: string) => `<g transform="scale(-1 1)">${shapes}</g>`
