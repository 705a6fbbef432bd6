/**
 * What a quest counts: the `condition` of its Task row, with `count` as the target and `param` as the bar to reach.
 * The first group compares a state of the player; the others count what is done from the moment the quest appears.
 */
export const Goal = {
  level: 1,
  /** Adventure stages passed, over all chapters. */
  stage: 2,
  circleLevel: 3,
  /** Pieces worn, of quality `param` or better. */
  equipWorn: 4,
  servitorsInTeam: 5,
  servitorLevel: 6,
  /** A treasure tool, `param`, has the level: shown without a count. */
  toolLevel: 7,
  fairyLevel: 8,
  wingLevel: 9,
  farmers: 10,
  houseLevel: 11,
  inLegion: 12,
  towerFloor: 13,
  /** With `param` 1 the floor of this period, else the highest ever. */
  sealLevel: 14,
  /** Battle power. */
  power: 15,
  /** Gems set in the drawing, of level `param` or better. */
  gemsSet: 16,
  runes: 17,
  vip: 18,
  /** Yuan paid, in all and today; days with a payment, from the one on which the quest appears. */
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
  /** Mails whose gifts were taken. */
  takeMail: 126,
  visitPage: 127,
} as const

export type GoalName = keyof typeof Goal

/** Whether it may be reached already when a quest appears. */
export const comparesState = (goal: number) => goal < Goal.login
