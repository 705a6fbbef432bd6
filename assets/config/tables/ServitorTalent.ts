import { numbered } from '../goods'

type Line = [name: string, quality: number, desc: string]

/** Three strengths of each common talent: green, blue, purple. */
const common: [name: string, desc: (strength: number) => string][] = [
  ['勤劳', strength => `魔法阵召唤速度提升${strength}%`],
  ['精打细算', strength => `出售装备获得的金币增加${strength}%`],
  ['好学', strength => `出售装备获得的经验增加${strength}%`],
  ['强壮', strength => `自身提供的生命增加${strength * 2}%`],
  ['勇敢', strength => `自身提供的攻击增加${strength * 2}%`],
  ['坚韧', strength => `自身提供的防御增加${strength * 2}%`],
  ['轻盈', strength => `自身提供的速度增加${strength}%`],
  ['贪吃', strength => `食用零食获得的经验增加${strength * 3}%`],
]
const strengths: [word: string, strength: number][] = [
  ['初级', 2],
  ['中级', 5],
  ['高级', 10],
]
const rare: Line[] = [
  ['点石成金', 4, '召唤时有3%的概率额外获得一份金币'],
  ['双子星', 4, '召唤时有2%的概率一次获得两件装备'],
  ['慧眼', 4, '召唤稀有以上品质装备的概率提升5%'],
  ['星之祝福', 4, '召唤时有5%的概率返还消耗的星砂'],
  ['守护之心', 4, '主人受到致命一击时，有10%的概率保留1点生命'],
  ['齐心协力', 4, '每有一只同品质的精灵上阵，自身属性增加3%'],
]
/** Only the servitors that are one of a kind know these. */
const exclusive: Line[] = [
  ['王国之光', 4, '所有上阵精灵的属性增加8%'],
  ['深海低语', 4, '寻宝时发现史诗以上宝物的概率提升10%'],
  ['森林之友', 4, '领地采集时间缩短10%'],
  ['不灭炉火', 4, '主人的暴击伤害提高15%'],
  ['霜夜誓言', 4, '战斗开始时，对手的速度降低10%'],
  ['群星合唱', 4, '魔法阵升级时间缩短10%'],
]

const plain = common.flatMap(([name, desc]) =>
  strengths.map(([word, strength], index) => ({ name: `${word}${name}`, quality: 2 + index, desc: desc(strength) })),
)
const special = (lines: Line[]) => lines.map(([name, quality, desc]) => ({ name, quality, desc, rare: 2 }))

/** Common ones from 1, rare ones from 51, those of single servitors from 101. */
export default { ...numbered(plain), ...numbered(special(rare), 51), ...numbered(special(exclusive), 101) }
