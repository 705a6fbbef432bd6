import { numbered } from '../goods'
import talents from './ServitorTalent'

type Line = [name: string, quality: number, look: number[], talents: number[]]

/** Servitors with names of their own: ids of hands, body, cap, ornament and face, then ids of talents. */
const servitors: Line[] = [
  ['露露', 2, [1, 1, 1, 0, 1], [1]],
  ['阿苔', 2, [2, 2, 2, 3, 2], [4]],
  ['花椒', 2, [3, 3, 3, 4, 3], [7]],
  ['小海', 3, [4, 4, 4, 1, 4], [5, 10]],
  ['薇拉', 3, [5, 5, 5, 7, 8], [8, 1]],
  ['蜜柑', 3, [6, 6, 6, 10, 2], [22, 13]],
  ['青瓷', 4, [7, 7, 7, 9, 7], [9, 17]],
  ['橡树叔叔', 4, [8, 8, 8, 3, 8], [12, 18]],
  ['绯绯', 4, [9, 9, 9, 15, 5], [15, 51]],
  ['冰糖', 5, [10, 10, 10, 11, 6], [21, 18, 52]],
  ['金麦', 5, [11, 11, 11, 8, 2], [6, 9, 51]],
  ['铁皮卫士', 5, [12, 12, 12, 12, 5], [12, 18, 55]],
  ['紫藤夫人', 6, [13, 13, 13, 16, 3], [6, 12, 53]],
  ['贤者阿槐', 6, [14, 14, 14, 14, 8], [9, 3, 54]],
  ['月见', 7, [15, 15, 15, 7, 7], [6, 21, 54, 56]],
  ['旭日王子', 8, [16, 16, 16, 12, 5], [12, 15, 52, 56]],
]

/** How much talents raise one of a servitor's own stats, in ten-thousandths. */
const more = (ids: number[], stat: number) =>
  ids.flatMap(id => talents[id]!.own ?? []).reduce((sum, [id, value]) => (id === stat ? sum + value : sum), 0)

export default numbered(
  servitors.map(([name, quality, skin, talent]) => ({
    name,
    quality,
    skin,
    attr: [60, 12, 6, 2].map((value, index) => Math.floor((value * quality * (10000 + more(talent, index + 1))) / 10000)),
    talent,
  })),
)
