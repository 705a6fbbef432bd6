/** Whom a ranking lists, by the highest floor that he has reached. */
export interface Climber {
  uid: number
  floor: number
}

/** Somebody has come higher than before. Who is higher stands first, and of two on a floor he who came first. */
export function climbed(climbers: readonly Climber[], climber: Climber): Climber[] {
  const others = climbers.filter(({ uid }) => uid !== climber.uid)
  const place = others.findIndex(({ floor }) => floor < climber.floor)
  return others.toSpliced(place < 0 ? others.length : place, 0, climber)
}

/** On a floor players stand before those who are made up. */
export const together = (players: readonly Climber[], madeUp: readonly Climber[]) =>
  [...players, ...madeUp].sort((a, b) => b.floor - a.floor)
