/*
 * Gives each rune starting attributes and smaller level values, both proportional to its quality.
 */
import { numbered } from '../goods'
import { runes } from '../runes'

/**
 * Quality 4 starts with 1200, 120 and 120, against level values of 400, 40 and 20.
 */
export default numbered(
  runes.map(({ name, icon, quality, attribute, skill, debris }) => ({
    name,
    icon,
    quality,
    skill,
    debris,
    attr: [
      [1, 300 * quality],
      [2, 30 * quality],
      [attribute, 30 * quality],
    ],
    attr_level: [
      [1, 100 * quality],
      [2, 10 * quality],
      [attribute, 5 * quality],
    ],
  })),
)
