import { stageElement } from '../stage'

/**
 * Whether an element is drawn at all; something may still lie over it. Safari has a word for it since 17.4, and Chrome 120
 * knows the older name of the option alone.
 */
export const isDrawn = (element: Element) =>
  element.checkVisibility?.({ checkVisibilityCSS: true }) ??
  (element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible')

/**
 * Where something that does not show would stand in its parent. For a moment everything around it shows, which
 * nobody sees: the page draws nothing before the code is done.
 */
export function homeOfHidden(element: HTMLElement) {
  const root = element.getRootNode()
  if (root === element) return { x: 0, y: 0 }
  const undo: (() => void)[] = []
  if (!root.isConnected) {
    ;(stageElement() ?? document.body).append(root)
    undo.push(() => (root as Element).remove())
  }
  for (let at: HTMLElement | null = element; at; at = at.parentElement) {
    if (getComputedStyle(at).display === 'none') undo.push(show(at))
  }
  const home = { x: element.offsetLeft, y: element.offsetTop }
  for (const step of undo) step()
  return home
}

/** Hidden by its attribute, it may well have a layout of its own; hidden by a style sheet, it is taken for a block. */
function show(element: HTMLElement) {
  const { hidden, style } = element
  element.hidden = false
  if (getComputedStyle(element).display !== 'none') {
    return () => {
      element.hidden = hidden
    }
  }
  const written = style.display
  style.setProperty('display', 'block', 'important')
  return () => {
    style.display = written
    element.hidden = hidden
  }
}
