import { extname, relative } from 'node:path'
import { filesBelow, write } from './files'

/** Lists the files that the client loads by a path without suffix. Runs after all that make such files. */
export const inputs = ['assets/anim', 'assets/config', 'assets/media']

const served = 'generated/public'

export function run() {
  const files: Record<string, string> = {}
  for (const folder of ['anim', 'config', 'media']) {
    for (const found of filesBelow(`${served}/${folder}`, '')) {
      const file = relative(served, found)
      const path = file.slice(0, -extname(file).length)
      if (files[path]) throw new Error(`${files[path]} and ${file} differ only in their suffix`)
      files[path] = file
    }
  }
  write(`${served}/files.json`, JSON.stringify(files))
}
