/** A price in yuan with its dollar equivalent, which ends in .99. */
export const money = (price_rmb: number) => ({
  price_rmb,
  price_us: price_rmb && Math.ceil(price_rmb / 7) - 0.01,
})
