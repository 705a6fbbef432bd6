import { sumAttributes } from './attributes'
import type { MyAttrData } from './cells'
import type { Row } from './StaticDataManager'

/** Names of the gem levels, from level 1. */
export const gemGrades = ['初级', '中级', '高级', '特级', '工匠级', '大师级']

/** Rows and columns of the gem board. Cells are numbered from 0, row by row. */
export const boardSize = 5
/** Rows and columns of a gem's pattern. */
const gemSize = 3

/** Kinds of extra effects: for a full board, and for each gem. */
export const ExtraEffect = { board: 1, gem: 2 } as const

/**
 * The cells that a gem covers, with their colours, when the top left corner of its pattern is at `anchor`. Undefined if
 * the gem doesn't fit on the board.
 */
export function coveredCells(shape: readonly number[], anchor: number): Map<number, number> | undefined {
  const cells = new Map<number, number>()
  for (const [index, colour] of shape.entries()) {
    if (!colour) continue
    const column = (anchor % boardSize) + (index % gemSize)
    const row = Math.floor(anchor / boardSize) + Math.floor(index / gemSize)
    if (anchor < 0 || column >= boardSize || row >= boardSize) return
    cells.set(row * boardSize + column, colour)
  }
  return cells
}

/** Numbers that a drawing's effects depend on: gems, and covered cells. */
export interface SetGems {
  gems: number
  /** By colour; index 0 is the total. */
  cells: number[]
}

export function countSet(shapes: readonly (readonly number[])[]): SetGems {
  const cells = [0, 0, 0, 0, 0]
  for (const colour of shapes.flat()) {
    if (!colour) continue
    cells[0]!++
    cells[colour]!++
  }
  return { gems: shapes.length, cells }
}

/** How many times an extra effect applies. */
export function extraCount(kind: number, { gems, cells }: SetGems): number {
  if (kind === ExtraEffect.board) return cells[0] === boardSize ** 2 ? 1 : 0
  return kind === ExtraEffect.gem ? gems : 0
}

/** Attributes of a drawing for the gems set in it, each once, in the order of its effects. */
export function drawingAttributes(
  { base_effect, extra_effect }: Pick<Row<'GemDrawing'>, 'base_effect' | 'extra_effect'>,
  set: SetGems,
): MyAttrData[] {
  const times = ([, id, value]: number[], count: number) =>
    count ? [{ id: id!, value: value! * count }] : []
  return sumAttributes(
    base_effect.flatMap(effect => times(effect, set.cells[effect[0]!]!)),
    extra_effect.flatMap(effect => times(effect, extraCount(effect[0]!, set))),
  )
}
