import { one } from './goods'
import type { Items } from './quests'
import type { WayName } from './ways'

/** The ranks of knighthood. The title of each rank has the same number. */
export const knightRanks = [
  '见习骑士',
  '青铜骑士',
  '白银骑士',
  '黄金骑士',
  '翡翠骑士',
  '赤焰骑士',
  '苍穹骑士',
  '月光骑士',
  '龙翼骑士',
  '圣光骑士',
  '星辰骑士',
  '星环守护者',
]

type Line = [name: string, quality: number, source: WayName, desc: string]

/** All other titles, by id. */
export const otherTitles: Record<number, Line> = {
  21: ['竞技之王', 7, 'arena', '竞技场每周第一名的荣誉。'],
  22: ['竞技大师', 6, 'arena', '竞技场每周第二名的荣誉。'],
  23: ['竞技高手', 5, 'arena', '竞技场每周第三名的荣誉。'],
  24: ['传奇冠军', 8, 'crossArena', '所有服务器中最强的冒险者。'],
  31: ['屠龙勇士', 7, 'legionBoss', '讨伐魔龙个人排行第一名的荣誉。'],
  32: ['登塔者', 6, 'tower', '一步一步走上无尽之塔。'],
  33: ['封魔人', 6, 'seal', '魔王听到这个名字也会颤抖。'],
  41: ['寻宝名家', 6, 'treasure', '没有找不到的宝物，只有还没出发的旅程。'],
  42: ['挖宝冠军', 7, 'dig', '勇者挖宝活动第一名。'],
  43: ['矿场主人', 7, 'mine', '精灵矿场活动第一名。'],
  44: ['花园园长', 7, 'garden', '宠物花园活动第一名。'],
  51: ['星之旅人', 4, 'sevenDays', '陪伴星环走过最初七天的朋友。'],
  4101: ['星环挚友', 6, 'foreverCard', '持有终身卡的冒险者，星环永远为你点亮。'],
}

/** Comes with the permanent card. */
export const foreverTitle: Items = one({ title: 4101 })
