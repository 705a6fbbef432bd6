import { fetchPatiently } from './inTime'

const watched = new WeakSet<FontFace>()

/** Browsers request the fonts of a style sheet only once. This retries failed ones, then inserts the rule again. */
export function keepFonts() {
  for (const face of document.fonts) {
    if (watched.has(face)) continue
    watched.add(face)
    face.loaded.catch(() => bringBack(face))
  }
}

async function bringBack({ unicodeRange }: FontFace) {
  const rule = [...document.styleSheets]
    .flatMap(sheet => [...sheet.cssRules])
    .filter(rule => rule instanceof CSSFontFaceRule)
    .find(({ style }) => style.getPropertyValue('unicode-range') === unicodeRange)
  const [, file] = /url\("?(.*?)"?\)/.exec(rule?.style.getPropertyValue('src') ?? '') ?? []
  if (!rule || !file) return
  const sheet = rule.parentStyleSheet!
  const answer = await fetchPatiently(new URL(file, sheet.href ?? document.baseURI))
  const at = [...sheet.cssRules].indexOf(rule)
  if (!answer.ok || at < 0) return
  const { cssText } = rule
  sheet.deleteRule(at)
  sheet.insertRule(cssText, at)
  keepFonts()
}
