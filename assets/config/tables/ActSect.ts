import { numbered, pack } from '../goods'

type Line = [name: string, attribute: number, target: number, rune: number, desc: string[]]

/**
 * In the order of the six buttons. `target` is the attribute value that the hero needs, in hundredths of a percent:
 * about seven good pieces. The reward includes a suitable rune.
 */
const sects: Line[] = [
  ['连击', 9, 1000, 8, ['剑如骤雨，连绵不绝', '一次出手，可以攻击多次', '适合速度高的冒险者']],
  ['反击', 10, 1000, 3, ['以守为攻，后发先至', '受到攻击后立刻还手', '适合生命高的冒险者']],
  ['暴击', 8, 1000, 1, ['一击必杀，绝不拖沓', '暴击时造成成倍的伤害', '适合攻击高的冒险者']],
  ['击晕', 11, 1000, 5, ['雷霆万钧，震慑全场', '被击晕的对手无法行动', '适合喜欢掌控战局的冒险者']],
  ['闪避', 7, 1000, 4, ['身轻如燕，来去无踪', '打不中的攻击没有意义', '适合不爱受伤的冒险者']],
  ['吸血', 6, 1000, 2, ['越战越勇，生生不息', '造成的伤害会恢复自己的生命', '适合喜欢持久战的冒险者']],
]

export default numbered(
  sects.map(([name, attr, param, rune, desc]) => ({
    name,
    desc,
    attr,
    param,
    reward: [[4, rune, 1], ...pack({ diamond: 200, starSand: 200 })],
  })),
)
