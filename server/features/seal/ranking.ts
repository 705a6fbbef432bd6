import { type Climber, climbed, together } from '../../climbers'
import { shared } from '../../feature'
import { isInhabitant } from '../../inhabitants'
import type { Player } from '../../player'
import { lastingRanking } from '../../ranking'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

/** Players alone, by the highest floor that they have ever reached. */
const ranking = shared('seal', () => ({ climbers: [] as Climber[] }))

/** Who is made up gets as far as a hero of his power. */
const leastLevel = 22
const powerAFloor = 2000

function madeUp(realm: Realm): Climber[] {
  const top = tables.sDevilDataPool.getLines().length
  return realm.residents
    .filter(({ uid, role }) => isInhabitant(uid) && role.level >= leastLevel)
    .sort((a, b) => b.role.power - a.role.power)
    .map(({ uid, role }) => ({ uid, floor: Math.min(top, Math.floor(role.power / powerAFloor)) }))
    .filter(({ floor }) => floor > 1)
}

/** A player has come higher than ever. */
export function climb({ realm, uid }: Player, floor: number) {
  const current = ranking(realm)
  current.climbers = climbed(current.climbers, { uid, floor })
  rankingOf.forget(realm)
}

const rankingOf = lastingRanking(realm =>
  together(ranking.read(realm).climbers, madeUp(realm)).map(({ uid, floor }) => ({ uid, score: floor })),
)

/** Whoever is missing, since the list was lost, takes his place again. */
export function sendRanking(player: Player, best: number) {
  const { realm, uid } = player
  if (best > 1 && !ranking.read(realm).climbers.some(climber => climber.uid === uid)) climb(player, best)
  player.send('RespSealRank', rankingOf(player))
}
