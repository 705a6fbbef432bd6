import { bandOf } from '../../../src/tables'
import type { Realm } from '../../realm'
import { tables } from '../../tables'
import { Position, positionIn } from '../legion/legions'
import { sendMail } from '../mail'
import { payout } from '../payouts'
import { legionRanking, ranking } from './hunt'

/** Rows of Mail: for who has a legion, and who has left his. */
const [member, loner] = [5, 3801]

/** What a player has reached when the dragon leaves; without a legion its rank is 0. */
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

/** The ranks of this moment count, for all who have points. */
export function payPrizes(realm: Realm) {
  const legions = legionRanking(realm).map(({ legion }) => legion)
  const standing = (uid: number, rank: number) => {
    const legion = legions.findIndex(({ members }) => members.some(member => member.uid === uid))
    const isLeader = legion >= 0 && positionIn(legions[legion]!, uid) === Position.owner
    return { uid, rank, legion: legion + 1, isLeader }
  }
  prizes(
    realm,
    ranking(realm).map(({ uid }, index) => standing(uid, index + 1)),
  )
}
