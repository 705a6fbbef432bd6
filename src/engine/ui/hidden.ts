import { stageElement } from '../stage'

/**
 * Whether an element is rendered; something may still cover it. Chrome 120 and Safari 17.4 know different names of the
 * same option.
 */
export const isDrawn = (element: Element) =>
  element.checkVisibility?.({ checkVisibilityCSS: true }) ??
  (element.getClientRects().length > 0 && getComputedStyle(element).visibility === 'visible')

/**
 * Where a hidden element would stand in its parent. Its hidden ancestors are shown for the measurement; the page draws
 * nothing in between.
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

/**
 * An element with the attribute `hidden` keeps its own `display`. One that a style sheet hides is measured as a block.
 */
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
