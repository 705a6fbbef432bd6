import { showMarkup } from './markup'
import { translated } from './translations'

/** The attribute with the original text of a template, with tags and variables. */
const source = 'data-text'

export const textOf = (element: Element) => element.getAttribute(source)

/** The template's text of an element in the current language. */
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

/** Code has set another text. A change of language must not bring back that of the template. */
export function forgetPackageText(element: Element) {
  element.removeAttribute(source)
}

/** Wraps each text of a template in an element of its own. */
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
      // Keep the whitespace around the text.
      const [before, after] = node.data.split(text)
      node.replaceWith(before && ' ', element, after && ' ')
    }
    setPackageText(element, text)
  }
  for (const input of root.querySelectorAll<HTMLInputElement>('[placeholder]'))
    input.placeholder = translated(input.placeholder)
}
