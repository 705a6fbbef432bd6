import { FightType } from '../../../src/tables/ids'
import { round } from '../growth'
import { runeLevels, runes } from '../runes'
import { type Fight, heroAt } from './foes'

/** Names of the bots in the arena, from the weakest to the strongest. */
const names =
  '小小橘子 迷路的猫 清晨露水 豆沙包 阿木木 三月的雨 追风少年 南瓜骑士 不吃香菜 云朵面包 ' +
  '晚风吹过 森林来信 半糖去冰 银杏叶 睡不醒的熊 海盐汽水 路过的侠客 糖炒栗子 月下独行 北海有鱼 ' +
  '铁匠老周 星河旅人 白露为霜 风起长林 一只纸鹤 蓝莓松饼 山间明月 雪落无声 暮色骑士 青衫故人 ' +
  '剑指苍穹 猎鹰之眼 琉璃灯火 长夜守望 红莲一叶 荒野独狼 听雨楼主 千里快哉风 疾风剑客 夜航船长 ' +
  '赤霄 惊鸿一剑 龙骑兵团长 星辰碎片 苍狼之牙 破晓之光 天启骑士 无双国士 凤鸣九天 霜刃未试 ' +
  '雷霆之怒 不灭圣焰 孤城万仞 龙渊 万象归一 剑圣传人 永夜君临 星环之主 踏月摘星 苍穹之上 ' +
  '碎星者 无尽长夜 九霄龙吟 断罪之刃 云端漫步 月蚀 沧海一粟 黎明骑士 北斗 银河旅客 ' +
  '时之守望 万里孤烟 霜天晓角 不败传说 星海领航 冰原孤狼 烈阳 长歌入云 归来的王 剑气纵横 ' +
  '山河入梦 星陨 踏雪无痕 紫微 深渊凝视 破阵子 一梦千年 永恒誓约 众神沉睡 白夜 ' +
  '太初 逐日者 星语者 终焉之歌 云中君 万剑归宗 混沌初开 寂静星空 流光剑影 天下第一'

const legions = '琉璃灯会 夜航船社 山海剑盟 破晓之翼'.split(' ')

/**
 * New players can beat the weakest bot. The last ones are stronger than a hero of the highest level, as a goal for
 * months.
 */
const strengthOf = (place: number) => Math.round(4 + 0.0165 * place ** 2)
const levelOf = (place: number) => Math.min(100, strengthOf(place))

/** Special attributes such as critical hits and dodging, and resistances. */
const fighting = Array.from({ length: 12 }, (_, index) => 6 + index)
/** Percentages that raise health, attack and defence. */
const raising = [22, 23, 24]

/**
 * Heroes have some of all these attributes, which hardly show in their power. A bot who looks as strong as the player
 * needs them too. Each bot is good at one fighting attribute, stronger ones at two, and neighbours differ.
 */
function skills(place: number): [number, number][] {
  const level = levelOf(place)
  const share = Math.min(130, strengthOf(place)) ** 1.5
  const talents = (place < 20 ? [place % 6] : [place % 6, (place + 2) % 6]).map(at => 6 + at)
  const more = (attribute: number) => (talents.includes(attribute) ? 4 * level : 0)
  return [
    ...fighting.map((id): [number, number] => [id, round(1.3 * share + more(id))]),
    ...raising.map((id): [number, number] => [id, round(1.7 * share)]),
  ]
}

/** The weakest have no runes, the strongest four, at the levels that heroes reach. */
const runesOf = (place: number) =>
  Array.from({ length: Math.min(4, Math.max(0, Math.floor(place / 10) - 1)) }, (_, slot) => [
    1 + ((place + slot * 5) % runes.length),
    Math.min(runeLevels, Math.ceil(levelOf(place) / 8)),
  ])

const look = (kind: string, kinds: number, level: number) =>
  `${kind}${Math.min(kinds, 1 + Math.floor((level / 90) * kinds))}`

/** Bodies with the matching portraits. The body of new heroes is left out. */
const bodies: [skin: number, portrait: number][] = [
  [2, 7],
  [4, 2],
  [7, 17],
  [10, 13],
  [3, 8],
  [5, 11],
  [6, 22],
  [8, 23],
  [9, 25],
  [11, 15],
  [12, 12],
]

interface Rival extends Fight {
  level: number
  /** "" for no legion. */
  legion: string
  portrait: number
  /** Equipped runes, each with its level. */
  runes: number[][]
}

export const rivals = names.split(' ').map((name, place): Rival => {
  const level = levelOf(place)
  const [skin, portrait] = bodies[place % bodies.length]!
  return {
    level,
    portrait,
    legion: place % 3 ? '' : legions[(place / 3) % legions.length]!,
    runes: runesOf(place),
    id: 101 + place,
    title: '竞技场',
    kind: FightType.JJC,
    ground: 'arena',
    foe: {
      name,
      body: '-1',
      wears: {
        weapon: look('weapon', 20, level),
        body: `skin${skin}`,
        shield: look('dun', 12, level),
      },
      attr: [
        ...heroAt(strengthOf(place)).map((value, index): [number, number] => [index + 1, round(value * 0.85)]),
        ...skills(place),
      ],
    },
  }
})
