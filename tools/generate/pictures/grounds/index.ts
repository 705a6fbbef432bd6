import { type Pictures, put } from '../pictures'
import { place } from './brush'
import { places } from './places'

/** The grounds on which fights are fought. */
export function addGrounds(pictures: Pictures) {
  for (const [name, draw] of Object.entries(places)) put(pictures, 'MaoXianPic', name, place(draw))
}
