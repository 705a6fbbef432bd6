import { bandOf } from '../../../src/tables'
import type { Realm } from '../../realm'
import { tables } from '../../tables'
import { Position } from '../legion/legions'
import { sendMail } from '../mail'
import { payout } from '../payouts'
import { legionRanking, lostRanks, ranking } from './hunt'

/** Rows of `Mail`: for members of a legion, and for players without one. */
const [member, loner] = [5, 3801]

/** A player's result when the dragon leaves. `legion` is the rank of his legion, or 0 without one. */
interface Standing {
  rank: number
  legion: number
  isLeader: boolean
}

const prizesOf = (rank: number) => bandOf(tables.sBossRewardDataPool.getLines(), rank)

const prizes = payout<Standing>('dragon', (player, { rank, legion, isLeader }, sentAt) => {
  const shared = prizesOf(legion)
  sendMail(player, {
    template: legion ? member : loner,
    params: { rank: String(rank), legion: String(legion) },
    items: [
      ...(prizesOf(rank)?.personal_reward ?? []),
      ...(shared?.legion_reward ?? []),
      ...((isLeader && shared?.master_reward) || []),
    ],
    sentAt,
  })
})

/** Pays everybody who has points, by the current ranks. */
export function payPrizes(realm: Realm) {
  const members = legionRanking(realm).flatMap(({ legion }, index) =>
    legion.members.map(
      ({ uid, position }) => [uid, { legion: index + 1, isLeader: position === Position.owner }] as const,
    ),
  )
  const standings = new Map(members)
  const lost = lostRanks(realm)
  prizes(
    realm,
    ranking(realm).map(({ uid }, index) => ({
      uid,
      rank: index + 1,
      ...(standings.get(uid) ?? { legion: lost.get(uid) ?? 0, isLeader: false }),
    })),
  )
}
