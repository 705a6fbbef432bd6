/** An entry of a ranking by the highest floor that each player has reached. */
export interface Climber {
  uid: number
  floor: number
}

/**
 * Returns the ranking after a player has reached a new highest floor. On the same floor, the first to arrive stays
 * ahead.
 */
export function climbed(climbers: readonly Climber[], climber: Climber): Climber[] {
  const others = climbers.filter(({ uid }) => uid !== climber.uid)
  const place = others.findIndex(({ floor }) => floor < climber.floor)
  return others.toSpliced(place < 0 ? others.length : place, 0, climber)
}

/** On the same floor, players come before made-up heroes. */
export const together = (players: readonly Climber[], madeUp: readonly Climber[]) =>
  [...players, ...madeUp].sort((a, b) => b.floor - a.floor)
