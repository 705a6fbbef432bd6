/**
 * Describes the general buffs of a fight, with their texts and up to three effects: at the start,
 * while the buff lasts, and at the end. The rows keep the ids written here, which must stay clear
 * of those that the runes count up from 401.
 */
type Line = [name: string, icon: string, desc: string, begins?: string, lasts?: string, ends?: string]

/** Buffs that don't belong to a single rune. */
const buffs: Record<number, Line> = {
  501: ['燃烧', 'burning', '每回合损失生命。', 'shoujibaodian', 'ranshao'],
  502: ['流血', 'bleeding', '每回合损失生命。', 'shoujibaodian'],
  503: ['雷击', 'struck', '被天雷击中。', 'leiji'],
  504: ['护盾', 'shielded', '抵挡受到的伤害。', 'fuwenchufa_B'],
  505: ['狂怒', 'enraged', '攻击提高。', 'fuwenchufa_B'],
  506: ['虚弱', 'weakened', '攻击降低。'],
  507: ['破甲', 'cracked', '防御降低。'],
  508: ['迟缓', 'slowed', '速度降低。'],
  509: ['冰封', 'frozen', '无法行动。', 'bingsui', 'bingfeng', 'bingsui'],
  510: ['复苏', 'healing', '每回合恢复生命。', 'fuwenchufa_B'],
  511: ['中毒', 'poisoned', '每回合损失生命，恢复效果降低。'],
  512: ['疾行', 'hurried', '速度提高。', 'fuwenchufa_B'],
}

/**
 * An effect that is left out becomes '-1'. Bleeding, for example, has a start effect only, so its
 * other two are '-1'.
 */
export default Object.fromEntries(
  Object.entries(buffs).map(([id, [name, icon, desc, begins = '-1', lasts = '-1', ends = '-1']]) => [
    id,
    { name, icon, desc, trigger_effect: begins, last_effect: lasts, end_effect: ends },
  ]),
)
