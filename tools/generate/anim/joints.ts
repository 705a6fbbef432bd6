import { type HTMLElement, type Node, parse } from 'node-html-parser'

/**
 * Splits a drawing at its moving groups. Each becomes a box of its own that contains its shapes as a small picture.
 * Browsers move boxes without redrawing them, but redraw groups inside a picture in every frame.
 */
export function apart(picture: string, moving: Set<string>): string {
  const moves = (element: HTMLElement) => element.classList.value.some(name => moving.has(name))
  const holdsMoving = (element: HTMLElement): boolean =>
    moves(element) || element.childNodes.some(child => isElement(child) && holdsMoving(child))

  const boxes = (children: Node[]): string => {
    let html = ''
    let still = ''
    const flush = () => {
      if (still) html += `<svg>${still}</svg>`
      still = ''
    }
    for (const child of children) {
      if (!isElement(child) || !holdsMoving(child)) {
        still += child.toString()
        continue
      }
      flush()
      const name = child.getAttribute('class')
      const transform = child.getAttribute('transform')
      const attributes = `${name ? ` class="${name}"` : ''}${transform ? ` style="transform:${withUnits(transform)}"` : ''}`
      html += `<div${attributes}>${boxes(child.childNodes)}</div>`
    }
    flush()
    return html
  }
  return boxes(parse(picture).childNodes)
}

const isElement = (node: Node): node is HTMLElement => 'tagName' in node

/** Converts the transform of an SVG element to CSS. */
function withUnits(transform: string) {
  return transform.replace(/(\w+)\(([^)]*)\)/g, (_, kind: string, list: string) => {
    const values = list.split(/[\s,]+/)
    const unit = { translate: 'px', rotate: 'deg' }[kind] ?? ''
    if (kind === 'rotate' && values.length > 1)
      throw new Error(`A group can only be rotated around 0 0: ${transform}`)
    return `${kind}(${values.map(value => value + unit).join()})`
  })
}
