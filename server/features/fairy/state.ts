import type { Fairy } from '#gen/proto'
import { fairyRankAttributes, type MyItemData } from '../../../src/tables'
import { part } from '../../feature'
import { toAttrs } from '../../people'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { tables } from '../../tables'

/** A fairy as she is saved: `rank_attr` can be computed from the table. */
export type OwnFairy = Omit<Fairy, 'rank_attr'>

export const fairiesOf = part('fairies', () => ({
  owned: [] as OwnFairy[],
  /** Id of the fairy who accompanies the hero; 0 for none. */
  out: 0,
  /** Kinds that the player has ever had. */
  known: [] as number[],
  /** Active teams of the handbook. */
  teams: [] as number[],
}))

export const kindOf = ({ tid }: { tid: number }) => tables.sFairyDataPool.getLine(tid)!

export const findFairy = (player: Player, id: number) => fairiesOf(player).owned.find(own => own.id === id)

export const needFairy = (player: Player, id: number) => findFairy(player, id) ?? refuse(`No fairy ${id}`)

export const complete = (fairy: OwnFairy): Fairy => ({
  ...fairy,
  rank_attr: toAttrs(fairyRankAttributes(kindOf(fairy), fairy.rank)),
})

export const sendFairies = (player: Player, fairies: readonly OwnFairy[]) =>
  player.send('RespFairy', { fairy_bag: fairies.map(complete) })

export function sendInfo(player: Player) {
  const { out, teams } = fairiesOf(player)
  player.send('RespFairyInfo', { cur_fairy: out, actived_team: teams })
}

/** Adds a new fairy for each of these kinds. */
export function addFairies(player: Player, kinds: readonly number[]): OwnFairy[] {
  const state = fairiesOf(player)
  const fresh = kinds.map(tid => ({ id: player.newId(), tid, level: 1, rank: 1, refund: [] }))
  state.owned.push(...fresh)
  state.known = [...new Set([...state.known, ...kinds])]
  sendFairies(player, fresh)
  player.send('RespFairyRoster', { tid: [...new Set(kinds)] })
  // The first fairy accompanies the hero at once, as nothing tells the player to choose her.
  if (!state.out && state.owned.length === fresh.length && fresh[0]) {
    state.out = fresh[0].id
    sendInfo(player)
  }
  return fresh
}

/** Stores what the player has paid for a fairy, as he gets a share of it back when he releases her. */
export function invest({ refund }: OwnFairy, cost: readonly MyItemData[]) {
  for (const { itemclazz, itemid, count } of cost) {
    const known = refund.find(({ clazz, id }) => clazz === itemclazz && id === itemid)
    if (known) known.num += count
    else refund.push({ clazz: itemclazz, id: itemid, num: count })
  }
}
