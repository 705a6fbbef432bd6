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
  translated,
} from '../fields'

/** Gems, raw stones, runes and wings. */
export const gear = {
  Gem: table({
    level: number,
    /** 3 × 3 cells, row by row: 0 is empty, 1 to 4 are colours. */
    shape: numbers,
    /** Offset of the picture in steps of 28 design pixels. */
    site_x: number.or(0),
    site_y: number.or(0),
  }),

  GemDrawing: table({
    name: translated,
    desc: translated,
    icon: picture('IconItemBig'),
    quality,
    /** Lowest gem level that counts, 0 for all. */
    usable: number.or(0),
    /** Colour (0 for any), attribute, and value per cell. */
    base_effect: groups,
    /** Kind, attribute, value. */
    extra_effect: groups.to('GemEffect'),
  }),

  /** Kinds of extra effects: 1 for a full board, 2 per gem. */
  GemEffect: table({ icon: picture('IconGem') }),

  /** The five kinds of raw stones. */
  Rough: table(
    {
      name: translated,
      cost: costs,
      /** Content of each stone, and gems that some contain in addition. */
      probability1: draws.to('Item'),
      probability2: draws.to('Gem'),
    },
    { from: 1 },
  ),

  /** By score level. */
  RoughIntegral: table({ integral: number, reward: items }),

  Rune: table({
    name: translated,
    icon: picture('IconItemBig'),
    quality,
    /** The spell of a level is this number plus the level's `skill_level`. */
    skill: number.to('Spell'),
    /** Item that pays for it. */
    debris: number.to('Item'),
    attr: attrs,
    attr_level: attrs,
  }),

  /** By rune quality and level. `3_0` is the activation. */
  RuneLevel: table({ cost: number, skill_level: number, prompt: number.or(0) }, { from: 0 }),

  /** Bonds of runes, by group and level: `1_2`. */
  RuneTrammels: table(
    {
      name: translated,
      desc: translated,
      group: number,
      quality,
      combination: groups.to('Rune'),
      attr: attrs,
    },
    { from: 1 },
  ),

  /** By the wings' level, counted over all ranks. */
  Wings: table({ name: translated.or(''), rank: number, level: number, cost: costs, attr: attrs }),

  /** By slot and enchant level: `1_0`. */
  WingsFuLing: table(
    {
      rank: number,
      level: number,
      /** Chance in hundredths of a percent. */
      rate: number,
      cost: costs,
      attr: attrs,
    },
    { from: 0 },
  ),

  WingsRank: table({
    /** Last level of the rank. */
    level_max: number,
    /** Price of the rank. */
    cost_rank: costs,
    attr_rank: attrs,
  }),

  WingsSkin: table({
    name: translated,
    icon: picture('IconWing'),
    quality,
    /** Animation on a figure, and in large. */
    skin: animation,
    show_skin: animation,
    /** 1 appears in the list. */
    show: number.or(1),
    attr: attrs,
    /** Multiplied by the rank of the wings. */
    attr_rank: attrs,
    price: costs,
  }),
}
