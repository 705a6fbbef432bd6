const levelsOfRank = 10

/** Rank and level, as players read them, of a level over all ranks. */
export const wingStage = (level: number) => ({
  rank: Math.ceil(level / levelsOfRank),
  level: ((level - 1) % levelsOfRank) + 1,
})

export const lastLevelOf = (rank: number) => rank * levelsOfRank
