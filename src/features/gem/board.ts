import type { GemSlot } from '#gen/proto'
import { GData } from '../../core/GData'
import { boardSize, coveredCells } from '../../tables'

const cellsOf = ({ gem, slot }: GemSlot) => {
  const known = GData.myGemDataPool.getGem(gem)
  return known && coveredCells(known.shape, slot)
}

/**
 * Returns the board after a gem has been put with its corner on a cell, or removed with a cell beside the board.
 * Returns undefined if the gem has no room there, or if the gem to remove wasn't on the board.
 */
export function moveGem(slots: readonly GemSlot[], gem: number, cell: number): GemSlot[] | undefined {
  const others = slots.filter(other => other.gem !== gem)
  if (cell < 0 || cell >= boardSize ** 2) return others.length < slots.length ? others : undefined
  const moved = { slot: cell, gem }
  const cells = cellsOf(moved)
  const taken = new Set(others.flatMap(other => [...(cellsOf(other)?.keys() ?? [])]))
  if (!cells || [...cells.keys()].some(cell => taken.has(cell))) return
  return [...others, moved]
}
