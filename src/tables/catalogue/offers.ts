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
  /** Recharge quests, by cycle. */
  AccRecharge: table({ key_type: number, task }),

  /** Gifts for watched ads: `time` is the whole count, -1 marks the last. */
  ActDailyBenefits: table({ ad_id: number.to('AD'), time: number, reward: items }, { from: 1 }),
  ActDailyGift: table({ shop_id }),

  /** Steps of the three funds. */
  ActFund: table({
    fund_type: number,
    slot: number,
    /** The step's threshold. */
    param: number,
    free_reward: items,
    pay_reward: items,
  }),

  ActLimitedTarget: table({ task_id: numbers.to('Task') }),

  /** 1 the month card, 2 the one for ever, 3 the treasure privilege. */
  ActMonthlyCard: table({
    name: translated.or(''),
    equity_type: groups,
    reward: items,
    daily_reward: items,
    shop_id,
  }),

  /** Gifts for new players, in the order of buying. */
  ActPlayerBenefits: table({ shop_id }, { from: 1 }),
  ActRechargeAccum: table({ task_id: task }),
  ActRechargeToday: table({ task_id: task }),
  ActSect: table(
    {
      name: translated,
      desc: translatedTexts,
      reward: items,
      /** What the hero must have to choose it: so much of this attribute. */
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
    /** What it cost before, in yuan and in dollars. */
    price: number,
    price_us: number,
    show_discount: number,
    pic: picture('ActivityDaily'),
  }),

  /** Keyed by `ActivityType`: the icons of the main screen. */
  Activity: table({
    name: translated.or(''),
    /** -1 and 0 are no icons. */
    icon_type: number.to('IconSort').or(-1),
    icon: picture('MainHUD').or('-1'),
  }),

  DiscountGift: table({ shop_type: number, shop_id }),
  MiniSign: table({ free_reward: items, pay_reward: items }, { from: 1 }),

  Shop: table({
    name: text,
    /** "-1" shows the first of the goods. */
    icon: picture('Store').or('-1'),
    goods: items,
    /** Without a price in items it costs money. */
    price: costs,
    price_rmb: number.or(0),
    price_us: number.or(0),
    /** 0 without limit. */
    limit: number.or(0),
    /** `StoreType` */
    shop_type: number,
    /** Place of its name in Config 37, 0 for none. */
    item_type: number.or(0),
    ad_id: number.to('AD').or(0),
    /** 1 takes vouchers. */
    voucher: number.or(0),
    discount: number.or(0),
    descbg: number.or(0),
    product_id: text.or(''),
  }),

  /** Keyed by level, from 0; a text of `desc` is `1##…` when the privilege is new. */
  Vip: table(
    {
      cost: costs,
      schedule: number,
      time: number,
      /** `VipBonus` and how much of it. */
      addition: groups,
      attr: attrs,
      /** By mail: every day, and once when the level is reached. */
      daily_gift: items,
      level_gift: items,
      desc: translatedTexts,
    },
    { from: 0 },
  ),
  VipDesc: table({ desc: translated }),

  /** The battle pass, keyed by token type and level: `1_5`. */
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

  /** Days of the raw stones' week card. */
  WeeklyCard: table({ reward: items }, { from: 1 }),
  Wheel: table({ drop: items }),
}
