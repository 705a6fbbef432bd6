/** Of the bands that hold for all who are left. */
export const lastRank = 99999

/** What a rank brings: the band of a table that it lies in. 0, for who has no rank, lies in none. */
export const bandOf = <Band extends { upper: number; lower: number }>(bands: readonly Band[], rank: number) =>
  bands.find(({ upper, lower }) => upper <= rank && rank <= lower)
