/*
 * Defines sets of finds and the attributes that belong to each, numbered by their place in the
 * list.
 */
import { numbered } from '../goods'

type Line = [map: number, name: string, quality: number, members: number[], attributes: [id: number, value: number][]]

/**
 * Members are ids of finds, here the map number times 100 plus a place, so they must agree with
 * the map in front. A find may count for several sets, as 307 does.
 */
const sets: Line[] = [
  [1, '猎人小屋', 2, [103, 107], [[1, 300]]],
  [1, '月光宴会', 4, [102, 105, 108], [[2, 150], [4, 20]]],
  [1, '精灵的约定', 5, [101, 104, 106], [[1, 1500], [6, 100]]],
  [2, '城门守卫', 3, [203, 207], [[3, 80]]],
  [2, '太阳祭典', 5, [202, 204, 205], [[2, 350], [8, 100]]],
  [2, '王陵之谜', 6, [201, 206, 208], [[22, 300], [11, 100]]],
  [3, '海盗宝箱', 4, [301, 305, 307], [[1, 1200]]],
  [3, '远方来信', 4, [307, 310], [[4, 60], [7, 100]]],
  [3, '深海王座', 6, [302, 304, 306, 308], [[23, 300], [9, 150]]],
]

export default numbered(
  sets.map(([map_id, name, quality, combination, treasure_attr]) => ({
    name,
    map_id,
    quality,
    combination,
    treasure_attr,
  })),
)
