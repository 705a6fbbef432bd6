import { type Climber, climbed, together } from '../../climbers'
import { shared } from '../../feature'
import { isInhabitant } from '../../inhabitants'
import type { Player } from '../../player'
import { lastingRanking } from '../../ranking'
import type { Realm } from '../../realm'
import { tables } from '../../tables'

/** Players by the highest floor that they have ever reached. Inhabitants aren't saved here. */
const ranking = shared('seal', () => ({ climbers: [] as Climber[] }))

/** The floor of an inhabitant depends on his power. */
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

/** Enters a player's new record in the ranking. */
export function climb({ realm, uid }: Player, floor: number) {
  const current = ranking(realm)
  current.climbers = climbed(current.climbers, { uid, floor })
  rankingOf.forget(realm)
}

const rankingOf = lastingRanking(realm =>
  together(ranking.read(realm).climbers, madeUp(realm)).map(({ uid, floor }) => ({ uid, score: floor })),
)

/** If the saved list was lost, the player gets his place back when he looks at the ranking. */
export function sendRanking(player: Player, best: number) {
  const { realm, uid } = player
  if (best > 1 && !ranking.read(realm).climbers.some(climber => climber.uid === uid)) climb(player, best)
  player.send('RespSealRank', rankingOf(player))
}
