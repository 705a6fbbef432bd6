import type { Gem } from '#gen/proto'
import { levelOf } from './MyGemDataPool'

/**
 * What the bag shows: the gems of a level, or all with 0; the higher ones first. Of the same level, those with most
 * cells of a colour come first, if one is named.
 */
export function sortGems(gems: readonly Gem[], level: number, colour: number): Gem[] {
  const cellsOf = ({ shape }: Gem) => (colour ? shape.filter(cell => cell === colour).length : 0)
  return gems
    .filter(gem => !level || levelOf(gem) === level)
    .sort((a, b) => levelOf(b) - levelOf(a) || cellsOf(b) - cellsOf(a) || a.conf_id - b.conf_id)
}
