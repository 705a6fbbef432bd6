/*
 * Builds the drawing rows without their price. A `usable` of 3 describes gems from the third grade
 * upwards, 0 all gems.
 */
import { gemGrades } from '../../../src/tables/gemBoard'
import { drawings } from '../drawings'
import { numbered } from '../goods'

export default numbered(
  drawings.map(({ price: _, ...drawing }) => ({
    ...drawing,
    icon: `drawing${drawing.id}`,
    desc: drawing.usable ? `仅对${gemGrades.slice(drawing.usable - 1).join('、')}宝石生效` : '对所有宝石生效',
  })),
)
