import { ladder, pack } from '../goods'

const top = 12

/** Privileges: the level that brings them, and what they say at a level. */
const privileges: [from: number, text: (level: number) => string][] = [
  [0, () => '可以在世界频道聊天'],
  [1, level => `出售装备获得的金币增加${level * 5}%`],
  [1, level => `魔法阵升级时间缩短${level * 2}%`],
  [2, level => `每日可多购买${level}次竞技场挑战券`],
  [3, level => `领地采集时间缩短${level * 2}%`],
  [4, level => `宠物打工收益增加${(level - 3) * 5}%`],
  [5, () => '解锁第四个宠物打工位置'],
  [6, level => `寻宝发现史诗宝物的概率提升${level - 5}%`],
  [7, () => '自动召唤速度翻倍'],
  [8, level => `无尽之塔可多重试${level - 7}次`],
  [10, () => '每日免费获得一枚召集令'],
  [12, () => '专属时装「晨曦圣者」'],
]

/** Bought step by step for diamonds: the first level costs half of a day's, the last one two weeks'. */
export default ladder(
  top + 1,
  level => ({
    cost: pack({ diamond: 20 + 10 * level }),
    schedule: 6 + 2 * level,
    time: 600 * (level + 1) ** 2,
    addition: [[1, level * 500]],
    attr: level ? [[1, 200 * level]] : [],
    desc: privileges
      .filter(([from]) => from <= level)
      .map(([from, text]) => `${from === level ? 1 : 0}##${text(level)}`),
  }),
  0,
)
