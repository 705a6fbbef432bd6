import { pack } from '../goods'
import { round } from '../growth'
import { stageName } from '../quests'

type Ability = [id: number, stage: number, name: string, attribute: number, value: number]

/**
 * Can be learned once their stage is passed; each costs more than the one before. Saved data refers to them by number:
 * a new ability takes the next free number, wherever it is in the list.
 */
const abilities: Ability[] = [
  [1, 3, '旅人的体魄', 1, 600],
  [2, 8, '猎手的直觉', 2, 60],
  [3, 14, '巨岩的坚韧', 3, 60],
  [4, 20, '疾风的脚步', 4, 40],
  [5, 28, '巨熊的生命', 1, 1500],
  [6, 36, '烈焰的锋芒', 2, 160],
  [7, 45, '古树的庇护', 3, 160],
  [8, 55, '闪电的身法', 4, 80],
  [9, 70, '巨龙的心脏', 1, 6000],
  [10, 85, '星辰的利刃', 2, 500],
  [11, 100, '群山的壁垒', 3, 500],
  [12, 120, '流星的轨迹', 4, 240],
  [13, 140, '古龙的血脉', 1, 9000],
  [14, 150, '流火的锋刃', 2, 1400],
  [15, 160, '陨铁的护甲', 3, 700],
  [16, 170, '星环的指引', 4, 280],
  [17, 182, '云海的呼吸', 1, 11000],
  [18, 194, '银河的倒影', 2, 1900],
  [19, 206, '极光的帷幕', 3, 950],
  [20, 218, '彗星的尾羽', 4, 360],
  [21, 230, '大地的脉搏', 1, 14000],
  [22, 240, '烈日的怒火', 2, 2400],
  [23, 250, '星核的外壳', 3, 1200],
  [24, 260, '时光的缝隙', 4, 430],
  [25, 275, '远古的呼唤', 1, 18000],
  [26, 290, '雷云的咆哮', 2, 3000],
  [27, 305, '冰川的意志', 3, 1600],
  [28, 320, '流光的残影', 4, 520],
  [29, 340, '巨树的根须', 1, 23000],
  [30, 360, '恒星的余晖', 2, 3900],
  [31, 380, '月背的寂静', 3, 2100],
  [32, 400, '星河的奔流', 4, 650],
  [33, 425, '创世的心跳', 1, 30000],
  [34, 450, '万剑的共鸣', 2, 5200],
  [35, 475, '无垠的夜幕', 3, 2800],
  [36, 500, '时间的尽头', 4, 850],
]

/** The first twelve cost what a player earns in a day or two, the others what he has saved by then. */
const price = (place: number) => round(2000 * place ** 2 * 1.15 ** Math.max(0, place - 12))

const attributeNames: Record<number, string> = { 1: '生命', 2: '攻击', 3: '防御', 4: '速度' }

export default Object.fromEntries(
  abilities.map(([id, stage, desc, typp, param], index) => [
    id,
    {
      ...{ desc, stage, typp, param },
      detailed_desc: `${attributeNames[typp]}永久增加[color=#2f8a3d]${param}[/color]\n通过冒险${stageName(stage)}后可以学习`,
      rank: index + 1,
      cost: pack({ gold: price(index + 1) }),
    },
  ]),
)
