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

  /** By attribute (`UnitAttrType`). */
  BasicAttribute: table({
    attributename: translated,
    short_name: translated,
    desc: translated.or(''),
    desc2: translated,
    /** 0 is an integer, anything else hundredths of a percent. */
    show_type: number.or(0),
    /** Hundredths of power per point. */
    score: number,
    /** One group: the list on the role screen, and the position in it. */
    show_position: groups,
    attributetype: number.or(0),
  }),

  /** Drawings of bodies, weapons and shields, by name. */
  Body: table({
    id: text,
    skin_path: text.or('-1'),
    body_act: texts,
    blood_height: number.or(0),
  }),

  /** Equipment given as an item. */
  CustomEquip: table({
    equip_id: number.to('Equip'),
    level: number,
    /** 0 uses the quality of the `Equip` row. */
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
    /** Slot (`EquipType`). */
    buwei: number,
    /** Look of the wearer. */
    avatar: text.to('Body').or('-1'),
  }),

  EquipGet: table({}),
  EquipLevel: table({ attributes: attrs, equip_id: numbers.to('Equip') }),

  EquipQuality: table({
    name: translated,
    /** Colour of names, `#rrggbb`. */
    color: text,
    /** Animation of the summoning circle for a new piece. */
    quality_anim: animation,
    /** Price of a sold piece at level 1, and for each further level. */
    cost: items,
    cost_2: items,
    /** Attribute, value at level 1, gain per level. */
    attr: groups.to('BasicAttribute'),
    /** Possible random attributes: attribute, minimum, maximum. */
    random_attr_1: groups.to('BasicAttribute'),
    random_attr_2: groups.to('BasicAttribute'),
  }),

  EquipStrengthen: table({ cost: costs, strengthen_result: draws }),
  EquipZhuLing: table({ attributes: attrs }),

  /** Portraits of players, servitors and fairies. */
  Portrait: table({
    image: text,
    /** 1 is the hero's, 2 servitors, 3 fairies. */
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
      /** Experience needed for the next level. */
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
      /** Seconds until the next level, once all steps are paid. */
      time: number,
      /** Steps to the next level. */
      schedule: number,
      call_cost: costs,
      quality_probability: draws.to('EquipQuality'),
      /** Lowest and highest quality in the visible list. */
      quality_show: groups.to('EquipQuality'),
      /** Servitors in the team. */
      upper: number,
      /** Qualities that auto-summon offers, and their labels. */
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
