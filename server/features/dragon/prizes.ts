import { sumItems } from '../../items'
import type { Realm } from '../../realm'
import { tables } from '../../tables'
import { Position } from '../legion/legions'
import { sendMail } from '../mail'
import { payout } from '../payouts'
import { legionRanking, ranking } from './hunt'

/** Rows of Mail: for who has a legion, who has left his, and who only leads one. */
const [member, loner, leader] = [5, 3801, 3802]

/** What a player has reached when the dragon leaves; 0 for no rank. */
interface Standing {
  rank: number
  legion: number
  isLeader: boolean
}

const bandOf = (rank: number) =>
  tables.sBossRewardDataPool.getLines().find(({ upper, lower }) => upper <= rank && rank <= lower)

const prizes = payout<Standing>('dragon', (player, { rank, legion, isLeader }) => {
  const [own, shared] = [bandOf(rank), bandOf(legion)]
  sendMail(player, {
    template: rank ? (legion ? member : loner) : leader,
    params: { rank: String(rank), legion: String(legion) },
    items: sumItems([
      ...(own?.personal_reward ?? []),
      ...((rank && shared?.legion_reward) || []),
      ...((isLeader && shared?.master_reward) || []),
    ]),
  })
})

/** The ranks of this moment count. Who leads a legion gets his own part also when he has not fought. */
export function payPrizes(realm: Realm) {
  const standings = new Map<number, Standing>()
  for (const [index, { uid }] of ranking(realm).entries())
    standings.set(uid, { rank: index + 1, legion: 0, isLeader: false })
  for (const [index, { legion }] of legionRanking(realm).entries())
    for (const { uid, position } of legion.members) {
      const isLeader = position === Position.owner
      const rank = standings.get(uid)?.rank ?? 0
      if (rank || isLeader) standings.set(uid, { rank, legion: index + 1, isLeader })
    }
  prizes(
    realm,
    [...standings].map(([uid, standing]) => ({ uid, ...standing })),
  )
}
