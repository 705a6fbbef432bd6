import {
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

const treasureAttrs = attrs.to('TreasureAttr')

/** The treasure hunt. */
export const treasure = {
  /** Artifacts. */
  Treasure: table({
    name: translated,
    icon: picture('IconXunbao'),
    quality,
    /** Types 1 to 4 have slots in the treasure house. */
    treasure_type: number,
    /** Attributes at full flawlessness. */
    max_attr: attrs,
    price: items,
    require_finder: numbers.to('TreasureFinder'),
  }),

  TreasureAttr: table({
    name: translated,
    desc: translated.or(''),
    /** 0 is an integer, anything else hundredths of a percent. */
    show_type: number.or(0),
    /** Ascending thresholds of the colours. */
    value_show: groups,
  }),

  /** Detectors. 0 is the free one. */
  TreasureFinder: table({
    name: translated,
    desc: translated,
    icon: picture('Treasure'),
    quality,
    tattr_finder: treasureAttrs,
  }),

  /** Sets of artifacts with a bonus. */
  TreasureHandbook: table({
    name: translated,
    map_id: number.to('TreasureMap'),
    quality,
    combination: numbers.to('Treasure'),
    treasure_attr: attrs,
  }),

  /** By level of the house. */
  TreasureHouse: table(
    {
      cost: costs,
      /** Steps to the next level, and seconds until it is reached. */
      schedule: number,
      time: number,
      /** Unlocked slots of the four artifact types. */
      collage: numbers,
    },
    { from: 1 },
  ),

  TreasureMap: table(
    {
      name: translated,
      icon: picture('Treasure', 'map_*'),
      /** Quests that unlock it. */
      unlock: numbers.to('Task'),
      treasures: draws.to('Treasure'),
      order: numbers.to('TreasureOrder'),
      preview_1: numbers.to('Treasure'),
      preview_2: numbers.to('Treasure'),
    },
    { from: 1 },
  ),

  TreasureOrder: table({
    name: translated,
    short_desc: translated,
    desc: translated,
    quality,
    /** 1 asks for a type of artifact, 2 for a single artifact: `param2`. */
    order_type: number,
    /** Number of artifacts. */
    param1: number,
    param2: number,
    reward: items,
  }),

  /** One row for each tool and rank. */
  TreasureTool: table({
    name: translated,
    icon: picture('Treasure'),
    tool_id: number,
    rank: number,
    /** Quest that unlocks the next rank. */
    task: numbers.to('Task'),
    tattr: treasureAttrs,
  }),

  /** By tool, rank and level: `1_2_5`. */
  TreasureToolLevel: table(
    { tool_id: number, rank: number, level: number, cost: costs, tattr_level: treasureAttrs },
    { from: 1 },
  ),
}
