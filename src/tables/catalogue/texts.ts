import {
  costs,
  groups,
  items,
  number,
  numbers,
  picture,
  quality,
  table,
  text,
  texts as textList,
  translated,
} from '../fields'

/** Texts, rules, items, quests and the ways between screens. */
export const texts = {
  /** Rewarded ads. */
  AD: table({
    /** Says to the ad service what the ad is for. */
    function: translated,
    desc: translated.or(''),
    daily_limit: number,
    /** Uses a day that need no ad. */
    daily_free: number.or(0),
    /** Seconds between two ads. */
    cd: number.or(0),
    /** Paid instead of watching. */
    cost: costs,
  }),

  /** Rule constants: what the groups of a row mean belongs to its reader. */
  Config: table({ parameter: groups, parameter1: text.or('') }),

  /** Help texts: `notice` alone in the small tip, under `title` in the panel. */
  Description: table({ title: translated, notice: translated }),

  Emoji: table({ icon: picture('Chat') }),

  /** Where an item comes from. */
  Getway: table({
    name: translated,
    unlockld: number.to('Unlock').or(-1),
    /** 1 jumps to the panel, 2 only tells. */
    clicktype: number.or(1),
    value: number.to('OpenPanel').or(0),
  }),

  Guide: table({
    /** 1 a quest is done, 2 a panel opens, 3 the guide before has ended. */
    attch_type: number,
    /** The main quest that starts it. */
    condition1: numbers.to('Task'),
    /** The panel it waits for and points at. */
    condition2: text.to('panel').or(''),
    /** 0 may be ignored, 1 must be followed. */
    graph_type: number,
    guide_type: number.or(0),
    /** 1 talk, 2 a finger on a control, 3 a moving finger. */
    performance: number,
    bgcolor: number.or(0),
    chat: numbers.to('GuideTalk'),
    /** Names of the children from the panel to the control, joined by "#". */
    target_panel: text.to('control').or(''),
    /** The highlight: x and y offset, growth in width and height. */
    graph_wh: numbers,
    finger_xy: numbers,
    /** 1 saves the progress when it ends. */
    key: number.or(0),
    guide_line: number.to('Guide').or(0),
    /** Panels that may not open meanwhile. */
    shield: textList.to('panel'),
  }),

  GuideTalk: table({ talk: translated }),

  /** Keyed by the `icon_type` of Activity. */
  IconSort: table({
    /** 1 shown when the activity is unlocked, 2 always. */
    type: number,
    /** 0 stays when the icon row is folded. */
    hide: number.or(0),
  }),

  Item: table({
    name: translated,
    desc: translated,
    icon: picture('IconItemBig'),
    quality,
    getway: numbers.to('Getway'),
    /** Features whose notifications are checked again when the count changes. */
    red_check: numbers,
  }),

  ItemGift: table({
    name: translated,
    desc: translated,
    icon: picture('IconItemBig'),
    quality,
    gifts: items,
  }),

  Notice: table({ notice: translated }),

  /** Messages of the broadcast bar, filled with `value1`, `value2` … */
  NoticeLoop: table({ notice: translated }),

  OpenPanel: table({
    name: translated.or(''),
    module_name: text,
    panel_name: text.to('panel'),
    page: number.or(0),
    open_eff: number.or(0),
    close_eff: number.or(0),
    open_param: numbers,
    close_param: numbers,
  }),

  /** Battle passes, by token type. */
  OrderTask: table({
    /** Its held count is the pass's experience. */
    exp_id: number.to('Item'),
    order_shop: number.to('Shop'),
    /** The first quest of each chain. */
    show_task: numbers.to('Task'),
    task_id: numbers.to('Task'),
  }),

  /** Keyed by the host's `operation_plat`. */
  Platform: table({
    id: text,
    /** 1 yuan, 2 dollars. */
    money_type: number,
    /** 1 Simplified, 2 Traditional Chinese, 0 as the system. */
    language_type: number,
    is_apk_update: number.or(0),
    language_swith: number.or(0),
    user_agreement: text.or(''),
    privacy_policy: text.or(''),
  }),

  /** Groups of servers in the server chooser, by the range of their ids. */
  ServerGourp: table({ name: translated, min: number, max: number }, { from: 1 }),

  /** What is shared or opened, and the quest that counts it. */
  Share: table({ task: number.to('Task'), link: text.or('') }),

  /** System messages of the chat. */
  ShowTxt: table({ notice: translated, picture: picture('Chat'), jump: number.to('Getway').or(0) }),

  Task: table({
    desc: translated,
    /** Reached when the progress is this. */
    count: number,
    reward: items,
    /** `TaskType` */
    typp: number,
    /** Place of a main quest in the main line. */
    order: number.or(0),
    pre_task: number.to('Task').or(0),
    getway: numbers.to('Getway'),
    guide_id: number.to('Guide').or(-1),
    /** What counts as progress: see `goals`. */
    condition: number.or(0),
    /** The level, quality or place that the goal names. */
    param: number.or(0),
    click: textList,
    /** Look of the row in event lists. */
    descbg: number.or(0),
  }),

  /** What opens a feature: its main quest, else its stage, else the level. */
  Unlock: table({
    name: translated,
    task: number.to('Task').or(0),
    stage: number.or(0),
    level: number.or(0),
  }),
}
