/*
 * Combines knight ranks and other titles into one table, with attributes that depend on quality
 * alone. Knights take their ids from their place in knightRanks, the others bring their own.
 */
import { knightRanks, otherTitles } from '../titles'
import { from } from '../ways'

const title = (id: number, title_name: string, quality: number, title_desc: string) => ({
  title_name,
  title_desc,
  title_icon: `title${id}`,
  pic_name: `chenghao_${id}`,
  quality,
  attr: [
    [1, 100 * quality],
    [2, 16 * quality],
    [3, 8 * quality],
  ],
})

const knights = knightRanks.map((name, index) => {
  const id = index + 1
  // Quality rises by two in three ranks: indexes 0 to 3 give 2, 2, 3, 4, and the twelfth rank
  // reaches 9.
  const quality = Math.min(9, 2 + Math.floor(index / 1.5))
  return [id, { ...title(id, name, quality, `完成骑士试炼，晋升为${name}。`), getway: from('knight') }]
})
/** Arena titles are awarded anew every week. */
const week = 7 * 24 * 3600
const others = Object.entries(otherTitles).map(([id, [name, quality, source, desc]]) => [
  id,
  {
    ...title(Number(id), name, quality, desc),
    getway: from(source),
    limited_time: source === 'arena' || source === 'crossArena' ? week : 0,
  },
])

/**
 * On equal ids, the later entry from `others` would win.
 */
export default Object.fromEntries([...knights, ...others])
