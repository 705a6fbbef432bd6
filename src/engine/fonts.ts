import './styles/moreFonts.css'
import { fetchInTime } from './inTime'

/** Milliseconds before the file of a font is requested again. */
const rest = 10_000

/** Unicode ranges of fonts that are on their way, or have come. */
const asked = new Set<string>()

/** Browsers request the fonts of a style sheet only once. This brings those that were lost or damaged. */
export function keepFonts() {
  for (const face of document.fonts) if (face.status === 'error') bring(face)
  document.fonts.addEventListener('loadingerror', ({ fontfaces }) => fontfaces.forEach(bring))
}

async function bring({ family, unicodeRange }: FontFace) {
  if (asked.has(unicodeRange)) return
  asked.add(unicodeRange)
  const address = addressOf(unicodeRange)
  for (let font: FontFace | undefined; address && !font; ) {
    await new Promise(resolve => setTimeout(resolve, rest))
    try {
      const file = await (await fetchInTime(address, { cache: 'reload' })).arrayBuffer()
      font = await new FontFace(family.replaceAll('"', ''), file, { unicodeRange }).load()
      document.fonts.add(font)
    } catch {
      // The line is still lost, or the file damaged.
    }
  }
}

function addressOf(unicodeRange: string) {
  const rule = [...document.styleSheets]
    .flatMap(sheet => [...sheet.cssRules])
    .filter(rule => rule instanceof CSSFontFaceRule)
    .find(({ style }) => style.getPropertyValue('unicode-range') === unicodeRange)
  const [, file] = /url\("?(.*?)"?\)/.exec(rule?.style.getPropertyValue('src') ?? '') ?? []
  return file && new URL(file, rule!.parentStyleSheet!.href ?? document.baseURI)
}
