import { pack } from '../goods'
import { stageName } from '../quests'

type Ability = [stage: number, name: string, attribute: number, value: number]

/** Learned once their stage is passed; each costs more than the one before. */
const abilities: Ability[] = [
  [3, '旅人的体魄', 1, 600],
  [8, '猎手的直觉', 2, 60],
  [14, '巨岩的坚韧', 3, 60],
  [20, '疾风的脚步', 4, 40],
  [28, '巨熊的生命', 1, 1500],
  [36, '烈焰的锋芒', 2, 160],
  [45, '古树的庇护', 3, 160],
  [55, '闪电的身法', 4, 80],
  [70, '巨龙的心脏', 1, 6000],
  [85, '星辰的利刃', 2, 500],
  [100, '群山的壁垒', 3, 500],
  [120, '流星的轨迹', 4, 240],
]

const attributeNames: Record<number, string> = { 1: '生命', 2: '攻击', 3: '防御', 4: '速度' }

export default Object.fromEntries(
  abilities.map(([stage, desc, typp, param], index) => [
    index + 1,
    {
      ...{ desc, stage, typp, param },
      detailed_desc: `${attributeNames[typp]}永久增加[color=#2f8a3d]${param}[/color]\n通过冒险${stageName(stage)}后可以学习`,
      rank: index + 1,
      cost: pack({ gold: 2000 * (index + 1) ** 2 }),
    },
  ]),
)
