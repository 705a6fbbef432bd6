import { VipBonus } from '../../../src/tables/ids'
import { ladder, type Pack, pack } from '../goods'

const top = 12

/** Bonuses for other features: first VIP level that has the bonus, amount by level, and description. */
const bonuses: Record<keyof typeof VipBonus, [from: number, amount: (level: number) => number, text: string]> = {
  soldGold: [1, level => 5 * level, '出售装备获得的金币增加$%'],
  circleTime: [1, level => 2 * level, '魔法阵升级时间缩短$%'],
  gatheringTime: [3, level => 2 * level, '领地采集时间缩短$%'],
  fairyWages: [4, level => 5 * (level - 3), '宠物打工收益增加$%'],
  epicTreasure: [6, level => level - 5, '寻宝发现史诗以上宝物的概率提升$%'],
  towerRetries: [8, level => level - 7, '无尽之塔每周多$次重试机会'],
}

/** Gifts that are mailed every day. */
const gifts: [from: number, contents: (level: number) => Pack, text: (level: number) => string][] = [
  [2, level => ({ starSand: 10 * level }), level => `每日邮件赠送${10 * level}星砂`],
  [5, level => ({ hourglass: level - 3 }), level => `每日邮件赠送${level - 3}个加速沙漏`],
  [7, level => ({ honeyCake: level - 5 }), level => `每日邮件赠送${level - 5}个蜂蜜蛋糕`],
  [10, () => ({ summons: 1 }), () => '每日邮件赠送一枚召集令'],
]

const life = (level: number) => 2500 * level
const attack = (level: number) => 200 * level
/** The fashion for the highest level. */
const dress = [6, 105, 1]

const lines = (level: number) => [
  [0, '商店每天有免费礼物'],
  ...(level ? [[1, `生命增加${life(level)}点，攻击增加${attack(level)}点`]] : []),
  ...Object.values(bonuses).map(([from, amount, text]) => [from, text.replace('$', String(amount(level)))]),
  ...gifts.map(([from, , text]) => [from, text(level)]),
  [12, '专属时装“晨曦圣者”'],
] as [from: number, text: string][]

/** Paid in steps with diamonds: half of a day's earnings for the first level, two weeks' for the last one. */
export default ladder(
  top + 1,
  level => ({
    cost: pack({ diamond: 20 + 10 * level }),
    schedule: 6 + 2 * level,
    time: 600 * (level + 1) ** 2,
    addition: Object.entries(bonuses)
      .filter(([, [from]]) => from <= level)
      .map(([name, [, amount]]) => [VipBonus[name as keyof typeof VipBonus], amount(level)]),
    attr: level ? [[1, life(level)], [2, attack(level)]] : [],
    daily_gift: pack(Object.assign({}, ...gifts.filter(([from]) => from <= level).map(([, contents]) => contents(level)))),
    level_gift: level === top ? [dress] : [],
    desc: lines(level)
      .filter(([from]) => from <= level)
      .sort(([a], [b]) => b - a)
      .map(([from, text]) => `${from === level ? 1 : 0}##${text}`),
  }),
  0,
)
