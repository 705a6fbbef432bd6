import { sumAttributes } from './attributes'
import type { MyAttrData } from './cells'
import type { Row } from './StaticDataManager'

/** How the levels of gems are called, from the first. */
export const gemGrades = ['初级', '中级', '高级', '特级', '工匠级', '大师级']

/** Rows and columns of the board that gems are set in. Its cells count from 0, row by row. */
export const boardSize = 5
/** The same of what a gem can cover. */
const gemSize = 3

/** Kinds of extra effects: for a full board, and for each gem. */
export const ExtraEffect = { board: 1, gem: 2 } as const

/**
 * The cells that a gem covers, with their colours, when the top left corner of its pattern lies on `anchor`, whether
 * that cell is coloured or not. Nothing when a part of it would lie beside the board.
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

/** What a drawing pays for: gems, and the cells that they cover. */
export interface SetGems {
  gems: number
  /** By colour; 0 stands for all of them. */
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

/** How often an extra effect counts. */
export function extraCount(kind: number, { gems, cells }: SetGems): number {
  if (kind === ExtraEffect.board) return cells[0] === boardSize ** 2 ? 1 : 0
  return kind === ExtraEffect.gem ? gems : 0
}

/** What a drawing gives for the gems that are set in it: each attribute once, in the order of its effects. */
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
