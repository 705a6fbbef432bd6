import type { GemSmallRectUI } from '#gen/ui/Gem'
import type { List } from '../../engine/ui'

const columns = 3
/** Relative to the size of a cell, which is 1em. */
const [rim, joint, bend] = ['0.07em', '0.02em', '0.2em']

/** Draws the coloured cells of a gem as one piece, with a rim around it and thin lines between the cells. */
export function drawCells<Cell extends GemSmallRectUI>(
  list: List<Cell>,
  shape: readonly number[],
  finish: (cell: Cell) => void = () => {},
) {
  const isFilled = (column: number, row: number) =>
    column >= 0 && column < columns && !!shape[row * columns + column]
  const cells = shape.flatMap((colour, index) => (colour ? [{ colour, index }] : []))
  list.show(cells, (cell, { colour, index }) => {
    const [column, row] = [index % columns, Math.floor(index / columns)]
    const beside = [
      isFilled(column, row - 1),
      isFilled(column + 1, row),
      isFilled(column, row + 1),
      isFilled(column - 1, row),
    ]
    const corners = beside.map((side, at) => !side && !beside.at(at - 1))
    cell.color.page = colour
    Object.assign(cell.element.style, {
      gridArea: `${row + 1} / ${column + 1}`,
      borderWidth: beside.map(side => (side ? joint : rim)).join(' '),
      borderRadius: corners.map(isCorner => (isCorner ? bend : '0')).join(' '),
    })
    finish(cell)
  })
}
