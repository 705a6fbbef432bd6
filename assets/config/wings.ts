const levelsOfRank = 10

/** Rank and level as displayed, from the level counted over all ranks. */
export const wingStage = (level: number) => ({
  rank: Math.ceil(level / levelsOfRank),
  level: ((level - 1) % levelsOfRank) + 1,
})

export const lastLevelOf = (rank: number) => rank * levelsOfRank
