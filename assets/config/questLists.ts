import { type Good, one, pack } from './goods'
import type { GoalName } from '../../src/tables/goals'
import { type Items, type Kind, quest } from './quests'

type Reward = (step: number) => Items
type Listed = ReturnType<typeof quest> & { pre_task: number; descbg: number }
export type QuestList = Record<number, Listed>

/**
 * Quests with rising targets that are all open at once. Saved data refers to their ids, and rewards to their positions,
 * so add new steps at the end.
 */
function list(
  first: number,
  kind: Kind,
  goal: GoalName,
  counts: number[],
  reward: Reward,
  param = 0,
): QuestList {
  const rows = counts.map((count, index) => [
    first + index,
    { ...quest(kind, goal, count, reward(index + 1), param), pre_task: 0, descbg: 0 },
  ])
  return Object.fromEntries(rows)
}

/** Quests with rising targets, each opened by the previous one. */
function chain(...parameters: Parameters<typeof list>): QuestList {
  const rows = list(...parameters)
  const [first] = parameters
  for (const id of Object.keys(rows).map(Number)) if (id > first) rows[id]!.pre_task = id - 1
  return rows
}

const diamonds =
  (start: number, more = 0): Reward =>
  step => pack({ diamond: start + more * (step - 1) })
const item =
  (good: Good, start: number, more = 0): Reward =>
  step => pack({ [good]: start + more * (step - 1) })
const both =
  (...rewards: Reward[]): Reward =>
  step =>
    rewards.flatMap(reward => reward(step))

/** An additional reward for one step. */
const once =
  (at: number, gift: Items): Reward =>
  step =>
    step === at ? gift : []

/** `count` numbers from `start`, each one larger by `by`. */
const steps = (start: number, count: number, by = start) =>
  Array.from({ length: count }, (_, i) => start + i * by)

/** Treasure tools: each rank from the second one on is unlocked by a quest. */
export const toolRanks = 5
export const toolQuest = (tool: number, rank: number) => 7000 + tool * 100 + rank
const toolGoals: [goal: GoalName, counts: number[]][] = [
  ['findTreasure', [20, 60, 150, 300]],
  ['treasureOrder', [5, 15, 35, 70]],
  ['findTreasure', [40, 100, 200, 400]],
  ['houseLevel', [3, 6, 9, 12]],
]
const toolRows = toolGoals.flatMap(([goal, counts], index) =>
  counts.map((count, step) =>
    list(toolQuest(index + 1, step + 2), 'treasure', goal, [count], item('treasureCoin', 50 * (step + 1))),
  ),
)

/** Quests that unlock the maps of the treasure hunt from the second on. */
const mapQuests = (map: number, finds: number, level: number, gift: Items = []): QuestList => ({
  ...list(7500 + map * 10, 'treasure', 'findTreasure', [finds], both(item('mapPiece', 20), once(1, gift))),
  ...list(7501 + map * 10, 'treasure', 'houseLevel', [level], item('silver', 2000)),
})

/** Knight ranks: three quests each. */
const knightRank = (rank: number): QuestList => ({
  ...list(12000 + rank * 10, 'knight', 'level', [10 + rank * 4], diamonds(20, 0)),
  ...list(12001 + rank * 10, 'knight', 'summon', [rank * 200], item('starSand', 20 + rank * 10)),
  ...list(12002 + rank * 10, 'knight', 'fightArena', [rank * 8], item('arenaTicket', 2)),
})

/** Targets for the weekly events. A busy player reaches the last steps on Sunday. */
const eventDays = steps(1, 7)
const eventSummons = [50, 150, 300, 500, 800, 2500, 6000, 10000]
const eventDiamonds = [200, 600, 1500, 3000, 6000, 11000]
/**
 * The first five steps give items for the event, later ones star sand. Only daily logins give such items to the end.
 */
const thenStarSand =
  (reward: Reward): Reward =>
  step =>
    step <= 5 ? reward(step) : pack({ starSand: 50 * (step - 4) })

