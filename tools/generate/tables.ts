import { readFileSync } from 'node:fs'
import { parse } from 'node-html-parser'
import * as OpenCC from 'opencc-js'
import { announcements } from '../../server/announcements'
import { callings, homes, legionNames, legionNotices } from '../../server/names'
import { gameServers } from '../../server/servers'
import { filesBelow, readJson, write } from './files'
import { documentOf, readMaskWords, readTables, type Source, tableOf } from './tableSource'

/** Joins the readable tables into the game data, and translates all texts into Traditional Chinese. */
export const inputs = [
  'assets/config',
  'assets/ui',
  'src',
  'server/announcements.ts',
  'server/names.ts',
  'server/servers.ts',
]

const out = 'generated/public/config'

export async function run() {
  const source = await readTables()
  if (source.mistakes.length) throw new Error(source.mistakes.join('\n'))
  write(`${out}/gamedata.json`, JSON.stringify({ ...documentOf(source), language: {} }))
  const words = readMaskWords().map((mask_word, index) => [index + 1, { mask_word }])
  write(`${out}/MaskWords.json`, JSON.stringify({ 'MaskWords.json': Object.fromEntries(words) }))

  const translate = translator()
  write(`${out}/language/Language_zh_tw.json`, JSON.stringify(tableTexts(source, translate)))
  write(`${out}/language/zh_tw.json`, JSON.stringify(screenTexts(source, translate)))
}

type Translate = (text: string) => string

/** The converter replaces single characters. The exceptions are words that differ in Taiwan. */
function translator(): Translate {
  const exceptions = readJson<Record<string, string>>('assets/config/zh_tw.json')
  return OpenCC.ConverterFactory(OpenCC.Locale.from.cn, OpenCC.Locale.to.tw, [Object.entries(exceptions)])
}

/** Translated texts by language key: `Table#field#id`. */
function tableTexts({ tables }: Source, translate: Translate) {
  const texts: Record<string, { desc: string }> = {}
  for (const [name, rows] of tables) {
    const fields = Object.keys(tableOf(name)!.fields)
    for (const { cells } of rows.values()) {
      for (const field of fields) {
        const text = cells[`_${field}`]
        if (text !== undefined) texts[`${name}#${field}#${cells.id}`] = { desc: translate(String(text)) }
      }
    }
  }
  return texts
}

/** Tables with names that the server sends, as it does those of players. */
const namesakes = ['ArenaBot', 'CustomServitor', 'ExclusiveServitor']

/** Texts without a language key: plain fields of tables, announcements of the server, and names that it makes up. */
function* textsWithoutKey({ tables }: Source) {
  for (const [table, rows] of tables) {
    for (const { cells } of rows.values()) {
      for (const [field, cell] of Object.entries(cells)) {
        const isPlain = !field.startsWith('_') || namesakes.includes(table)
        if (isPlain && /\p{Script=Han}/u.test(String(cell))) yield* String(cell).split('|')
      }
    }
  }
  for (const home of homes) for (const calling of callings) yield home + calling
  yield* legionNames
  yield* legionNotices
  for (const { title, content } of announcements) yield* [title, content]
  for (const { name } of gameServers) yield name
}

/** Translations of texts without a language key, by text. Texts that stay the same are left out. */
function screenTexts(source: Source, translate: Translate) {
  const texts: Record<string, string> = {}
  const add = (text = '') => {
    const translated = translate(text)
    if (translated !== text) texts[text] = translated
  }
  for (const text of textsWithoutKey(source)) add(text)
  for (const file of filesBelow('assets/ui', '.html')) {
    const template = parse(readFileSync(file, 'utf8'))
    for (const style of template.querySelectorAll('style')) style.remove()
    for (const element of template.querySelectorAll('*')) {
      add(element.getAttribute('placeholder'))
      for (const { nodeType, text } of element.childNodes) if (nodeType === 3) add(text.trim())
    }
  }
  for (const file of filesBelow('src', '.ts')) {
    if (file.endsWith('.test.ts')) continue
    for (const [, text = ''] of readFileSync(file, 'utf8').matchAll(/'([^'\n]*\p{Script=Han}[^'\n]*)'/gu))
      add(text.replaceAll('\\n', '\n'))
  }
  return texts
}
