import { readFileSync } from 'node:fs'

const names = (file: string) => Object.keys(JSON.parse(readFileSync(file, 'utf8')))

const heads = names('assets/pictures/heads/Portrait.json')
/** A servitor's portrait shows its body, a fairy's her whole figure. */
const servitors = names('assets/anim/units/servitors.json')
  .filter(name => name.startsWith('shimo2_'))
  .map(name => name.replace('shimo2_', 'shimo'))
const fairies = names('assets/anim/units/fairies.json').filter(name => /^fairy\d+$/.test(name))

/** The quality rises from the first portrait to the last. */
const rows = (first: number, typp: number, images: string[]) =>
  images.map((image, index) => [
    first + index,
    { image, typp, quality: Math.min(6, 2 + Math.floor((index * 5) / images.length)) },
  ])

/** The hero's portraits have ids from 1, servitors' from 101, fairies' from 201. */
export default Object.fromEntries([
  ...rows(1, 1, heads),
  ...rows(101, 2, servitors),
  ...rows(201, 3, fairies),
])
