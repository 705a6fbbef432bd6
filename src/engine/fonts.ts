import { fetchPatiently } from './inTime'

/** Browsers ask for the letters of a style sheet once: what was lost is asked for here, and its rule then made anew. */
export function keepFonts() {
  const asked = new Set<CSSRule>()
  const look = () => {
    const lost = [...document.fonts].filter(({ status }) => status === 'error')
    for (const rule of lost.length ? fontRules() : []) {
      const range = rule.style.getPropertyValue('unicode-range')
      if (asked.has(rule) || !lost.some(({ unicodeRange }) => unicodeRange === range)) continue
      asked.add(rule)
      bringBack(rule)
    }
  }
  document.fonts.addEventListener('loadingerror', look)
  look()
}

const fontRules = () =>
  [...document.styleSheets].flatMap(sheet =>
    [...sheet.cssRules].filter(rule => rule instanceof CSSFontFaceRule),
  )

async function bringBack(rule: CSSFontFaceRule) {
  const sheet = rule.parentStyleSheet!
  const [, file] = /url\("?(.*?)"?\)/.exec(rule.style.getPropertyValue('src')) ?? []
  if (!file) return
  const answer = await fetchPatiently(new URL(file, sheet.href ?? document.baseURI))
  const at = [...sheet.cssRules].indexOf(rule)
  if (!answer.ok || at < 0) return
  const { cssText } = rule
  sheet.deleteRule(at)
  sheet.insertRule(cssText, at)
}
