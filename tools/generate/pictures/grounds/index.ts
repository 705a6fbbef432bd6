import { type Pictures, put } from '../pictures'
import { place } from './brush'
import { places } from './places'
import { sightOf, treasureMaps } from './treasureMaps'

/** The grounds on which fights are fought, and the maps of the treasure hunt. */
export function addGrounds(pictures: Pictures) {
  for (const [name, draw] of Object.entries(places)) put(pictures, 'MaoXianPic', name, place(draw))
  for (const [map, draw] of Object.entries(treasureMaps)) put(pictures, 'Treasure', `map_${map}`, draw())
  for (const [name, drawing] of [...(pictures.get('Treasure') ?? [])]) {
    const [, map] = /^map_(\d+)$/.exec(name) ?? []
    if (map) put(pictures, 'Treasure', `area_${map}`, sightOf(Number(map), drawing))
  }
}
