import { draws, items, number, numbers, picture, quality, table, translated } from '../fields'

const unlock_id = number.to('Unlock')

/** Events: digging, mining, the garden, the rotating one, keys, journey and forest boxes. */
export const events = {
  ActivityLoop: table({
    name: translated.or(''),
    task_id: numbers.to('Task'),
    loop_gift: numbers.to('Shop'),
    systimer_s: numbers,
    systimer_b: numbers,
    loop_time: number,
  }),

  /** Layers to dig. */
  Caving: table(
    {
      /** Shovels for one dig. */
      cost: number,
      box: draws,
      reward: items,
      show_box: items,
    },
    { from: 1 },
  ),

  CavingDraw: table({
    name: translated.or(''),
    /** 1 is a jackpot. */
    reward_level: number.or(0),
    reward: items,
    icon: items,
    /** Chance, as the overview groups and shows it. */
    show_pro: number,
    limit: number,
  }),

  /** A box holds its `reward`, or what the player chooses of `option`. */
  ForestBox: table({ reward: items, option: items }, { from: 1 }),

  Garden: table({
    /** Most that the store holds. */
    top_limit: number,
    dispatch_total: number,
    /** Seconds */
    collect_time: number,
    collect_reward: draws,
    collect_item: items,
  }),

  /** Of all three events, by unlock id. */
  GardenGift: table({ unlock_id, shop_id: number.to('Shop') }),
  GardenRanking: table({ unlock_id, upper: number, lower: number, personal_reward: items }),

  GardenRoulette: table({
    name: translated.or(''),
    unlock_id,
    /** 1 is a jackpot. */
    type_id: number.or(0),
    /** Place on the wheel, from 1. */
    slot: number,
    reward: items,
    icon: items,
    show_pro: number,
    limit: number,
  }),

  /** The first quest of each chain: 1 garden gathering, 2 garden, 3 mine, 4 dig. */
  GardenTask: table({
    task_name: translated.or(''),
    show_task: numbers.to('Task'),
    task_id: numbers.to('Task'),
  }),

  /** Rewards for opened features. */
  Journey: table({
    desc: translated,
    pic: picture('ActZRZL'),
    unlock: unlock_id,
    /** 0 is live, else it comes later. */
    staytuned: number.or(0),
    reward: items,
  }),

  /** Mines: readers take the row of id n from place n - 1. */
  Ore: table(
    {
      name: translated,
      desc: translated,
      ore_quality: quality,
      ore_pic: picture('ActShimo'),
      /** The servitor quality that earns the bonus. */
      servitor_quality: quality,
      /** Servitor places. */
      miner: number,
      /** Least and most ore. */
      ore_get: numbers,
      reward: items,
      reward_s: draws,
    },
    { from: 1 },
  ),

  /** Keyed by key (1 junior, 2 senior) and level: `1_1`. */
  ZarnuKey: table(
    {
      key_type: number,
      key_level: number,
      /** Key experience that reaches the level. */
      cost: number,
      /** The second number is the bonus in ten-thousandths. */
      param: numbers,
    },
    { from: 1 },
  ),
}
