/** Rows of `Getway` that code refers to. */
export const Way = {
  /** Targets of the "+" beside a counter. */
  diamonds: 9,
  newGift: 119,
  gold: 120,
  vouchers: 121,
  /** Offered after a lost fight. */
  servitors: 30,
  fairies: 32,
  circle: 33,
} as const
