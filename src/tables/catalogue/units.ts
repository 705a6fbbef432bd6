import {
  animation,
  attrs,
  costs,
  draws,
  groups,
  items,
  number,
  numbers,
  quality,
  table,
  translated,
  translatedTexts,
} from '../fields'

/** Servitors and fairies. */
export const units = {
  /** Servitors that are given as items. */
  CustomServitor: table({
    name: translated,
    quality,
    /** Part ids of the look at positions 1 to 5, 0 for none. */
    skin: numbers,
    /** The four base values. */
    attr: numbers,
    talent: numbers.to('ServitorTalent'),
  }),

  ExclusiveServitor: table({
    name: translated,
    quality,
    skin: numbers,
    /** Talents beyond the places of its grade and ranks. */
    talent: numbers.to('ServitorTalent'),
  }),

  /** Readers take the row of id n from place n - 1. */
  Fairy: table(
    {
      name: translated,
      icon: number.to('Portrait'),
      quality,
      /** Shown large, and beside the hero at the offset `site`. */
      show_skin: animation,
      skin: animation,
      site: numbers,
      attr: attrs,
      attr_2: attrs,
      attr_level: attrs,
      max_level: number,
      release_items: items,
      /** What it earns in a labor slot. */
      dispatch: number,
    },
    { from: 1 },
  ),

  /** Keyed by fairy rank. */
  FairyDevelopConsume: table({
    cost_level: costs,
    cost_rank: costs,
    /** Ten-thousandths. */
    garden_output: number,
  }),

  /** Teams of fairies that give a bonus together. */
  FairyHandbook: table(
    { name: translated, quality, combination: numbers.to('Fairy'), attr: attrs },
    { from: 1 },
  ),

  /** Kinds of eggs. */
  FairyIncubate: table(
    {
      name: translated.or(''),
      icon: number,
      incubate: draws.to('Fairy'),
      /** Fairy quality, chance in hundredths of a percent. */
      drop_show: groups.to('EquipQuality'),
      cost: costs,
    },
    { from: 1 },
  ),

  /** What a fairy of a quality yields in the garden. */
  FairyRank: table({ quality, garden_add: number }),

  /** 1 the normal refresh of the eggs, 2 the super one. */
  FairyRefresh: table(
    {
      name: translated,
      refresh: draws.to('FairyIncubate'),
      drop_show: groups.to('FairyIncubate'),
      cost: costs,
      refresh_times: numbers,
    },
    { from: 1 },
  ),

  /** Keyed by a servitor's `conf_id`; items of a quality read the row of that number. */
  Servitor: table({
    quality,
    /** Highest rank. */
    rank: number,
    /** Talent places. */
    talent: number,
    attributes: attrs,
    release_items: items,
  }),

  ServitorLevel: table(
    {
      /** Needed to pass the level. */
      exp: number,
    },
    { from: 1 },
  ),

  ServitorName: table({ xing: translated, ming: translated }),

  ServitorRank: table({
    /** Highest level at the rank. */
    level: number,
    /** Talent places that the ranks up to this one add. */
    talent: number,
    attr_rank: numbers,
    cost_rank: costs,
    desc: translatedTexts,
  }),

  /** Keyed by quality and rank: `3_1`. */
  ServitorRankCost: table({ cost: costs }),

  /** 1 the normal pool, 2 the high one. */
  ServitorRecruit: table({
    not: translated.or(''),
    /** Normal refreshes a day. */
    times: number.or(0),
    /** High refreshes until a sure find. */
    baodi: number.or(0),
    incubate: draws.to('Servitor'),
    cost: costs,
  }),

  /** Keyed by position and part: `2_7`. */
  ServitorSkin: table({
    skin: animation,
    /** Of a body: its height, where the part of position 3 sits. */
    canopy_shifting: number.or(0),
    /** Of a part of position 4: how much higher it sits. */
    jewelry_shifting: number.or(0),
  }),

  /** Keyed by the part at position 2. */
  ServitorSkinBody: table({
    servitor_head: number.to('Portrait'),
    /** `img_shimo` and this is the full picture. */
    skin_id: number,
    combination_canopy: numbers,
    combination_weapon: numbers,
    combination_tail: numbers,
  }),

  ServitorTalent: table({
    name: translated,
    desc: translated,
    quality,
    /** 2 is rare. */
    rare: number.or(1),
    /** How often it is found, beside the others; 0 for the talents of single servitors. */
    weight: number.or(0),
    /** What it adds to the servitor's own stats, in ten-thousandths. */
    own: attrs,
    /** What it adds to the hero while the servitor is in the team. */
    hero: attrs,
    /** More experience from food, in ten-thousandths. */
    food: number.or(0),
  }),
}
