import { fillTemplate, type Values } from './template'
import { translated } from './translations'

/**
 * Markup: [b] [i] [u] [color=#rrggbb] [size=n] [url=…] [name] and line breaks. It comes from tables, code and servers,
 * never from players, and becomes nodes, never HTML.
 */
const tag = /\[(\/?)(b|i|u|color|size|url|name)(?:=([^\]]*))?\]/g

const styles: Record<string, (span: HTMLElement, value: string) => void> = {
  b: span => span.style.setProperty('font-weight', '700'),
  i: span => span.style.setProperty('font-style', 'italic'),
  u: span => span.style.setProperty('text-decoration', 'underline'),
  color: (span, value) => span.style.setProperty('color', value),
  size: (span, value) => span.style.setProperty('font-size', `${Number(value)}px`),
  url: (span, value) => span.setAttribute('data-link', value),
}

/**
 * Letters that may be far wider than European and Chinese ones. Only a [name] with such a letter is cut off, as a line
 * can break before the comma behind a part that is.
 */
const wideLetter = /[^\0-\u052f\u3000-\u9fff]/

/** Inserted after a player's bracket or brace, so that it starts no tag or variable. */
const guard = '\u2060'

/** Escapes a player's text for use inside markup. */
export const escapeMarkup = (text: string) => text.replace(/[[{]/g, `$&${guard}`)

/** Shows a text with markup and fills its variables. */
export function showMarkup(element: Element, source: string, values: Values = {}) {
  const text = translated(source)
  if (text.includes('[')) element.replaceChildren(render(text, values))
  else element.textContent = plain(text, values)
}

const plain = (text: string, values: Values) => fillTemplate(text, values).replaceAll(guard, '')

/** Variables are filled after the tags have been parsed, so a value is always plain text. */
function render(text: string, values: Values): DocumentFragment {
  const root = document.createDocumentFragment()
  const open: { kind: string; node: ParentNode }[] = [{ kind: '', node: root }]
  const add = (piece: string) => {
    const { kind, node } = open[open.length - 1]!
    const shown = plain(piece, values)
    if (kind === 'name' && wideLetter.test(shown)) (node as Element).className = 'name'
    if (shown) node.append(shown)
  }
  let at = 0
  for (const match of text.matchAll(tag)) {
    add(text.slice(at, match.index))
    at = match.index + match[0].length
    const [, closing, kind = '', value = ''] = match
    if (!closing) {
      const span = document.createElement('span')
      styles[kind]?.(span, fillTemplate(value, values))
      open[open.length - 1]!.node.append(span)
      open.push({ kind, node: span })
    } else if (open[open.length - 1]!.kind === kind) {
      open.pop()
    }
  }
  add(text.slice(at))
  return root
}
