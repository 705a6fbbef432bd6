import { numbered } from '../goods'

type Line = [attribute: number, what: string, icon: string, step: number, names: [string, string, string]]

/** Three trophies for each attribute, the third much better than the first; a week bans whole groups. */
const groups: Line[] = [
  [22, '生命加成', 'cup', 300, ['橡木酒杯', '白银圣杯', '不老泉之杯']],
  [23, '攻击加成', 'blade', 300, ['旧剑柄', '英雄断剑', '屠龙者的剑心']],
  [24, '防御加成', 'shell', 300, ['石像碎片', '守城者盾徽', '泰坦的龟甲']],
  [25, '速度加成', 'boot', 300, ['信使的鞋带', '风行靴扣', '流星之羽']],
  [6, '吸血', 'fang', 150, ['蝙蝠牙', '血族戒指', '始祖的獠牙']],
  [7, '闪避', 'cloak', 120, ['幽灵纱巾', '影子斗篷', '无面者的面具']],
  [8, '暴击', 'target', 150, ['猎人的准星', '鹰眼水晶', '命运之瞳']],
  [9, '连击', 'blades', 150, ['双生匕首', '剑舞者的绸带', '千刃风铃']],
  [10, '反击', 'thorns', 150, ['刺猬手套', '荆棘胸针', '复仇者之镜']],
  [11, '击晕', 'hammer', 120, ['铁匠的小锤', '雷兽的角', '雷神的指节']],
  [14, '抗暴击', 'ward', 200, ['软垫内衬', '龙皮护符', '不破之誓']],
  [26, '暴击伤害', 'claws', 400, ['碎骨爪', '狂战士图腾', '龙王的怒火']],
]

/** Quality, highest level, and how many steps a level adds. */
const grades = [
  [3, 5, 1],
  [4, 5, 2],
  [6, 3, 5],
] as const

export default numbered(
  groups.flatMap(([attribute, what, icon, step, names], index) =>
    names.map((name, place) => {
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
