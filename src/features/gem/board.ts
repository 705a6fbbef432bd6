import type { GemSlot } from '#gen/proto'
import { GData } from '../../core/GData'
import { boardSize, coveredCells } from '../../tables'

const cellsOf = ({ gem, slot }: GemSlot) => {
  const known = GData.myGemDataPool.getGem(gem)
  return known && coveredCells(known.shape, slot)
}

/**
 * Places a gem with its corner on a cell, or removes it if `cell` is outside the board. Returns the new board, or
 * undefined if the gem doesn't fit there or wasn't on the board.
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
