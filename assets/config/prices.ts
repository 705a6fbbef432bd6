/** A price in yuan and what it is in dollars, one cent below the next whole one. */
export const money = (price_rmb: number) => ({
  price_rmb,
  price_us: price_rmb && Math.ceil(price_rmb / 7) - 0.01,
})
