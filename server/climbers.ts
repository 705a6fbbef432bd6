import type { ArenaRole } from '#gen/proto'
import { cardOf } from './people'
import type { Player } from './player'

/** Whom a ranking lists, by the highest floor that he has reached. */
export interface Climber {
  uid: number
  floor: number
}

const listed = 100

/** Somebody has come higher than before. Who is higher stands first, and of two on a floor he who came first. */
export function climbed(climbers: readonly Climber[], climber: Climber): Climber[] {
  const others = climbers.filter(({ uid }) => uid !== climber.uid)
  const place = others.findIndex(({ floor }) => floor < climber.floor)
  return others.toSpliced(place < 0 ? others.length : place, 0, climber)
}

/** On a floor players stand before those who are made up. */
export const together = (players: readonly Climber[], madeUp: readonly Climber[]) =>
  [...players, ...madeUp].sort((a, b) => b.floor - a.floor)

/** The best, and the player's own place. */
export function rankingFor(
  { uid, world }: Player,
  climbers: readonly Climber[],
  scoreOf = (floor: number) => floor,
) {
  const role = ({ uid, floor }: Climber, index: number): ArenaRole[] => {
    const person = world.find(uid)
    return person ? [{ player: cardOf(person), score: scoreOf(floor), rank: index + 1 }] : []
  }
  const place = climbers.findIndex(climber => climber.uid === uid)
  return {
    rank_list: climbers.slice(0, listed).flatMap(role),
    my_rank: place < 0 ? undefined : role(climbers[place]!, place)[0],
    top3: [],
  }
}
