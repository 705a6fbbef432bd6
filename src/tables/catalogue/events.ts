import { draws, items, number, numbers, picture, quality, table, translated } from '../fields'

const unlock_id = number.to('Unlock')

/** Events: dig, mine, garden, the rotating theme, keys, journey and forest boxes. */
export const events = {
  ActivityLoop: table({
    name: translated.or(''),
    task_id: numbers.to('Task'),
    loop_gift: numbers.to('Shop'),
    systimer_s: numbers,
    systimer_b: numbers,
    loop_time: number,
  }),

  /** Layers of the dig. */
  Caving: table(
    {
      /** Shovels per dig. */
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
    /** Chance as shown in the overview, which groups the rewards by it. */
    show_pro: number,
    limit: number,
  }),

  /** A box contains its `reward`, or the player's choice from `option`. */
  ForestBox: table({ reward: items, option: items }, { from: 1 }),

  Garden: table({
    /** Capacity of the store. */
    top_limit: number,
    dispatch_total: number,
    /** Seconds. */
    collect_time: number,
    collect_reward: draws,
    collect_item: items,
  }),

  /** Shared by all three events, by unlock id. */
  GardenGift: table({ unlock_id, shop_id: number.to('Shop') }),
  GardenRanking: table({ unlock_id, upper: number, lower: number, personal_reward: items }),

  GardenRoulette: table({
    name: translated.or(''),
    unlock_id,
    /** 1 is a jackpot. */
    type_id: number.or(0),
    /** Position on the wheel, from 1. */
    slot: number,
    reward: items,
    icon: items,
    show_pro: number,
    limit: number,
  }),

  /** The first quest of each chain. Row 1 is gathering in the garden, 2 the garden, 3 the mine, 4 the dig. */
  GardenTask: table({
    task_name: translated.or(''),
    show_task: numbers.to('Task'),
    task_id: numbers.to('Task'),
  }),

  /** Rewards for unlocked features. */
  Journey: table({
    desc: translated,
    pic: picture('ActZRZL'),
    unlock: unlock_id,
    /** 0 is live, anything else is announced for later. */
    staytuned: number.or(0),
    reward: items,
  }),

  /** Mines. The client reads the row with id n at index n - 1. */
  Ore: table(
    {
      name: translated,
      desc: translated,
      ore_quality: quality,
      ore_pic: picture('ActShimo'),
      /** Servitor quality that earns the bonus. */
      servitor_quality: quality,
      /** Number of servitor places. */
      miner: number,
      /** Minimum and maximum of the ore. */
      ore_get: numbers,
      reward: items,
      reward_s: draws,
    },
    { from: 1 },
  ),

  /** By key (1 junior, 2 senior) and level: `1_1`. */
  ZarnuKey: table(
    {
      key_type: number,
      key_level: number,
      /** Key experience needed for the level. */
      cost: number,
      /** The second number is the bonus in ten-thousandths. */
      param: numbers,
    },
    { from: 1 },
  ),
}
