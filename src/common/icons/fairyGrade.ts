import type { Fairy } from '#gen/proto'

/** Five levels make a grade. The first level after a rank still counts as before until that rank is reached. */
export function fairyGrade({ level, rank }: Pick<Fairy, 'level' | 'rank'>) {
  const waitsForRank = level % 25 === 1 && Math.floor(level / 25) === rank
  return Math.floor((level - 1) / 5) + (waitsForRank ? 0 : 1)
}
