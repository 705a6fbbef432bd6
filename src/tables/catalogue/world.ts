import { costs, groups, items, number, numbers, picture, table, text, translated } from '../fields'

/** Legion, mail and territory. */
export const world = {
  /** Treasure caves. */
  Cave: table(
    {
      name: translated,
      desc: translated,
      pic: picture('LingDi'),
      /** Progress that completes it. */
      total: number,
      shop_id: number.to('Shop'),
      reward: items,
    },
    { from: 1 },
  ),

  /** By legion level. */
  Legion: table({ member: number, exp: number }, { from: 1 }),

  /** Kinds of help that a legion gives. */
  LegionAid: table({ desc: translated, reward: items }),

  /** By a player's legion title plus 1. */
  LegionPosition: table({ position: translated, permission: numbers }),

  /** The daily chests. */
  LegionReward: table({ reward_exp: number, reward: items }, { from: 1 }),

  /** Names of mail parameters in `content` are replaced by their values. */
  Mail: table({ title: translated, content: translated, items }),

  /** Resources on a player's land. */
  Territory: table({
    name: translated,
    desc: translated.or(''),
    icon: picture('LingDi'),
    level: number,
    /** Maximum number of farmers. */
    amount: number,
    mysterious: number.or(0),
    /** Seconds that one farmer needs. */
    time: number,
    resource: items,
  }),

  /** Resources that the steward can gather: resource, its level, player level. */
  TerritoryAuto: table({ resource_name: text, param1: groups.to('Territory') }),

  /** Price of each farmer. */
  TerritoryPersonnel: table({ cost: costs }, { from: 1 }),
}
