type Line = [
  name: string,
  icon: string,
  quality: number,
  attribute: number,
  skill: string,
  strength: number,
  fixed: number,
  desc: (strength: number, fixed: number) => string,
]

/**
 * The runes: fighting attribute, and skill with its strength per level and a number that is the same on all levels. The
 * server's `fights/skills.ts` implements the skills. Saved data refers to runes by number, so add new ones at the end.
 */
const lines: Line[] = [
  ['火种符石', 'runeEmber', 3, 8, '余烬', 4, 20, (n, chance) => `攻击时有${chance}%的概率点燃对手，两回合内每回合损失相当于攻击力${n}%的生命。`],
  ['露珠符石', 'runeDew', 3, 6, '晨露', 2, 0, n => `每回合开始时恢复${n}%的生命。`],
  ['藤蔓符石', 'runeVine', 3, 10, '缠绕', 3, 20, (n, chance) => `受到攻击时有${chance}%的概率缠住对手，使其速度降低${n}%。`],
  ['流云符石', 'runeCloud', 3, 7, '云隐', 2, 0, n => `生命低于一半时，闪避提高${n}%。`],
  ['惊雷符石', 'runeThunder', 4, 11, '落雷', 10, 100, (n, least) => `每三回合召来落雷，造成${least + n}%攻击力的伤害。`],
  ['寒霜符石', 'runeFrost', 4, 28, '冰封', 3, 10, (n, least) => `攻击时有${least + n}%的概率冰冻对手一回合。`],
  ['磐岩符石', 'runeRock', 4, 32, '石肤', 4, 0, n => `战斗开始时获得护盾，抵挡相当于生命${n}%的伤害。`],
  ['疾风符石', 'runeGale', 4, 9, '风刃', 3, 0, n => `每次连击后，攻击提高${n}%，最多叠加五层。`],
  ['龙炎符石', 'runeDragon', 5, 26, '龙息', 20, 200, (n, least) => `第五回合喷出龙息，造成${least + n}%攻击力的伤害。`],
  ['月影符石', 'runeMoon', 5, 27, '月食', 3, 0, n => `战斗开始的两回合内，对手的防御降低${n * 2}%。`],
  ['圣光符石', 'runeLight', 5, 22, '复苏', 5, 10, (n, least) => `第一次倒下时复活，并恢复${least + n}%的生命。`],
  ['星环符石', 'runeStar', 6, 23, '星环降临', 2, 0, n => `每次触发其他符石时，攻击、防御和速度提高${n}%，最多叠加五层，直到战斗结束。`],
]

export const runes = lines.map(([name, icon, quality, attribute, skillName, strength, fixed, desc], index) => ({
  id: index + 1,
  name,
  icon,
  quality,
  attribute,
  skillName,
  strength,
  fixed,
  descOf: (level: number) => desc(strength * level, fixed),
  /** The item that pays for the rune. */
  debris: 61 + index,
  /** Its `Spell` row. The row for skill level n is n places further. */
  skill: 4000 + (index + 1) * 10,
  /** Shows in a fight that the skill has triggered. */
  buff: 401 + index,
}))

/** The skill rises one level for every five levels of the rune. */
export const runeLevels = 30
export const skillLevels = 6
export const skillLevel = (level: number) => Math.max(1, Math.ceil(level / 5))
