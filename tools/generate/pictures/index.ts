/*
 * Gathers the drawings of six sources in one map, from package to name to SVG text, and only then
 * turns to the output folder. Entries there that belong to no gathered package are deleted, and
 * each package becomes one JSON file. An error while gathering thus ends the run before this code
 * deletes or writes anything.
 */
import { existsSync, readdirSync, rmSync } from 'node:fs'
import { basename } from 'node:path'
import { filesBelow, readJson, write } from '../files'
import { addCreatures } from './creatures'
import { addDrawings } from './drawn'
import { addEggs } from './eggs'
import { addGlyphs } from './glyphs'
import { addGrounds } from './grounds/index'
import { drawPortrait, type Head } from './heads'
import { type Pictures, put } from './pictures'

export const inputs = ['assets/pictures', 'assets/anim/units', 'src/engine/styles/tokens.css']

const output = 'generated/public/pictures'

/** Writes all pictures. `ui://IconItemBig/sword` is the drawing `sword` in `pictures/IconItemBig.json`. */
export function run() {
  const pictures: Pictures = new Map()
  addGlyphs(pictures)
  addHeads(pictures)
  addCreatures(pictures)
  addEggs(pictures)
  addDrawings(pictures)
  addGrounds(pictures)
  for (const old of existsSync(output) ? readdirSync(output) : []) {
    // `Old.json` stays only if a package `Old` was gathered. `recursive` lets folders go too.
    if (!pictures.has(basename(old, '.json'))) rmSync(`${output}/${old}`, { recursive: true })
  }
  for (const [packageName, drawings] of pictures) {
    write(`${output}/${packageName}.json`, JSON.stringify(Object.fromEntries(drawings)))
  }
}

/** `heads/Portrait.json` describes the faces of the package Portrait. */
function addHeads(pictures: Pictures) {
  for (const file of filesBelow('assets/pictures/heads', '.json')) {
    const heads = readJson<Record<string, Head>>(file)
    for (const [name, head] of Object.entries(heads)) {
      try {
        put(pictures, basename(file, '.json'), name, drawPortrait(head))
      } catch (error) {
        // Adds the source file, which `put` doesn't know when it reports a duplicate.
        throw new Error(`${file}: ${name}: ${(error as Error).message}`)
      }
    }
  }
}
