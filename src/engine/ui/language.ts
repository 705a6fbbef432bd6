import { showMarkup } from './markup'
import { translated } from './translations'

/** Texts that packages gave, with tags and variables, stand in this attribute of the element that shows them. */
const source = 'data-text'

export const textOf = (element: Element) => element.getAttribute(source)

/** The text that a package gave an element, in today's language. */
export function translatedText(element: Element) {
  return translated(textOf(element) ?? '').replace(/\s*\n\s*/g, '\n')
}

export function showPackageText(element: Element) {
  showMarkup(element, translatedText(element))
}

export function setPackageText(element: Element, text: string) {
  element.setAttribute(source, text)
  showPackageText(element)
}

/** Code has taken over what an element says. */
export function forgetPackageText(element: Element) {
  element.removeAttribute(source)
}

/** Finds the texts in a component of a package and puts each into an element of its own. */
export function markTexts(root: Element) {
  const texts: Text[] = []
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  for (const node of texts) {
    const text = node.data.trim()
    if (!text) continue
    let element = node.parentElement!
    if (element === root || element.childNodes.length > 1) {
      element = document.createElement('span')
      // The blanks beside it part it from its neighbours.
      const [before, after] = node.data.split(text)
      node.replaceWith(before && ' ', element, after && ' ')
    }
    setPackageText(element, text)
  }
  for (const input of root.querySelectorAll<HTMLInputElement>('[placeholder]'))
    input.placeholder = translated(input.placeholder)
}
