import type { Gem } from '#gen/proto'
import { levelOf } from './MyGemDataPool'

/**
 * Returns the gems of a level, or all with 0, the highest level first. Within a level, gems with the most cells of
 * `colour` come first; 0 means no preference.
 */
export function sortGems(gems: readonly Gem[], level: number, colour: number): Gem[] {
  const cellsOf = ({ shape }: Gem) => (colour ? shape.filter(cell => cell === colour).length : 0)
  return gems
    .filter(gem => !level || levelOf(gem) === level)
    .sort((a, b) => levelOf(b) - levelOf(a) || cellsOf(b) - cellsOf(a) || a.conf_id - b.conf_id)
}
