/**
 * Goals of quests: the `condition` of a `Task` row. `count` is the target and `param` the minimum to reach. Goals in
 * the first group compare the player's state; the others count actions since the quest appeared.
 */
export const Goal = {
  level: 1,
  /** Adventure stages passed, in all chapters. */
  stage: 2,
  circleLevel: 3,
  /** Worn pieces of quality `param` or better. */
  equipWorn: 4,
  servitorsInTeam: 5,
  servitorLevel: 6,
  /** Treasure tool `param` has reached the level. Shown without a count. */
  toolLevel: 7,
  fairyLevel: 8,
  wingLevel: 9,
  farmers: 10,
  houseLevel: 11,
  inLegion: 12,
  towerFloor: 13,
  /** With `param` 1 the floor of this period, otherwise the highest ever. */
  sealLevel: 14,
  /** Battle power. */
  power: 15,
  /** Gems in the drawing, of level `param` or better. */
  gemsSet: 16,
  runes: 17,
  vip: 18,
  /** Yuan paid in total, and today; days with a payment since the quest appeared. */
  paid: 19,
  paidToday: 20,
  paidDays: 21,

  login: 101,
  summon: 102,
  sell: 103,
  fightStage: 104,
  fightWildBoss: 105,
  fightArena: 106,
  fightLegionBoss: 107,
  fightCrossArena: 108,
  fightSeal: 109,
  recruit: 110,
  hatch: 111,
  gather: 112,
  findTreasure: 113,
  treasureOrder: 114,
  cutStone: 115,
  composeGem: 116,
  enchantWing: 117,
  helpLegion: 118,
  watchAd: 119,
  spendDiamonds: 120,
  share: 121,
  dig: 122,
  sendMiners: 123,
  gatherGarden: 124,
  /** Lottery draws of the event that the quest belongs to. */
  draw: 125,
  /** Mails whose attachments were claimed. */
  takeMail: 126,
  visitPage: 127,
} as const

export type GoalName = keyof typeof Goal

/** Whether the goal may be reached already when the quest appears. */
export const comparesState = (goal: number) => goal < Goal.login
