import { readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { write } from './files'

const font = 'node_modules/lxgw-wenkai-screen-webfont'

export const inputs = [font]

/** The font in slices: the page loads those whose characters it shows. */
export function run() {
  const css = readFileSync(`${font}/lxgwwenkaigbscreen.css`, 'utf8').replace(/\/\*.*?\*\/\n/g, '')
  for (const [, file] of css.matchAll(/url\('\.\/(.*?)'\)/g)) {
    write(`generated/public/fonts/${basename(file!)}`, readFileSync(`${font}/${file}`))
  }
  write('generated/public/fonts/OFL.txt', readFileSync(`${font}/OFL.txt`))
  write('generated/fonts.css', css.replaceAll("url('./files/", "url('/fonts/"))
}
