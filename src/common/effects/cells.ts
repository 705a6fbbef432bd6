import type { Component } from '../../engine/ui'

/** Lights the first cells of a bar. */
export function lightCells(bar: Component, lit: number) {
  for (const [index, cell] of [...bar.element.children].entries()) cell.classList.toggle('lit', index < lit)
}
