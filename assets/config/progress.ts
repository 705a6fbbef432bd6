import type { GoalName } from '../../src/tables/goals'

/** Features by the id that gates them: name, and the level that opens those that no main quest opens. */
export const features: Record<number, [name: string, level?: number]> = {
  1: ['关卡', 1],
  2: ['魔法果树', 1],
  3: ['冒险'],
  4: ['野外首领'],
  5: ['竞技场'],
  6: ['翅膀'],
  7: ['自动战斗', 1],
  8: ['领地'],
  9: ['跨服', 60],
  10: ['特权', 5],
  11: ['符石'],
  12: ['原石'],
  13: ['军团'],
  14: ['魔龙讨伐'],
  15: ['精灵', 1],
  16: ['魔法阵升级'],
  17: ['自动召唤'],
  18: ['主城', 1],
  19: ['无尽之塔'],
  20: ['宝石'],
  21: ['宠物'],
  22: ['挑战'],
  23: ['野外', 1],
  24: ['世界聊天', 10],
  25: ['寻宝'],
  26: ['封印魔王'],
  27: ['骑士称号', 12],
  28: ['商店', 3],
  29: ['翅膀附灵', 45],
  30: ['改名', 8],
  31: ['领地掠夺', 30],
  101: ['每日福利', 6],
  102: ['新手礼包', 2],
  103: ['新服活动', 4],
  104: ['折扣礼包', 4],
  105: ['累充豪礼', 4],
  106: ['目标奖励', 4],
  107: ['限时任务', 4],
  108: ['每日礼包', 7],
  109: ['今日充值', 7],
  110: ['基金', 9],
  113: ['月卡', 6],
  114: ['限时礼包', 10],
  115: ['流派选择', 25],
  116: ['限时庆典', 20],
  117: ['精灵矿场', 22],
  118: ['宠物花园', 24],
  119: ['勇者挖宝', 26],
  120: ['传奇竞技场', 50],
  122: ['战令', 14],
  124: ['精灵馈赠', 11],
  125: ['限时基金', 18],
  126: ['星环之路', 13],
  127: ['星环钥匙', 16],
  128: ['充值有礼', 10],
  129: ['七日签到', 9],
  130: ['领地管家', 28],
  131: ['森林宝盒', 21],
  132: ['深渊冒险', 40],
}

export interface MainQuest {
  goal: GoalName
  count: number
  /** The bar of goals that have one. */
  param?: number
  /** Features that open when it is done. */
  opens?: number[]
  /** A frame for the hero's portrait that it brings besides. */
  frame?: number
}

const quest = (goal: GoalName, count: number, param?: number): MainQuest => ({ goal, count, param })
const opening = (opens: number[], goal: GoalName, count: number, param?: number): MainQuest => ({
  ...quest(goal, count, param),
  opens,
})

/**
 * Something to do that can always be done, by the first round that asks for it. A new errand changes what that round and
 * all later ones ask for, so it begins with one that no player has reached yet.
 */
const errands: Record<number, MainQuest[]> = {
  1: [
    quest('fightArena', 15),
    quest('findTreasure', 30),
    quest('spendDiamonds', 200),
    quest('gather', 5),
    quest('treasureOrder', 1),
    quest('fightWildBoss', 1),
    quest('recruit', 2),
  ],
}

/**
 * What comes when everything is open, five quests at a time. What players have by then differs more and more, so the
 * line asks for deeds: they count from the moment at which it names them.
 */
function round(number: number): MainQuest[] {
  const known = Object.entries(errands).flatMap(([first, added]) => (Number(first) <= number ? added : []))
  const deeds = [0, 1, 2, 3].map(place => known[(4 * number + place) % known.length]!)
  return [quest('summon', Math.min(500, 200 + 5 * number)), ...deeds]
}

/**
 * The main line: a new thing to do every few quests, and the old ones come back harder. Players keep the place that
 * they have reached, so a quest in the middle changes its place with another; new ones come at the end.
 */
