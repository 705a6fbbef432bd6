import { existsSync, readFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
import { dark, light } from '../anim/colours'
import { filesBelow } from '../files'
import { type Pictures, put } from './pictures'

const folder = 'assets/pictures'

/** The colours of qualities 0 to 8, as the style sheets have them. */
function qualityColors() {
  const css = readFileSync('src/engine/styles/tokens.css', 'utf8')
  return [...css.matchAll(/--quality-\d: (#\w{6})/g)].map(([, color]) => color!)
}

/**
 * Drawings by hand: `Scene/home.svg` is `ui://Scene/home`. A name that ends in `[q]` is a series, one picture
 * for each quality 0 to 13 that has no file of its own. QUALITY, LIGHT, SOFT, DEEP and DARK stand for its colours
 * there, GLOW is 1 above 8.
 *
 * An id begins with `~`, which the page replaces with a number: the same drawing can stand in it many times.
 */
export function addDrawings(pictures: Pictures) {
  const colors = qualityColors()
  for (const file of filesBelow(folder, '.svg')) {
    const packageName = basename(dirname(file))
    const name = basename(file, '.svg')
    const svg = readFileSync(file, 'utf8')
      .replace(/<!--.*?-->/gs, '')
      .replace(/>\s+</g, '><')
      .replace(/ (id="|href="#)|\burl\(#/g, '$&~')
      .trim()
    if (!name.endsWith('[q]')) {
      put(pictures, packageName, name, svg)
      continue
    }
    for (let quality = 0; quality <= 13; quality++) {
      if (existsSync(file.replace('[q]', String(quality)))) continue
      const color = colors[Math.min(quality, 8)]!
      put(
        pictures,
        packageName,
        name.replace('[q]', String(quality)),
        svg
          .replaceAll('QUALITY', color)
          .replaceAll('LIGHT', light(color, 0.62))
          .replaceAll('SOFT', light(color, 0.2))
          .replaceAll('DEEP', dark(color, 0.28))
          .replaceAll('DARK', dark(color, 0.45))
          .replaceAll('GLOW', quality > 8 ? '1' : '0'),
      )
    }
  }
}
