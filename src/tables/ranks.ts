/** End of the last rank band. */
export const lastRank = 99999

/** The rank band that contains a rank. Rank 0 means no rank, and has none. */
export const bandOf = <Band extends { upper: number; lower: number }>(bands: readonly Band[], rank: number) =>
  bands.find(({ upper, lower }) => upper <= rank && rank <= lower)
