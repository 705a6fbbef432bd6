import { drawUnit, type Unit } from '../anim/units'
import { readJson } from '../files'
import { type Pictures, put } from './pictures'

const read = (file: string): Record<string, Unit> => readJson(`assets/anim/units/${file}.json`)

/** A figure's shapes without movement: removes all classes, and the groups that only exist for them. */
function still(unit: Unit) {
  const isKept: boolean[] = []
  return drawUnit(unit)
    .picture.replace(/ class="[^"]*"/g, '')
    .replace(/<(\/?)g\b(.*?)>/g, (tag, isEnd: string, attributes: string) => {
      if (!isEnd) isKept.push(!!attributes)
      return (isEnd ? isKept.pop() : attributes) ? tag : ''
    })
}

/** Creatures stand on (0, 0). The box says which part of them is visible. */
const framed = (shapes: string, [left, top, width, height]: number[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${left} ${top} ${width} ${height}">${shapes}</svg>`

/** A body with its own cap. Hands and jewels are left out, as they differ from one servitor to the next. */
function servitor(units: Record<string, Unit>, id: number) {
  const part = (place: number, number = id) => still(units[`shimo${place}_${number}`]!)
  const body = units[`shimo2_${id}`]!
  const top = 'height' in body ? -body.height : 0
  const faces = Object.keys(units).filter(name => name.startsWith('shimo5_')).length
  return `${part(2)}${part(5, ((id - 1) % faces) + 1)}<g transform="translate(0 ${top})">${part(3)}</g>`
}

/** Fairies whom the player has never met are shown as a silhouette in this colour. */
const shadow = '#3d4468'

/** Portraits of fairies, monsters and servitors: the figures themselves, standing still. */
export function addCreatures(pictures: Pictures) {
  for (const [name, unit] of Object.entries(read('fairies'))) {
    // Smaller copies need no portrait of their own.
    if ('like' in unit) continue
    const portrait = framed(still(unit), [-80, -190, 160, 160])
    put(pictures, 'Iconjingling', name, portrait)
    put(pictures, 'Iconjingling', `${name}_1`, portrait.replace(/(fill|stroke)="#\w+"/g, `$1="${shadow}"`))
  }
  for (const [name, unit] of Object.entries(read('monsters'))) {
    const size = 'size' in unit && unit.size ? unit.size : 1
    const box = 'hat' in unit ? [-122, -236, 244, 244] : [-108, -196, 216, 208]
    put(
      pictures,
      'IconMonster',
      name,
      framed(
        still(unit),
        box.map(side => side * size),
      ),
    )
  }
  const servitors = read('servitors')
  for (const name of Object.keys(servitors).filter(part => part.startsWith('shimo2_'))) {
    const id = Number(name.slice('shimo2_'.length))
    const shapes = servitor(servitors, id)
    put(pictures, 'IconShiMo', `shimo${id}`, framed(shapes, [-84, -170, 168, 168]))
    put(pictures, 'ShiMo', `img_shimo${id}`, framed(shapes, [-106, -180, 212, 196]))
  }
}
