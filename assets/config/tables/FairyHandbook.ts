/*
 * Lists teams of fairies with the attributes that each team grants. A team has two or three
 * members and one or two attribute pairs, and its place in the list gives the row number, so
 * inserting a team renumbers the later ones.
 */
import { numbered } from '../goods'

type Line = [name: string, quality: number, members: number[], attributes: [id: number, value: number][]]

const teams: Line[] = [
  ['甜点时间', 2, [1, 3, 4], [[1, 300]]],
  ['毛茸茸同盟', 2, [1, 2, 4], [[3, 40]]],
  ['花园茶会', 3, [2, 5, 6], [[2, 80], [6, 50]]],
  ['小小火焰队', 3, [3, 8], [[2, 60], [8, 50]]],
  ['月下散步', 4, [9, 11], [[4, 30], [7, 80]]],
  ['冰与火', 4, [8, 10], [[2, 120], [11, 80]]],
  ['蝶舞翩翩', 4, [6, 12], [[1, 900], [10, 80]]],
  ['双角誓约', 5, [7, 13], [[3, 150], [6, 120]]],
  ['春日来信', 5, [5, 13, 14], [[1, 1600], [22, 200]]],
  ['昼与夜', 6, [9, 15, 16], [[2, 400], [23, 300]]],
]

export default numbered(teams.map(([name, quality, combination, attr]) => ({ name, quality, combination, attr })))
