type Line = [name: string, icon: string, buff: number, desc: string]

/**
 * The skills of dragons. Each dragon that appears has a few of them. `buff` shows the skill in the fight; the server's
 * `fights/skills.ts` implements it.
 */
const lines: Line[] = [
  ['烈焰吐息', 'dragonBreath', 501, '每三回合喷出烈焰，使对手燃烧两回合。'],
  ['龙威', 'dragonRoar', 506, '战斗开始时发出咆哮，对手的攻击降低15%。'],
  ['坚鳞', 'dragonScales', 504, '受到的暴击伤害降低30%。'],
  ['振翼狂风', 'dragonWings', 508, '每四回合掀起狂风，对手的速度降低20%。'],
  ['陨星', 'dragonMeteor', 503, '第十回合召来陨星，造成三倍攻击力的伤害。'],
  ['逆鳞', 'dragonRage', 505, '生命每减少一成，攻击提高5%。'],
  ['龙血', 'dragonBlood', 510, '每回合恢复少量生命。'],
  ['裂爪', 'dragonClaws', 502, '攻击时有25%的概率撕开伤口，使对手流血三回合。'],
]

export const dragonSkills = lines.map(([name, icon, buff, desc], index) => ({
  ...{ id: 5001 + index, name, icon, desc, buff },
}))
