import { existsSync, readFileSync, rmSync } from 'node:fs'
import { basename } from 'node:path'
import { Font, woff2 } from 'fonteditor-core'
import { filesBelow, write } from './files'

const font = 'node_modules/lxgw-wenkai-screen-webfont'

/**
 * Texts aren't among the inputs. Until everything is generated again, new characters are shown with the package's own
 * slices.
 */
export const inputs = [font]

const out = 'generated/fonts'
const language = 'generated/public/config/language'
const textOf = (files: string[]) =>
  files
    .filter(file => !file.endsWith('.test.ts'))
    .map(file => readFileSync(file, 'utf8'))
    .join('')

/**
 * The game's texts, in the order in which players see them. Each slice contains the characters that earlier ones lack.
 */
const texts: { slice: string; isLarge?: boolean; text: (known: Set<string>) => string }[] = [
  {
    slice: 'login',
    text: () =>
      textOf([
        'index.html',
        'src/core/GLoading.ts',
        'server/servers.ts',
        'assets/ui/Loading/LoadingPanel.html',
        'assets/ui/Login/LoginPanel.html',
      ]) + String.fromCharCode(...Array(127).keys()),
  },
  {
    slice: 'home',
    text: () =>
      textOf([
        'assets/config/lessons.ts',
        'server/announcements.ts',
        'assets/config/tables/Activity.ts',
        'assets/config/tables/BasicAttribute.ts',
        ...['Guide', 'MainHUD', 'MoFaZhen'].flatMap(name => filesBelow(`assets/ui/${name}`, '.html')),
        ...filesBelow('src/hud', '.ts'),
      ]),
  },
  {
    slice: 'translatedHome',
    text: known =>
      Object.entries<string>(JSON.parse(textOf([`${language}/zh_tw.json`])))
        .map(([text, translated]) => ([...text].every(character => known.has(character)) ? translated : ''))
        .join('') +
      Object.entries<{ desc: string }>(JSON.parse(textOf([`${language}/Language_zh_tw.json`])))
        .map(([row, { desc }]) => (/^(GuideTalk|Activity|BasicAttribute)#/.test(row) ? desc : ''))
        .join(''),
  },
  {
    slice: 'game',
    isLarge: true,
    text: () =>
      textOf([
        ...filesBelow('assets/ui', '.html'),
        ...filesBelow('src', '.ts'),
        ...filesBelow('server', '.ts'),
        'generated/public/config/gamedata.json',
      ]),
  },
  { slice: 'translated', text: () => textOf(filesBelow(language, '.json')) },
]

interface Slice {
  file: string
  characters: string[]
}

/**
 * Cuts the font into slices, of which the page loads those whose characters it shows. All characters of the game's own
 * texts get slices of their own. Other characters, which players may type, stay in the package's slices, whose style
 * sheet the page loads later.
 */
export async function run() {
  const css = readFileSync(`${font}/lxgwwenkaigbscreen.css`, 'utf8')
  const sources = [...css.matchAll(/url\('\.\/(.*?)'\)[^}]*?unicode-range: ([^;}]*)/g)].map(
    ([, file, range]) => ({
      file: `${font}/${file}`,
      characters: charactersOf(range!.trim()),
    }),
  )
  const slices = cut(sources)
  await writeSlices(slices, sources)
  const own = new Set(slices.flatMap(({ characters }) => characters))
  const rest = sources.flatMap(({ file, characters }) => {
    const left = characters.filter(character => !own.has(character))
    if (left.length) write(`${out}/${basename(file)}`, readFileSync(file))
    return left.length ? { file: basename(file), characters: left } : []
  })
  const isFirst = ({ file }: Slice) => /login|home/i.test(file)
  write('generated/fonts.css', slices.filter(isFirst).map(faceOf).join(''))
  write('generated/moreFonts.css', [...slices.filter(slice => !isFirst(slice)), ...rest].map(faceOf).join(''))
  rmSync('generated/public/fonts', { recursive: true, force: true })
  write('generated/public/fonts/OFL.txt', readFileSync(`${font}/OFL.txt`))
}

/** Decides which characters share a slice. A new text changes only the slices that get its characters. */
function cut(sources: Slice[]) {
  // The package's first slices contain the rarest characters.
  const ranks = new Map(
    sources.flatMap(({ characters }, index) =>
      characters.map(each => [each, sources.length - index] as const),
    ),
  )
  const known = new Set<string>()
  return texts.flatMap(({ slice, isLarge, text }) => {
    const all = [...new Set(text(known))]
    const missing = all.filter(each => /\p{Script=Han}/u.test(each) && !ranks.has(each))
    if (missing.length) throw new Error(`The font has no ${missing.join('')}`)
    const fresh = all.filter(each => ranks.has(each) && !known.has(each)).sort()
    for (const character of fresh) known.add(character)
    const partOf = (each: string) => (isLarge ? Math.min(3, Math.floor(ranks.get(each)! / 4)) : 0)
    return [0, 1, 2, 3].flatMap(part => {
      const characters = fresh.filter(each => partOf(each) === part)
      return characters.length ? { file: `${slice}${part || ''}.woff2`, characters } : []
    })
  })
}

/** Writes only the slices that have changed, as cutting takes time. */
async function writeSlices(slices: Slice[], sources: Slice[]) {
  const list = `${out}/slices.json`
  const before: Record<string, string> = existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')) : {}
  const version = readFileSync(`${font}/VERSION`, 'utf8')
  const now = Object.fromEntries(slices.map(({ file, characters }) => [file, version + characters.join('')]))
  const changed = slices.filter(({ file }) => now[file] !== before[file])
  if (changed.length) await woff2.init()
  for (const slice of changed) write(`${out}/${slice.file}`, glyphsOf(slice, sources))
  write(list, JSON.stringify(now))
}

/** Unpacked font files, as several slices need the same ones. */
const unpacked = new Map<string, Buffer>()

function glyphsOf({ characters }: Slice, sources: Slice[]) {
  let whole: ReturnType<typeof Font.create> | undefined
  for (const { file, characters: has } of sources) {
    const subset = has.filter(each => characters.includes(each)).map(each => each.codePointAt(0)!)
    if (!subset.length) continue
    const bytes = unpacked.get(file) ?? Buffer.from(woff2.decode(readFileSync(file)))
    unpacked.set(file, bytes)
    const part = Font.create(bytes, { type: 'ttf', subset })
    whole = whole?.merge(part, { scale: 1 }) ?? part
  }
  return whole!.write({ type: 'woff2', toBuffer: true }) as Buffer
}

const faceOf = ({ file, characters }: Slice) => `@font-face {
  font-family: "LXGW WenKai Screen";
  font-display: swap;
  src: url("./fonts/${file}") format("woff2");
  unicode-range: ${rangeOf(characters)};
}
`

/** `U+41-43, U+61` becomes A, B, C, a. */
function charactersOf(range: string) {
  return range.split(', ').flatMap(part => {
    const [first = 0, last = first] = part
      .slice(2)
      .split('-')
      .map(code => Number.parseInt(code, 16))
    return Array.from({ length: last - first + 1 }, (_, index) => String.fromCodePoint(first + index))
  })
}

function rangeOf(characters: string[]) {
  const runs: [first: number, last: number][] = []
  for (const code of characters.map(each => each.codePointAt(0)!).sort((a, b) => a - b)) {
    const run = runs.at(-1)
    if (run?.[1] === code - 1) run[1] = code
    else runs.push([code, code])
  }
  const hex = (code: number) => code.toString(16)
  return runs.map(([first, last]) => `U+${hex(first)}${last > first ? `-${hex(last)}` : ''}`).join()
}
