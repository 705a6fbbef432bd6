import { type Pictures, put } from '../pictures'
import { place } from './brush'
import { estate } from './estate'
import { abyss } from './places/abyss'
import { arena } from './places/arena'
import { bay } from './places/bay'
import { desert } from './places/desert'
import { forest } from './places/forest'
import { hills } from './places/hills'
import { meadow } from './places/meadow'
import { ruins } from './places/ruins'
import { seal } from './places/seal'
import { snow } from './places/snow'
import { tower } from './places/tower'
import { volcano } from './places/volcano'
import { sightOf, treasureMaps } from './treasureMaps'

/** Backgrounds of fights, by the names that the tables use. */
const places = { meadow, hills, forest, desert, bay, snow, ruins, volcano, abyss, tower, seal, arena }

/** Adds the backgrounds of fights, the land in two lights, and the maps of the treasure hunt. */
export function addGrounds(pictures: Pictures) {
  for (const [name, draw] of Object.entries(places)) put(pictures, 'MaoXianPic', name, place(draw))
  put(pictures, 'LingDi', 'land', place(estate.own))
  put(pictures, 'LingDi', 'landOfOthers', place(estate.others))
  for (const [map, draw] of Object.entries(treasureMaps)) {
    const drawing = draw()
    put(pictures, 'Treasure', `map_${map}`, drawing)
    put(pictures, 'Treasure', `area_${map}`, sightOf(Number(map), drawing))
  }
}
