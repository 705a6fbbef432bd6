/*
 * Expands each attribute group into three trophy rows, one per grade, so 12 groups give 36 rows.
 * The texts and `param2` come from the same product of `step` and the grade's multiple, so the
 * stated percentage and the stored value can't drift apart. Rows are numbered by position, so a
 * group inserted in the middle shifts the trophies and group numbers after it.
 */
import { numbered } from '../goods'

/** `names` contains the three trophies, by picture. */
type Line = [attribute: number, what: string, step: number, names: Record<string, string>]

/** Three trophies for each attribute, the third by far the best. Each week excludes some attributes. */
const groups: Line[] = [
  [22, '生命加成', 300, { oakCup: '橡木酒杯', holyGrail: '白银圣杯', fountainCup: '不老泉之杯' }],
  [23, '攻击加成', 300, { oldHilt: '旧剑柄', heroBlade: '英雄断剑', dragonHeart: '屠龙者的剑心' }],
  [24, '防御加成', 300, { statueShard: '石像碎片', guardShield: '守城者盾徽', titanShell: '泰坦的龟甲' }],
  [25, '速度加成', 300, { courierLace: '信使的鞋带', windBuckle: '风行靴扣', meteorFeather: '流星之羽' }],
  [6, '吸血', 150, { batFang: '蝙蝠牙', bloodRing: '血族戒指', firstFang: '始祖的獠牙' }],
  [7, '闪避', 120, { ghostVeil: '幽灵纱巾', shadowCloak: '影子斗篷', facelessMask: '无面者的面具' }],
  [8, '暴击', 150, { hunterSight: '猎人的准星', hawkCrystal: '鹰眼水晶', fateEye: '命运之瞳' }],
  [9, '连击', 150, { twinDaggers: '双生匕首', dancerRibbon: '剑舞者的绸带', bladeChime: '千刃风铃' }],
  [10, '反击', 150, { hedgehogGlove: '刺猬手套', thornBrooch: '荆棘胸针', avengerMirror: '复仇者之镜' }],
  [11, '击晕', 120, { smithHammer: '铁匠的小锤', thunderHorn: '雷兽的角', thunderFist: '雷神的指节' }],
  [14, '抗暴击', 200, { paddedVest: '软垫内衬', dragonAmulet: '龙皮护符', unbrokenOath: '不破之誓' }],
  [26, '暴击伤害', 400, { boneClaw: '碎骨爪', berserkTotem: '狂战士图腾', dragonWrath: '龙王的怒火' }],
]

/** Quality, highest level, and gain per level in multiples of `step`. */
const grades = [
  [3, 5, 1],
  [4, 5, 2],
  [6, 3, 5],
] as const

export default numbered(
  groups.flatMap(([attribute, what, step, names], index) =>
    Object.entries(names).map(([icon, name], place) => {
      // Names pair with grades by their order in the object, so swapping two of them swaps
      // quality, level limit and gain. With a step of 300, the grades gain 300, 600 and 1500 per
      // level, shown as 3%, 6% and 15%; at their highest levels they reach 15%, 30% and 45%.
      const [quality, lv_limit, steps] = grades[place]!
      return {
        name,
        desc: `每级${what}提高${(step * steps) / 100}%`,
        group_desc: `本周的塔中没有提升${what}的战利品`,
        icon,
        quality,
        group: index + 1,
        lv_limit,
        param1: attribute,
        param2: step * steps,
      }
    }),
  ),
)
