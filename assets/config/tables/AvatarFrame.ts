/*
 * Builds the portrait frames, with ids that follow from their position in the list and attributes
 * that grow with quality.
 */
import { from, type WayName } from '../ways'

type Line = [name: string, quality: number, source: WayName, desc: string]

/** Saved data refers to them by number, so add new ones at the end. */
const frames: Line[] = [
  ['新芽', 2, 'quests', '每一位冒险者都从一颗新芽开始。'],
  ['流水', 3, 'territory', '领地旁的小溪日夜流淌。'],
  ['花环', 4, 'garden', '宠物花园里编成的花环。'],
  ['烈焰', 5, 'legionBoss', '讨伐魔龙的勇士才能佩戴。'],
  ['荣耀', 6, 'arena', '竞技场上的胜利者。'],
  ['龙影', 6, 'crossArena', '在传奇竞技场留下名字的人。'],
  ['永恒', 7, 'tower', '登上无尽之塔顶端的证明。'],
  ['星环', 8, 'events', '破碎的星环在你身边重新合拢。'],
]

/** See Avatar. */
const first = 201

/**
 * Ids run from 201 to 208. Reward tables name them directly, such as 204 for the dragon and 205
 * for the arena, so reordering would hand out other frames. A frame of quality 2 gets 400, 60 and
 * 30.
 */
export default Object.fromEntries(
  frames.map(([frame_name, quality, source, frame_desc], index) => [
    first + index,
    {
      frame_name,
      frame_desc,
      frame_icon: `frame${index + 1}`,
      pic_name: `touxiangkuang_${index + 1}`,
      quality,
      attr: [
        [1, 200 * quality],
        [2, 30 * quality],
        [3, 15 * quality],
      ],
      getway: from(source),
    },
  ]),
)
