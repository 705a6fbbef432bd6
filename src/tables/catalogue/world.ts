import { costs, groups, items, number, numbers, picture, table, text, translated } from '../fields'

/** Legion, mail and territory. */
export const world = {
  /** Treasure caves. */
  Cave: table(
    {
      name: translated,
      desc: translated,
      pic: picture('LingDi'),
      /** The progress that completes it. */
      total: number,
      shop_id: number.to('Shop'),
      reward: items,
    },
    { from: 1 },
  ),

  /** Keyed by legion level. */
  Legion: table({ member: number, exp: number }, { from: 1 }),

  /** Kinds of requests for assistance. */
  LegionAid: table({ desc: translated, reward: items }),

  /** Keyed by a player's legion title plus 1. */
  LegionPosition: table({ position: translated, permission: numbers }),

  /** The daily chests. */
  LegionReward: table({ reward_exp: number, reward: items }, { from: 1 }),

  /** In `content` the names of a mail's parameters stand for their values. */
  Mail: table({ title: translated, content: translated, items }),

  /** Resources on a player's land. */
  Territory: table({
    name: translated,
    desc: translated.or(''),
    icon: picture('LingDi'),
    level: number,
    /** Most farmers. */
    amount: number,
    mysterious: number.or(0),
    /** Seconds of one farmer. */
    time: number,
    resource: items,
  }),

  /** What the steward can gather: resource, its level, player level. */
  TerritoryAuto: table({ resource_name: text, param1: groups.to('Territory') }),

  /** Price of each farmer. */
  TerritoryPersonnel: table({ cost: costs }, { from: 1 }),
}
