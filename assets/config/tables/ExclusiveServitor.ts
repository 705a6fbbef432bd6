import { numbered } from '../goods'

type Line = [name: string, quality: number, look: number[], talents: number[]]

/**
 * Unique servitors: a team can't contain the same one twice. Saved data refers to them by number, so add new ones at
 * the end.
 */
const servitors: Line[] = [
  ['伊露娜', 6, [5, 5, 5, 2, 3], [101]],
  ['潮汐歌者', 6, [4, 4, 4, 13, 1], [102]],
  ['森之长老', 6, [14, 14, 14, 16, 8], [103]],
  ['炉心', 7, [9, 9, 9, 8, 5], [104, 12]],
  ['霜语', 7, [10, 10, 10, 14, 6], [105, 21]],
  ['星诗人', 8, [15, 15, 15, 2, 7], [106, 101]],
]

export default numbered(servitors.map(([name, quality, skin, talent]) => ({ name, quality, skin, talent })))
