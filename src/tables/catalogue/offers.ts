import {
  attrs,
  costs,
  groups,
  items,
  number,
  numbers,
  picture,
  table,
  text,
  translated,
  translatedTexts,
} from '../fields'

const task = number.to('Task')
const shop_id = number.to('Shop')

/** The store, benefits and the battle pass. */
export const offers = {
  /** Recharge quests by cycle. */
  AccRecharge: table({ key_type: number, task }),

  /** Gifts for watched ads. `time` is the total number of ads, -1 marks the last row. */
  ActDailyBenefits: table({ ad_id: number.to('AD'), time: number, reward: items }, { from: 1 }),
  ActDailyGift: table({ shop_id }),

  /** Steps of the three funds. */
  ActFund: table({
    fund_type: number,
    slot: number,
    /** Threshold of the step. */
    param: number,
    free_reward: items,
    pay_reward: items,
  }),

  ActLimitedTarget: table({ task_id: numbers.to('Task') }),

  /** 1 is the month card, 2 the permanent one, 3 the treasure privilege. */
  ActMonthlyCard: table({
    name: translated.or(''),
    equity_type: groups,
    reward: items,
    daily_reward: items,
    shop_id,
  }),

  /** Gifts for new players, in the order in which they are bought. */
  ActPlayerBenefits: table({ shop_id }, { from: 1 }),
  ActRechargeAccum: table({ task_id: task }),
  ActRechargeToday: table({ task_id: task }),
  ActSect: table(
    {
      name: translated,
      desc: translatedTexts,
      reward: items,
      /** Requirement: the hero's attribute, and its minimum. */
      attr: number.to('BasicAttribute'),
      param: number,
    },
    { from: 1 },
  ),
  ActSign: table({ name: translated, reward: items }, { from: 1 }),
  ActTargetBenefits: table({ task_id: task }),

  /** Days of the limited fund, by issue. */
  ActTimelyFund: table({ fund_issue: number, day: number, reward: items }),

  ActTimelyGift: table({
    name: translated,
    shop_id,
    /** Original price in yuan and in dollars. */
    price: number,
    price_us: number,
    show_discount: number,
    pic: picture('ActivityDaily'),
  }),

  /** By `ActivityType`: icons of the home screen. */
  Activity: table({
    name: translated.or(''),
    /** -1 and 0 have no icon. */
    icon_type: number.to('IconSort').or(-1),
    icon: picture('MainHUD').or('-1'),
  }),

  DiscountGift: table({ shop_type: number, shop_id }),
  MiniSign: table({ free_reward: items, pay_reward: items }, { from: 1 }),

  Shop: table({
    name: text,
    /** "-1" shows the first item. */
    icon: picture('Store').or('-1'),
    goods: items,
    /** Without an item price, the goods cost money. */
    price: costs,
    price_rmb: number.or(0),
    price_us: number.or(0),
    /** 0 is unlimited. */
    limit: number.or(0),
    /** `StoreType` */
    shop_type: number,
    /** Position of its name in `Config` 37, 0 for none. */
    item_type: number.or(0),
    ad_id: number.to('AD').or(0),
    /** 1 accepts vouchers. */
    voucher: number.or(0),
    discount: number.or(0),
    descbg: number.or(0),
    product_id: text.or(''),
  }),

  /** By level, from 0. A text of `desc` that begins with `1##` is new on this level. */
  Vip: table(
    {
      cost: costs,
      schedule: number,
      time: number,
      /** `VipBonus` and its amount. */
      addition: groups,
      attr: attrs,
      /** Sent by mail: every day, and once when the level is reached. */
      daily_gift: items,
      level_gift: items,
      desc: translatedTexts,
    },
    { from: 0 },
  ),
  VipDesc: table({ desc: translated }),

  /** The battle pass, by token type and level: `1_5`. */
  WarOrder: table(
    {
      slot: number,
      param: number,
      free_reward: items,
      pay_reward: items,
      special_reward: items,
      order_shop: shop_id.or(0),
    },
    { from: 1 },
  ),

  /** Days of the week card for raw stones. */
  WeeklyCard: table({ reward: items }, { from: 1 }),
  Wheel: table({ drop: items }),
}