export const mainLine: MainQuest[] = [
  quest('summon', 1),
  quest('equipWorn', 5, 1),
  quest('takeMail', 1),
  quest('level', 2),
  opening([3], 'summon', 5),
  quest('stage', 1),
  opening([16], 'sell', 3),
  quest('circleLevel', 2),
  quest('stage', 3),
  quest('recruit', 1),
  quest('servitorsInTeam', 2),
  opening([17], 'summon', 10),
  quest('level', 5),
  quest('stage', 6),
  opening([4, 22], 'equipWorn', 8, 1),
  quest('fightWildBoss', 1),
  quest('servitorLevel', 3),
  opening([5], 'stage', 10),
  quest('fightArena', 1),
  quest('summon', 30),
  quest('circleLevel', 3),
  opening([21], 'level', 8),
  quest('hatch', 1),
  quest('fairyLevel', 3),
  { ...quest('stage', 14), frame: 201 },
  quest('equipWorn', 10, 1),
  opening([8], 'fightArena', 2),
  quest('gather', 1),
  quest('farmers', 2),
  quest('summon', 40),
  quest('stage', 18),
  opening([6], 'level', 10),
  quest('wingLevel', 2),
  quest('servitorLevel', 8),
  quest('circleLevel', 4),
  quest('stage', 22),
  opening([12], 'fightWildBoss', 2),
  quest('cutStone', 10),
  quest('equipWorn', 12, 2),
  quest('summon', 60),
  quest('stage', 26),
  opening([25], 'level', 13),
  quest('findTreasure', 3),
  quest('treasureOrder', 1),
  quest('servitorsInTeam', 3),
  quest('stage', 28),
  opening([13], 'circleLevel', 5),
  quest('inLegion', 1),
  quest('fairyLevel', 6),
  quest('wingLevel', 6),
  quest('summon', 80),
  opening([11], 'stage', 31),
  quest('runes', 1),
  quest('findTreasure', 10),
  quest('equipWorn', 8, 3),
  { ...quest('level', 15), frame: 202 },
  opening([20], 'stage', 36),
  quest('gemsSet', 2, 1),
  quest('composeGem', 1),
  quest('servitorLevel', 15),
  quest('recruit', 2),
  opening([19], 'circleLevel', 6),
  quest('towerFloor', 3),
  quest('fightArena', 5),
  quest('stage', 38),
  quest('equipWorn', 12, 3),
  opening([26], 'level', 17),
  quest('runes', 2),
  quest('wingLevel', 12),
  quest('summon', 120),
  quest('stage', 44),
  quest('sealLevel', 2),
  quest('fairyLevel', 8),
  quest('houseLevel', 2),
  quest('circleLevel', 7),
  quest('towerFloor', 10),
  quest('farmers', 3),
  quest('servitorsInTeam', 5),
  quest('stage', 52),
  opening([14], 'level', 24),
  quest('equipWorn', 8, 4),
  quest('gemsSet', 4),
  quest('findTreasure', 40),
  quest('sealLevel', 7),
  quest('summon', 160),
  quest('stage', 62),
  quest('servitorLevel', 25),
  quest('circleLevel', 9),
  quest('towerFloor', 16),
  quest('wingLevel', 20),
  quest('level', 28),
  quest('equipWorn', 12, 4),
  quest('stage', 72),
  quest('runes', 4),
  quest('houseLevel', 3),
  quest('fairyLevel', 12),
  quest('summon', 200),
  quest('sealLevel', 12),
  quest('stage', 85),
  quest('circleLevel', 12),
  quest('level', 31),
  quest('towerFloor', 20),
  quest('servitorsInTeam', 7),
  quest('equipWorn', 8, 5),
  quest('wingLevel', 30),
  quest('stage', 90),
  quest('gemsSet', 6, 2),
  quest('summon', 300),
  quest('level', 32),
  quest('circleLevel', 13),
  quest('stage', 94),
  quest('equipWorn', 12, 5),
  quest('towerFloor', 24),
  quest('sealLevel', 16),
  quest('servitorLevel', 32),
  quest('stage', 97),
  quest('level', 33),
  quest('circleLevel', 14),
  quest('summon', 300),
  quest('findTreasure', 20),
  quest('stage', 99),
  quest('level', 34),
  ...Array.from({ length: 175 }, (_, index) => round(index + 1)).flat(),
]

/** Other quests begin at 3001. */
export const mainQuestId = (place: number) => 2000 + place
