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
    /** 3 x 3 cells, row by row: 0 empty, 1 to 4 a colour. */
    shape: numbers,
    /** Shifts the picture, in steps of 28 pixels. */
    site_x: number.or(0),
    site_y: number.or(0),
  }),

  GemDrawing: table({
    name: translated,
    desc: translated,
    icon: picture('IconItemBig'),
    quality,
    /** The lowest gem level that counts, 0 for all. */
    usable: number.or(0),
    /** Colour (0 any), attribute, value for each cell. */
    base_effect: groups,
    /** Kind, attribute, value. */
    extra_effect: groups.to('GemEffect'),
  }),

  /** Kinds of extra effects: 1 for a full board, 2 for each gem. */
  GemEffect: table({ icon: picture('IconGem') }),

  /** The five kinds of raw stones. */
  Rough: table(
    {
      name: translated,
      cost: costs,
      /** What each stone holds, and the gems that some hold besides. */
      probability1: draws.to('Item'),
      probability2: draws.to('Gem'),
    },
    { from: 1 },
  ),

  /** Keyed by score level. */
  RoughIntegral: table({ integral: number, reward: items }),

  Rune: table({
    name: translated,
    icon: picture('IconItemBig'),
    quality,
    /** The spell of a level is this plus the level's `skill_level`. */
    skill: number.to('Spell'),
    /** The item that pays for it. */
    debris: number.to('Item'),
    attr: attrs,
    attr_level: attrs,
  }),

  /** Keyed by rune quality and level: `3_0` is the activation. */
  RuneLevel: table({ cost: number, skill_level: number, prompt: number.or(0) }, { from: 0 }),

  /** Bonds of runes, keyed by group and level: `1_2`. */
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

  /** Keyed by the wing's level over all ranks. */
  Wings: table({ name: translated.or(''), rank: number, level: number, cost: costs, attr: attrs }),

  /** Keyed by slot and enchant level: `1_0`. */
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
    /** The last wing level of the rank. */
    level_max: number,
    /** Price of reaching the rank. */
    cost_rank: costs,
    attr_rank: attrs,
  }),

  WingsSkin: table({
    name: translated,
    icon: picture('IconWing'),
    quality,
    /** Worn by a figure, and shown large. */
    skin: animation,
    show_skin: animation,
    /** 1 is offered in the list. */
    show: number.or(1),
    attr: attrs,
    /** Multiplied by the wing's rank. */
    attr_rank: attrs,
    price: costs,
  }),
}
