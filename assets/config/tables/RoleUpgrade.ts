/*
 * Experience and attributes for 150 hero levels; an attribute's id is its place plus one.
 */
import { ladder } from '../goods'
import { attributesOfLevel, experienceOfLevel } from '../growth'

export default ladder(150, level => ({
  exp: experienceOfLevel(level),
  attributes: attributesOfLevel(level).map((value, place) => [place + 1, value]),
}))
