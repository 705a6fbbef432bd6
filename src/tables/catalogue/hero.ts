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
  texts,
  translated,
  translatedTexts,
} from '../fields'

/** The hero: attributes, looks, ranks, equipment, the summoning circle. */
export const hero = {
  /** Choices of the automatic modes. */
  Auto: table({
    param1: groups,
    param2: groups,
    param1_show: translatedTexts.or([]),
    param2_show: translatedTexts.or([]),
  }),

  /** Fashions. */
  Avatar: table({
    avatar_name: translated,
    fashion_desc: translated,
    avatar_icon: picture('IconItemBig'),
    pic_name: text.or('-1'),
    quality,
    attr: attrs,
    getway: numbers.to('Getway'),
    red_check: numbers,
    /** Seconds, 0 for ever. */
    limited_time: number.or(0),
    body_id: text.to('Body'),
    weapon_id: text.to('Body'),
    dun_id: text.to('Body'),
  }),

  AvatarFrame: table({
    frame_name: translated,
    frame_desc: translated,
    frame_icon: picture('IconItemBig'),
    pic_name: picture('IconCommon'),
    quality,
    attr: attrs,
    getway: numbers.to('Getway'),
    red_check: numbers,
    /** Seconds, 0 for ever. */
    limited_time: number.or(0),
  }),

  /** Keyed by attribute (`UnitAttrType`). */
  BasicAttribute: table({
    attributename: translated,
    short_name: translated,
    desc: translated.or(''),
    desc2: translated,
    /** 0 a whole number, else hundredths of a percent. */
    show_type: number.or(0),
    /** Hundredths of power for each point. */
    score: number,
    /** One group: which list of the role screen, and the place in it. */
    show_position: groups,
    attributetype: number.or(0),
  }),

  /** Keyed by name: how a body, weapon or shield is drawn. */
  Body: table({
    id: text,
    skin_path: text.or('-1'),
    body_act: texts,
    blood_height: number.or(0),
  }),

  /** Equipment that is given as an item. */
  CustomEquip: table({
    equip_id: number.to('Equip'),
    level: number,
    /** 0 takes the quality of the Equip row. */
    quality: quality.or(0),
    suprior: number.or(0),
    fixed_attr: attrs,
    random_attr: attrs,
    clone_attr: attrs,
    talented_level: number.or(0),
  }),

  Equip: table({
    name: translated,
    icon: picture('IconEquip'),
    quality,
    /** The slot (`EquipType`). */
    buwei: number,
    /** The look that it gives its wearer. */
    avatar: text.to('Body').or('-1'),
  }),

  EquipGet: table({}),
  EquipLevel: table({ attributes: attrs, equip_id: numbers.to('Equip') }),

  EquipQuality: table({
    name: translated,
    /** Of names, `#rrggbb`. */
    color: text,
    /** Played by the summoning circle for a new piece. */
    quality_anim: animation,
    /** What selling a piece gives at its first level, and for each further one. */
    cost: items,
    cost_2: items,
    /** Of a piece: attribute, value at its first level, growth a level. */
    attr: groups.to('BasicAttribute'),
    /** What it may have besides: attribute, least and most. */
    random_attr_1: groups.to('BasicAttribute'),
    random_attr_2: groups.to('BasicAttribute'),
  }),

  EquipStrengthen: table({ cost: costs, strengthen_result: draws }),
  EquipZhuLing: table({ attributes: attrs }),

  /** Heads of players, servitors and fairies. */
  Portrait: table({
    image: text,
    /** 1 the hero's, 2 servitors, 3 fairies. */
    typp: number,
    quality,
  }),

  RoleInformation: table({ attributes: attrs, body_id: text.to('Body'), dun_id: text.to('Body') }),

  /** Knight ranks. */
  RoleRank: table(
    {
      name: translated,
      quests: numbers.to('Task'),
      attr: attrs,
      daily: items,
      title: number.to('Title'),
    },
    { from: 1 },
  ),

  /** Player levels. */
  RoleUpgrade: table(
    {
      /** Needed to pass the level. */
      exp: number,
      attributes: attrs,
    },
    { from: 1 },
  ),

  /** Levels of the summoning circle. */
  ServitorMagicCircle: table(
    {
      /** Price of one step. */
      cost: costs,
      /** Seconds until the next level is there, once all steps are paid. */
      time: number,
      /** Steps to the next level. */
      schedule: number,
      call_cost: costs,
      quality_probability: draws.to('EquipQuality'),
      /** Lowest and highest quality of the shown list. */
      quality_show: groups.to('EquipQuality'),
      /** Servitors that may stand in the team. */
      upper: number,
      /** Qualities to choose for the automatic summoning, and their labels. */
      auto: groups.to('EquipQuality'),
      auto_show: translatedTexts,
    },
    { from: 1 },
  ),

  Title: table({
    title_name: translated,
    title_desc: translated,
    title_icon: picture('IconItemBig'),
    pic_name: picture('IconCommon'),
    quality,
    attr: attrs,
    getway: numbers.to('Getway'),
    red_check: numbers,
    /** Seconds, 0 for ever. */
    limited_time: number.or(0),
  }),
}
