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

/** Texts, rules, items, quests, and ways between screens. */
export const texts = {
  /** Rewarded ads. */
  AD: table({
    /** Tells the ad service the purpose of the ad. */
    function: translated,
    desc: translated.or(''),
    daily_limit: number,
    /** Uses per day without an ad. */
    daily_free: number.or(0),
    /** Seconds between two ads. */
    cd: number.or(0),
    /** Price for skipping the ad. */
    cost: costs,
  }),

  /** Rules of the game. The reader of a row knows what its groups mean. */
  Config: table({ parameter: groups, parameter1: text.or('') }),

  /** Help texts. The small tip shows `notice` alone, the panel also `title`. */
  Description: table({ title: translated, notice: translated }),

  Emoji: table({ icon: picture('Chat') }),

  /** Sources of items. */
  Getway: table({
    name: translated,
    unlockld: number.to('Unlock').or(-1),
    /** 1 opens the panel, 2 only describes the source. */
    clicktype: number.or(1),
    value: number.to('OpenPanel').or(0),
  }),

  Guide: table({
    /** Trigger: 1 a quest is done, 2 a panel opens, 3 the previous guide has ended. */
    attch_type: number,
    /** Main quest that starts it. */
    condition1: numbers.to('Task'),
    /** Panel that it waits for and points at. */
    condition2: text.to('panel').or(''),
    /** 0 can be ignored, 1 is forced. */
    graph_type: number,
    guide_type: number.or(0),
    /** 1 is a dialogue, 2 a finger on a control, 3 a moving finger. */
    performance: number,
    bgcolor: number.or(0),
    chat: numbers.to('GuideTalk'),
    /** Path from the panel to the control: names joined by "#". */
    target_panel: text.to('control').or(''),
    /** Highlight: offset x and y, added width and height. */
    graph_wh: numbers,
    finger_xy: numbers,
    /** 1 saves the progress at its end. */
    key: number.or(0),
    guide_line: number.to('Guide').or(0),
    /** Panels that can't open meanwhile. */
    shield: textList.to('panel'),
  }),

  GuideTalk: table({ talk: translated }),

  /** By the `icon_type` of `Activity`. */
  IconSort: table({
    /** 1 shows the icon while its activity is unlocked, 2 always. */
    type: number,
    /** 0 stays visible when the icons are folded. */
    hide: number.or(0),
  }),

  Item: table({
    name: translated,
    desc: translated,
    icon: picture('IconItemBig'),
    quality,
    getway: numbers.to('Getway'),
    /** Features whose red points are checked when the count changes. */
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

  /** Texts of the broadcast bar, with the variables `value1`, `value2` … */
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

  /** Battle passes by token type. */
  OrderTask: table({
    /** The item whose count is the experience of the pass. */
    exp_id: number.to('Item'),
    order_shop: number.to('Shop'),
    /** First quest of each chain. */
    show_task: numbers.to('Task'),
    task_id: numbers.to('Task'),
  }),

  /** By the host's `operation_plat`. */
  Platform: table({
    id: text,
    /** 1 is yuan, 2 dollars. */
    money_type: number,
    /** 1 is Simplified Chinese, 2 Traditional Chinese, 0 the system's language. */
    language_type: number,
    is_apk_update: number.or(0),
    language_swith: number.or(0),
    user_agreement: text.or(''),
    privacy_policy: text.or(''),
  }),

  /** Groups in the server list, by range of server ids. */
  ServerGourp: table({ name: translated, min: number, max: number }, { from: 1 }),

  /** Things to share or to open, with the quest that counts them. */
  Share: table({ task: number.to('Task'), link: text.or('') }),

  /** System messages of the chat. */
  ShowTxt: table({ notice: translated, picture: picture('Chat'), jump: number.to('Getway').or(0) }),

  Task: table({
    desc: translated,
    /** Progress that completes it. */
    count: number,
    reward: items,
    /** `TaskType` */
    typp: number,
    /** Position in the main line. */
    order: number.or(0),
    pre_task: number.to('Task').or(0),
    getway: numbers.to('Getway'),
    guide_id: number.to('Guide').or(-1),
    /** The goal that is counted: see `goals`. */
    condition: number.or(0),
    /** Level, quality or place that the goal refers to. */
    param: number.or(0),
    click: textList,
    /** Look of the row in event lists. */
    descbg: number.or(0),
  }),

  /** Requirement of a feature: a main quest, or else a stage, or else a level. */
  Unlock: table({
    name: translated,
    task: number.to('Task').or(0),
    stage: number.or(0),
    level: number.or(0),
  }),
}