/** Enough for about 30 draws in a week without payments. */
const gardenTickets: Reward = step => pack({ gardenTicket: step === 5 ? 2 : 1 })

/** The first five steps give points for the pass. Only the login chain has a sixth step, with another reward. */
const passMedals: Reward = step => (step <= 5 ? pack({ passPoint: 200 + 100 * step }) : pack({ diamond: 100, starSand: 200 }))

const growing = both(diamonds(20, 10), item('starSand', 50, 10))

/** Every third step of the adventure quests gives a piece of equipment, most others a servitor or a gift pack. */
export const stagesPerStep = 5
export const stepsPerPiece = 3
const pieces = 12
const finds = {
  bag: { 1: 1, 4: 2, 7: 3, 10: 4, 13: 5 },
  servitor: { 2: 1, 5: 2, 8: 3, 11: 5, 14: 6, 17: 8, 20: 9, 23: 10, 26: 11, 32: 16 },
  rareServitor: { 29: 1, 38: 2 },
}
const milestone: Reward = step => {
  const piece = step / stepsPerPiece
  if (Number.isInteger(piece) && piece <= pieces) return one({ equipment: piece })
  return Object.entries<Record<number, number>>(finds).flatMap(([kind, rows]) =>
    rows[step] ? one({ [kind]: rows[step] }) : [],
  )
}

