/*
 * Turns a goal with its target number into a finished quest row: the Chinese text, the screen that
 * the player is sent to, the reward and the numeric task type. The goal picks a text function and
 * an optional screen from one table, and the kind picks the type from another, so `quest` itself
 * has no case for a single goal. Quality, gem and tool names are looked up by numbers that start
 * at 1, hence the `- 1` at each lookup. `growth.ts` also relies on the number of qualities and
 * throws on loading if its strengths don't match.
 */
import { gemGrades } from '../../src/tables/gemBoard'
import { Goal, type GoalName } from '../../src/tables/goals'
import { TaskType } from '../../src/tables/tasks'
import { from, type WayName } from './ways'
import { wingStage } from './wings'

/**
 * Counted goods have class 1, as `pack` writes them; `one` writes the other classes with a count
 * of 1. An empty list means no reward. Joined lists aren't merged, so an item may occur twice.
 */
export type Items = [clazz: number, id: number, count: number][]

/** From the plainest, 1, to the rarest. */
export const qualityNames = ['普通', '优秀', '稀有', '史诗', '传说', '神话', '不朽', '永恒', '星辉']

/** A stage as displayed, such as "2-3": region, and stage in it. */
export const stageName = (stage: number) => `${Math.ceil(stage / 10)}-${((stage - 1) % 10) + 1}`

/**
 * Text of a quest by goal, and the screen where it is done. Without a screen, main quests point at the summon button.
 */
const goals: Record<GoalName, [text: (count: number, param: number) => string, way?: WayName]> = {
  level: [n => `角色升到${n}级`],
  stage: [n => `通过冒险${stageName(n)}`, 'adventure'],
  circleLevel: [n => `魔法阵升到${n}级`, 'circle'],
  equipWorn: [(n, bar) => `穿戴${n}件${bar > 1 ? `${qualityNames[bar - 1]}以上的` : ''}装备`],
  servitorsInTeam: [n => `让${n}只精灵上阵`, 'servitors'],
  servitorLevel: [n => `任意精灵升到${n}级`, 'servitors'],
  toolLevel: [(n, tool) => `${toolNames[tool - 1]}升到${n}级`, 'treasure'],
  fairyLevel: [n => `任意宠物升到${n}级`, 'fairies'],
  wingLevel: [n => `翅膀升到${wingStage(n).rank}阶${wingStage(n).level}级`, 'wings'],
  farmers: [n => `拥有${n}名农夫`, 'farmers'],
  houseLevel: [n => `宝库升到${n}级`, 'treasureHouse'],
  inLegion: [() => '加入一个军团', 'legion'],
  towerFloor: [n => `无尽之塔通过${n}层`, 'tower'],
  sealLevel: [(n, isThisPeriod) => `${isThisPeriod ? '本期' : ''}封印魔王到达${n}层`, 'seal'],
  power: [n => `战力达到${n}`, 'hero'],
  gemsSet: [(n, bar) => `镶嵌${n}颗${bar > 1 ? `${gemGrades[bar - 1]}以上的` : ''}宝石`, 'gems'],
  runes: [n => `激活${n}种符石`, 'runes'],
  vip: [n => `特权升到${n}级`, 'vip'],
  paid: [n => `累计充值${n}元`, 'diamonds'],
  paidToday: [n => `今日充值${n}元`, 'diamonds'],
  paidDays: [n => `累计充值${n}天`, 'diamonds'],

  login: [n => `累计登录${n}天`],
  summon: [n => `召唤${n}件装备`],
  sell: [n => `出售${n}件装备`],
  fightStage: [n => `挑战冒险关卡${n}次`, 'adventure'],
  fightWildBoss: [n => `挑战野外首领${n}次`, 'wildBoss'],
  fightArena: [n => `在竞技场挑战${n}次`, 'arena'],
  fightLegionBoss: [n => `讨伐魔龙${n}次`, 'legionBoss'],
  fightCrossArena: [n => `在传奇竞技场挑战${n}次`, 'crossArena'],
  fightSeal: [n => `在封印之地战斗${n}次`, 'seal'],
  recruit: [n => `招募${n}只精灵`, 'servitors'],
  hatch: [n => `孵化${n}只宠物`, 'eggs'],
  gather: [n => `在领地采集${n}次`, 'territory'],
  findTreasure: [n => `寻宝${n}次`, 'treasure'],
  treasureOrder: [n => `完成${n}个寻宝订单`, 'treasure'],
  cutStone: [n => `打开${n}个原石`, 'stones'],
  composeGem: [n => `合成宝石${n}次`, 'gems'],
  enchantWing: [n => `翅膀附灵${n}次`, 'wings'],
  helpLegion: [n => `援助军团成员${n}次`, 'legion'],
  watchAd: [n => `观看${n}次广告`],
  spendDiamonds: [n => `消耗${n}钻石`, 'shop'],
  share: [n => `分享游戏${n}次`, 'share'],
  visitPage: [n => `访问游戏主页${n}次`, 'share'],
  dig: [n => `挖掘${n}次`, 'dig'],
  sendMiners: [n => `派遣精灵采矿${n}次`, 'mine'],
  gatherGarden: [n => `采集森林精华${n}次`, 'garden'],
  draw: [n => `抽奖${n}次`, 'gardenWheel'],
  takeMail: [n => `领取${n}封邮件的礼物`, 'mail'],
}

/**
 * Tool 1 is the first name, so `toolLevel` needs a `param` from 1 to 4. The default of 0 would put
 * "undefined" into the text.
 */
export const toolNames = ['罗盘', '铁铲', '铁镐', '行囊']

/**
 * Several lists can share a kind, as both `limited` ones do, so only the ids tell their quests
 * apart.
 */
const kinds = {
  stage: TaskType.GUANQIA_TASK,
  main: TaskType.MAIN,
  recharge: TaskType.RECHARGE_TASK,
  rechargeToday: TaskType.TODAY_RECHARGE_TASK,
  target: TaskType.TARGET_REWARD_TASK,
  limited: TaskType.LIMITED_TIME_TASK,
  treasure: TaskType.TREASURE_TASK,
  loop: TaskType.CIRCLEACT_TASK,
  garden: TaskType.FAIRY_TASK,
  mine: TaskType.SHIMO_TASK,
  seal: TaskType.FYYW_TASK,
  knight: TaskType.KNIGHT_TASK,
  dig: TaskType.DIG_TASK,
  shareDaily: TaskType.FACEBOOK_DAY,
  shareOnce: TaskType.FACEBOOK_ALL,
  pass: TaskType.ACTPASS_TASK,
  rechargeDays: TaskType.RECHARGE_DAYS_TASK,
}
/**
 * Follows the keys above, so a misspelled kind in a quest list fails type checking.
 */
export type Kind = keyof typeof kinds

/** A `Task` row. Its text and its screen depend on the goal. */
export function quest(kind: Kind, goal: GoalName, count: number, reward: Items, param = 0) {
  // For `equipWorn` with count 8 and `param` 4, the text names `qualityNames[3]`, 史诗, as the
  // lowest quality that counts; with 0 or 1 it names none.
  const [text, way] = goals[goal]
  return {
    desc: text(count, param),
    count,
    reward,
    typp: kinds[kind],
    getway: way ? from(way) : [],
    condition: Goal[goal],
    param,
  }
}
