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
  /** Servitors given as items. */
  CustomServitor: table({
    name: translated,
    quality,
    /** Part ids for positions 1 to 5 of the look, 0 for none. */
    skin: numbers,
    /** The four base stats. */
    attr: numbers,
    talent: numbers.to('ServitorTalent'),
  }),

  ExclusiveServitor: table({
    name: translated,
    quality,
    skin: numbers,
    /** Talents in addition to the places of its grade and ranks. */
    talent: numbers.to('ServitorTalent'),
  }),

  /** The client reads the row with id n at index n - 1. */
  Fairy: table(
    {
      name: translated,
      icon: number.to('Portrait'),
      quality,
      /** Animations: `show_skin` is the large one, `skin` is shown beside the hero at the offset `site`. */
      show_skin: animation,
      skin: animation,
      site: numbers,
      attr: attrs,
      attr_2: attrs,
      attr_level: attrs,
      max_level: number,
      release_items: items,
      /** Earnings in a labour slot. */
      dispatch: number,
    },
    { from: 1 },
  ),

  /** By fairy rank. */
  FairyDevelopConsume: table({
    cost_level: costs,
    cost_rank: costs,
    /** Ten-thousandths. */
    garden_output: number,
  }),

  /** Teams of fairies with a bonus. */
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
      /** Fairy quality, and chance in hundredths of a percent. */
      drop_show: groups.to('EquipQuality'),
      cost: costs,
    },
    { from: 1 },
  ),

  /** Yield of a fairy in the garden, by quality. */
  FairyRank: table({ quality, garden_add: number }),

  /** 1 is the normal refresh of the eggs, 2 the super refresh. */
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

  /** By a servitor's `conf_id`. Items of a quality use the row with that number. */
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
      /** Experience needed for the next level. */
      exp: number,
    },
    { from: 1 },
  ),

  ServitorName: table({ xing: translated, ming: translated }),

  ServitorRank: table({
    /** Highest level of this rank. */
    level: number,
    /** Talent places added by the ranks up to this one. */
    talent: number,
    attr_rank: numbers,
    cost_rank: costs,
    desc: translatedTexts,
  }),

  /** By quality and rank: `3_1`. */
  ServitorRankCost: table({ cost: costs }),

  /** 1 is the normal pool, 2 the high pool. */
  ServitorRecruit: table({
    not: translated.or(''),
    /** Normal refreshes per day. */
    times: number.or(0),
    /** High refreshes until a guaranteed find. */
    baodi: number.or(0),
    incubate: draws.to('Servitor'),
    cost: costs,
  }),

  /** By position and part: `2_7`. */
  ServitorSkin: table({
    skin: animation,
    /** For a body: the height at which the part of position 3 sits. */
    canopy_shifting: number.or(0),
    /** For a part of position 4: how much higher it sits. */
    jewelry_shifting: number.or(0),
  }),

  /** By the part at position 2. */
  ServitorSkinBody: table({
    servitor_head: number.to('Portrait'),
    /** `img_shimo` followed by this number is the full picture. */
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
    /** Relative frequency; 0 for talents of single servitors. */
    weight: number.or(0),
    /** Bonus to the servitor's own stats, in ten-thousandths. */
    own: attrs,
    /** Bonus to the hero while the servitor is in the team. */
    hero: attrs,
    /** Extra experience from food, in ten-thousandths. */
    food: number.or(0),
  }),
}