/** All quests except the main quests, by the feature that lists them. Each chain is a list of its own. */
export const questLists = {
  stages: [
    list(
      1001,
      'stage',
      'stage',
      steps(stagesPerStep, 100),
      both(diamonds(50, 5), item('starSand', 20, 2), item('gold', 2000, 1000), milestone),
    ),
  ],

  recharge: [
    list(
      3001,
      'recharge',
      'paid',
      [6, 30, 68, 128, 328, 648, 1000, 2000],
      both(diamonds(120, 200), item('hourglass', 10, 5)),
    ),
  ],
  rechargeToday: [
    list(4001, 'rechargeToday', 'paidToday', [6, 30, 68, 128, 328], both(item('starSand', 100, 100), item('honeyCake', 2, 2))),
  ],
  targets: [
    list(5001, 'target', 'level', [10, 14, 18, 22, 26, 30, 34], both(diamonds(50, 25), item('starCandy', 5, 5))),
    list(5011, 'target', 'circleLevel', [3, 5, 7, 9, 12], item('hourglass', 10, 5)),
    list(5021, 'target', 'stage', [10, 25, 50, 75, 100], item('starSand', 100, 50)),
  ],
  limitedFirst: [
    list(6001, 'limited', 'summon', [50, 500, 2000], item('starSand', 50, 50)),
    list(6011, 'limited', 'fightArena', [5, 25, 60], item('arenaTicket', 3, 2)),
    list(6021, 'limited', 'level', [12, 22, 30], diamonds(50, 50)),
  ],
  limitedSecond: [
    list(6101, 'limited', 'hatch', [3, 15, 30], item('fairyBell', 10, 5)),
    list(6111, 'limited', 'findTreasure', [10, 100, 250], item('mapPiece', 20, 10)),
    list(6121, 'limited', 'circleLevel', [5, 8, 11], item('hourglass', 10, 10)),
  ],

  tools: toolRows,
  secondMap: [mapQuests(2, 30, 2)],
  thirdMap: [mapQuests(3, 80, 4)],
  fourthMap: [mapQuests(4, 150, 6, one({ title: 41 }))],
  fifthMap: [mapQuests(5, 250, 8)],
  sixthMap: [mapQuests(6, 400, 10)],

  /** A busy player completes one round per week. The others are for players who pay. */
  loopStones: [list(8101, 'loop', 'cutStone', [2, 6, 11, 17, 23, 30], growing)],
  loopFairies: [list(8201, 'loop', 'hatch', [1, 3, 6, 10, 15, 20], growing)],
  loopTreasure: [list(8301, 'loop', 'findTreasure', [20, 60, 120, 220, 350, 500], growing)],
  loopGems: [list(8401, 'loop', 'composeGem', [1, 2, 3, 4, 5, 6], growing)],

  gardenGathering: [
    chain(9001, 'garden', 'gatherGarden', [1, 3, 6, 10, 15], gardenTickets),
    chain(9011, 'garden', 'hatch', [1, 3, 6, 10, 15], gardenTickets),
  ],
  garden: [
    chain(9101, 'garden', 'login', eventDays, gardenTickets),
    chain(9111, 'garden', 'summon', eventSummons, thenStarSand(gardenTickets)),
    chain(9121, 'garden', 'draw', [5, 15, 30, 60, 100], item('forestEssence', 1000, 1000)),
    chain(9131, 'garden', 'spendDiamonds', eventDiamonds, thenStarSand(gardenTickets)),
  ],
  mine: [
    chain(10001, 'mine', 'login', eventDays, item('minerFood', 3)),
    chain(10011, 'mine', 'summon', eventSummons, thenStarSand(item('minerFood', 3, 1))),
    chain(10021, 'mine', 'sendMiners', [2, 6, 12, 20, 30, 50], thenStarSand(item('starOre', 50, 50))),
    chain(10031, 'mine', 'spendDiamonds', eventDiamonds, thenStarSand(item('minerHorn', 3, 2))),
  ],
  dig: [
    chain(13001, 'dig', 'login', eventDays, item('courage', 100)),
    chain(13011, 'dig', 'summon', eventSummons, thenStarSand(item('courage', 100, 50))),
    chain(13021, 'dig', 'dig', [10, 30, 60, 100, 150, 220], thenStarSand(item('boneCoin', 5, 5))),
    chain(13031, 'dig', 'spendDiamonds', eventDiamonds, thenStarSand(item('courage', 200, 100))),
  ],

  sealTargets: [
    list(
      11001,
      'seal',
      'sealLevel',
      [...steps(5, 12), ...steps(75, 9, 15)],
      both(item('sealMark', 100, 20), diamonds(30, 5), once(6, one({ title: 33 }))),
      1,
    ),
  ],
  sealLevels: [list(11101, 'seal', 'sealLevel', [...steps(2, 30), ...steps(65, 28, 5)], item('sealMark', 40, 5))],
  knights: steps(1, 11, 1).map(knightRank),

  shareDaily: [list(14001, 'shareDaily', 'share', [1], both(diamonds(20), item('starSand', 20)))],
  shareOnce: [list(15001, 'shareOnce', 'visitPage', [1, 3], diamonds(50, 50))],

  pass: [
    chain(16001, 'pass', 'login', [1, 4, 9, 16, 24, 28], passMedals),
    chain(16011, 'pass', 'summon', [300, 1300, 3100, 5600, 8600], passMedals),
    chain(16021, 'pass', 'fightArena', [20, 100, 250, 430, 650], passMedals),
    chain(16031, 'pass', 'findTreasure', [50, 250, 650, 1250, 1850], passMedals),
    chain(16041, 'pass', 'gather', [10, 50, 120, 200, 290], passMedals),
    chain(16051, 'pass', 'spendDiamonds', [300, 1800, 4300, 7800, 12300], passMedals),
  ],
  rechargeDaysFirst: [
    list(17001, 'rechargeDays', 'paidDays', [1, 2, 3, 5, 7], both(item('starSand', 100, 50), item('fairyBell', 5, 5))),
  ],
  rechargeDaysSecond: [
    list(17101, 'rechargeDays', 'paidDays', [1, 3, 5, 7, 10], both(item('starCandy', 5, 5), item('fairyStone', 50, 50))),
  ],
} satisfies Record<string, QuestList[]>

export const questIds = (lists: QuestList[]) => lists.flatMap(rows => Object.keys(rows).map(Number))
/** Quest ids step by step: the first one of each list, then the second ones. */
export const byStep = (lists: QuestList[]) =>
  Object.keys(lists[0]!).flatMap((_, step) => lists.map(rows => Number(Object.keys(rows)[step])))
export const chainStarts = (lists: QuestList[]) => lists.map(rows => Number(Object.keys(rows)[0]))
