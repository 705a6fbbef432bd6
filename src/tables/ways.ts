/** Rows of Getway that code names by itself: the others are known to the tables alone. */
export const Way = {
  /** Where "+" leads beside a counter. */
  diamonds: 9,
  newGift: 119,
  gold: 120,
  vouchers: 121,
  /** Offered after a lost fight. */
  servitors: 30,
  fairies: 32,
  circle: 33,
} as const
