import { numbered } from '../goods'

/**
 * `[attribute, value]` in hundredths of a percent. `own` raises the servitor, `hero` the hero while it is in the team.
 */
type Values = [attribute: number, value: number][]
interface Effect {
  own?: Values
  hero?: Values
  food?: number
}
interface Talent extends Effect {
  name: string
  quality: number
  desc: string
  rare?: number
  weight?: number
}

const names: Record<number, string> = {
  ...{ 1: '生命', 2: '攻击', 3: '防御', 4: '速度' },
  ...{ 6: '吸血', 7: '闪避', 8: '暴击', 9: '连击', 10: '反击', 11: '击晕' },
  ...{ 12: '抗吸血', 14: '抗暴击', 15: '抗连击', 17: '抗击晕', 26: '暴击伤害', 32: '暴击减伤' },
}
const list = (values: Values) => values.map(([attribute]) => names[attribute]).join('、')
const percent = (value: number) => `${value / 100}%`

/** Generates a talent's description from its effect. */
function describe({ own, hero, food }: Effect) {
  return [
    own && `自身${own.length === 4 ? '四项属性' : list(own)}增加${percent(own[0]![1])}`,
    hero && `上阵时，主人的${list(hero)}增加${percent(hero[0]![1])}`,
    food && `食用零食获得的经验增加${percent(food)}`,
  ]
    .filter(Boolean)
    .join('；')
}

/** Three grades of each common talent: green, blue, purple. The weaker grades are more frequent. */
const strengths = [
  { word: '初级', times: 1, weight: 60 },
  { word: '中级', times: 2, weight: 30 },
  { word: '高级', times: 4, weight: 10 },
]
/** Saved data refers to talents by number, so add new ones at the end of each list. */
const common: [name: string, effect: (times: number) => Effect][] = [
  ['敏锐', times => ({ hero: [[8, 50 * times]] })],
  ['灵巧', times => ({ hero: [[7, 50 * times]] })],
  ['好斗', times => ({ hero: [[9, 50 * times]] })],
  ['强壮', times => ({ own: [[1, 500 * times]] })],
  ['勇敢', times => ({ own: [[2, 500 * times]] })],
  ['坚韧', times => ({ own: [[3, 500 * times]] })],
  ['轻盈', times => ({ own: [[4, 300 * times]] })],
  ['贪吃', times => ({ food: 500 * times })],
]

const all = (value: number): Values => [1, 2, 3, 4].map(attribute => [attribute, value])
const rare: [name: string, effect: Effect][] = [
  ['点石成金', { own: all(1500) }],
  ['双子星', { hero: [[9, 300], [10, 300]] }],
  ['慧眼', { hero: [[8, 300], [26, 300]] }],
  ['星之祝福', { own: all(800), food: 2000 }],
  ['守护之心', { hero: [[14, 300], [32, 300]] }],
  ['齐心协力', { own: all(1000), hero: [[6, 200]] }],
]
/** Talents that only unique servitors have. */
const exclusive: [name: string, effect: Effect][] = [
  ['王国之光', { own: all(2500) }],
  ['深海低语', { hero: [[6, 500], [12, 500]] }],
  ['森林之友', { hero: [[7, 500], [10, 500]] }],
  ['不灭炉火', { hero: [[8, 500], [26, 500]] }],
  ['霜夜誓言', { hero: [[11, 500], [17, 500]] }],
  ['群星合唱', { own: all(2000), hero: [[9, 500]] }],
]

const special = (lines: [name: string, effect: Effect][], weight: number): Talent[] =>
  lines.map(([name, effect]) => ({ name, quality: 4, rare: 2, weight, desc: describe(effect), ...effect }))
const plain = common.flatMap(([name, effectOf]) =>
  strengths.map(({ word, times, weight }, index): Talent => {
    const effect = effectOf(times)
    return { name: `${word}${name}`, quality: 2 + index, weight, desc: describe(effect), ...effect }
  }),
)

/** Common talents start at 1, rare ones at 51, those of unique servitors at 101. */
export default { ...numbered(plain), ...numbered(special(rare, 5), 51), ...numbered(special(exclusive, 0), 101) }
