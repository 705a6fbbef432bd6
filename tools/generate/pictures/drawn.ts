import { readFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
import { dark, light } from '../anim/colours'
import { filesBelow } from '../files'
import { type Pictures, put } from './pictures'

const folder = 'assets/pictures'

const withoutEnding = (file: string) => file.replace(/\.\w+$/, '')

/** The colours of qualities 0 to 8, read from the style sheets. */
function qualityColors() {
  const css = readFileSync('src/engine/styles/tokens.css', 'utf8')
  return [...css.matchAll(/--quality-\d: (#\w{6})/g)].map(([, color]) => color!)
}

/**
 * Adds drawings made by hand: `Scene/home.svg` becomes `ui://Scene/home`. Where many rows show the same picture, an
 * HTML element that a style sheet paints is cheaper.
 *
 * A name that ends in `[q]` stands for a series: one picture for each quality from 0 to 13 that has no file of its own.
 * In the drawing, [q] becomes the quality; QUALITY, LIGHT, SOFT, DEEP and DARK become its colours; GLOW becomes 1 above
 * quality 8, otherwise 0.
 *
 * Each id gets the prefix `~`, which the page replaces with a number, so that it can show the same drawing many times.
 */
export function addDrawings(pictures: Pictures) {
  const colors = qualityColors()
  const files = filesBelow(folder, '.svg', '.html')
  const drawn = new Set(files.map(withoutEnding))
  for (const file of files) {
    const packageName = basename(dirname(file))
    const name = withoutEnding(basename(file))
    const drawing = readFileSync(file, 'utf8')
      .replace(/<!--.*?-->/gs, '')
      .replace(/>\s+</g, '><')
      .replace(/ (id="|href="#)|\burl\(#/g, '$&~')
      .trim()
    if (!name.endsWith('[q]')) {
      put(pictures, packageName, name, drawing)
      continue
    }
    for (let quality = 0; quality <= 13; quality++) {
      if (drawn.has(withoutEnding(file).replace('[q]', String(quality)))) continue
      const color = colors[Math.min(quality, 8)]!
      put(
        pictures,
        packageName,
        name.replace('[q]', String(quality)),
        drawing
          .replaceAll('[q]', String(quality))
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
