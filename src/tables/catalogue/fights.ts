import {
  animation,
  attrs,
  costs,
  draws,
  groups,
  items,
  number,
  numbers,
  picture,
  quality,
  table,
  text,
  translated,
} from '../fields'

/** The row applies to ranks from `upper` (the best) to `lower`. */
const ranks = { upper: number, lower: number }

/** Fights: enemies, skills, the adventure, bosses, arenas and trials. */
export const fights = {
  /** By the rival's uid, negated. */
  ArenaBot: table({
    name: translated,
    legion: translated.or(''),
    level: number,
    avatar: text.to('Portrait'),
    battle_id: number.to('BattleId'),
    /** Runes that fight along, with their levels. */
    runes: groups.to('Rune'),
  }),
  /** `reward_type` 1 is daily, anything else weekly. */
  ArenaReward: table({ reward_type: number, ...ranks, reward: items }),

  BattleId: table({
    name: translated,
    /** `FightType` */
    battle_type: number,
    monsterid: number.to('Monster'),
    bg: picture('MaoXianPic'),
  }),

  /** Legion bosses. */
  Boss: table({
    name: translated,
    battle_id: number.to('BattleId'),
    /** Challenges and snipes per day. */
    battle_count: number,
    hunt_count: number,
    random_skill: draws,
    reward: items,
  }),

  /** Stages of a legion boss. `hp` is the total damage at the end of the stage. */
  BossRank: table({ hp: number, reward: draws }, { from: 1 }),

  BossReward: table(
    { ...ranks, personal_reward: items, legion_reward: items, master_reward: items },
    { from: 1 },
  ),

  Buff: table({
    name: translated,
    desc: translated.or(''),
    icon: picture('IconBuff'),
    trigger_effect: animation.or('-1'),
    last_effect: animation.or('-1'),
    end_effect: animation.or('-1'),
    misc: numbers,
    value: numbers,
  }),

  /** By adventure group and stage: `1_12`. */
  Challenge: table(
    {
      chapter: number,
      order: number,
      /** Running number of the stage. */
      cid: number,
      bg: picture('MaoXianPic'),
      battle_id: number.to('BattleId'),
      reward: items,
    },
    { from: 1 },
  ),

  /** By adventure group and chapter. */
  ChallengeReward: table({ cid: number, desc: translated, chapter_reward: items }, { from: 1 }),

  CrossArenaReward: table({ reward_type: number, ...ranks, reward: items }),

  /** Floors of the seal trial. */
  Devil: table(
    {
      name: translated.or(''),
      boss: number.to('BattleId'),
      troop_id: numbers.to('BattleId'),
      reward: items,
      reward_s: draws,
    },
    { from: 1 },
  ),

  DevilQuestion: table({
    question: translated,
    answer1: translated,
    answer2: translated,
    answer3: translated,
    answer4: translated,
    /** The right answer, 1 to 4. */
    right: number,
  }),

  EndlessDisable: table({ trophy_group: draws }),
  EndlessRank: table({ ...ranks, reward: items }),
  /** Price of each trophy slot. */
  EndlessSlot: table({ open: costs }),

  EndlessTower: table(
    {
      battle_id: number.to('BattleId'),
      skip_attr: attrs,
      first_reward: items,
      reward: items,
      /** 1 marks a reward on the progress bar, at position `order`. */
      flag: number.or(0),
      order: number.or(0),
    },
    { from: 1 },
  ),

  EndlessTrophy: table({
    name: translated,
    desc: translated,
    group_desc: translated,
    icon: picture('IconTrophy'),
    quality,
    group: number,
    lv_limit: number,
    /** The attribute, and its gain per level. */
    param1: number.to('BasicAttribute'),
    param2: number,
  }),

  Monster: table({
    name: translated,
    attr: attrs,
    /** 1 is a single drawing, 2 is composed like a player. */
    body_type: number.or(1),
    body: text.to('Body').or('-1'),
    weapon_id: text.to('Body').or('-1'),
    body_id: text.to('Body').or('-1'),
    dun_id: text.to('Body').or('-1'),
    icon: picture('IconMonster'),
  }),

  Spell: table({
    name: translated,
    desc: translated,
    icon: picture('IconSkill'),
    proc_buff: numbers.to('Buff'),
  }),

  Stage: table({ name: translated, buwei: numbers, cost: costs }),

  /** Abilities that can be bought during the adventure. */
  StageActivation: table({
    desc: translated,
    detailed_desc: translated,
    /** Stage that unlocks it; 0 is not listed. */
    stage: number,
    rank: number,
    cost: costs,
    typp: number,
    param: number,
  }),

  StageEvent: table({
    name: translated,
    desc: translated.or(''),
    /** 10 is the door. */
    auto_param: number.or(0),
    attr: attrs,
    drop: draws,
    click_drop: draws,
  }),

  WildBoss: table(
    {
      name: translated,
      /** Which of the two lists it is in. */
      chapter: number,
      unlock_level: number,
      battle_id: number.to('BattleId'),
      reward: items,
      /** Reward of a sweep. */
      reward_2: items,
      /** Price of each sweep of the day. */
      price: costs,
    },
    { from: 1 },
  ),
}
