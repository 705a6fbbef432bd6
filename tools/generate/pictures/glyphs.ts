import { outline } from '../anim/glyphs'
import { filesBelow, readJson } from '../files'
import { type Pictures, put } from './pictures'

const folder = 'assets/pictures/glyphs'

/**
 * The packages that a file fills, with the form of the names there. `items.json` and every file below `items/` fill
 * both packages of items. A file that isn't listed fills the package of its own name.
 */
const targets: Record<string, string[]> = {
  items: ['IconItemBig', 'IconItemSmall'],
  equip: ['IconEquip'],
  runes: ['IconItemBig', 'IconItemBig/*_1', 'IconItemSmall', 'IconBuff', 'IconSkill', 'IconSkill/*_s'],
  skills: ['IconSkill', 'IconSkill/*_s'],
  buffs: ['IconBuff'],
  wings: ['IconWing'],
  gems: ['IconGem'],
  trophies: ['IconTrophy'],
  treasures: ['IconXunbao', 'IconXunbao/*_s', 'IconXunbao/*_big'],
  titles: ['IconCommon/chenghao_*', 'IconItemBig/title*', 'IconItemSmall/title*'],
}
/** Silhouettes of things that haven't been found yet. */
const shadows = ['IconXunbao/*_s', 'IconItemBig/*_1']

const cream = '#fff8e6'
const colors: Record<string, string> = {
  cream,
  gold: '#ffd257',
  orange: '#ffa94d',
  red: '#f4715c',
  pink: '#ff9ac2',
  purple: '#c79bff',
  blue: '#7cc4ff',
  sky: '#a5e8ff',
  teal: '#6fe3d2',
  green: '#9be07f',
  wood: '#d9a066',
  silver: '#dfe6f2',
  grey: '#a9a39a',
  dark: '#3b3350',
  faint: '#7d84a8',
}

/** A glyph in one colour with a soft dark edge, so that it is legible on any background. */
function draw(glyph: string, color: string) {
  // One decimal is enough, as a tenth of a unit is less than a twentieth of a pixel.
  const path = outline(glyph).replace(/\d*\.\d+/g, (number, at: number, all: string) => {
    const short = String(Number(Number(number).toFixed(1))).replace(/^0\./, '.')
    return /[\d.]/.test(all[at - 1] ?? '') ? ` ${short}` : short
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-12 -12 536 536"><path fill="${color}" stroke="#2a130a" stroke-opacity=".55" stroke-width="22" stroke-linejoin="round" paint-order="stroke" d="${path}"/></svg>`
}

/**
 * Reads entries such as `"our name": "glyph"` or `"our name": "glyph color"`. Items in their frames are always cream.
 */
export function addGlyphs(pictures: Pictures) {
  for (const file of filesBelow(folder, '.json')) {
    const kind = file.slice(folder.length + 1).split(/[/.]/)[0]!
    const entries = Object.entries(readJson<Record<string, string>>(file))
    for (const [name, drawing] of entries) {
      const [glyph = '', colorName = 'cream'] = drawing.split(' ')
      const color = colors[colorName]
      if (!color) throw new Error(`${file}: ${name}: there is no colour ${colorName}`)
      for (const target of targets[kind] ?? [kind]) {
        const [packageName = '', pattern = '*'] = target.split('/')
        const shown = shadows.includes(target) ? colors.dark! : packageName === 'IconItemBig' ? cream : color
        try {
          put(pictures, packageName, pattern.replace('*', name), draw(glyph, shown))
        } catch (error) {
          throw new Error(`${file}: ${name}: ${(error as Error).message}`)
        }
      }
    }
  }
}
