/*
 * Raises fairies by level and rank, and releases them for a share of what was paid. Levels and
 * ranks exclude each other: `isRankDue` decides which of the two is possible. Every payment is
 * recorded in the fairy's `refund`, from which `letGo` later computes what comes back. Callers of
 * `letGo` have to call `endWork` as well, since it leaves the ids in their work slots.
 */
import { fairyReturns, isRankDue, type MyItemData } from '../../../src/tables'
import { give, giveQuietly, sumItems, take } from '../../items'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import { endWork } from './labor'
import { fairiesOf, invest, kindOf, needFairy, type OwnFairy, sendFairies } from './state'

const costsOf = ({ rank }: OwnFairy) => tables.sFairyDevelopConsumeDataPool.getLine(rank)!

/**
 * Applies to ranks too: a fairy at her highest level can't rank up, even if a rank would be due.
 */
function needGrowing(player: Player, id: number) {
  const fairy = needFairy(player, id)
  if (fairy.level >= kindOf(fairy).max_level) refuse(`Fairy ${id} is fully grown`)
  return fairy
}

function pay(player: Player, fairy: OwnFairy, cost: readonly MyItemData[]) {
  take(player, ...cost)
  invest(fairy, cost)
}

export function levelUp(player: Player, id: number) {
  const fairy = needGrowing(player, id)
  if (isRankDue(fairy)) refuse(`Fairy ${id} has to rank up first`)
  pay(player, fairy, costsOf(fairy).cost_level)
  fairy.level++
  sendFairies(player, [fairy])
}

/** Raises a fairy's rank. First releases the fairies in `material`, so that what they return helps to pay. */
export function rankUp(player: Player, id: number, material: readonly number[]) {
  const fairy = needGrowing(player, id)
  if (!isRankDue(fairy)) refuse(`Fairy ${id} has to level up first`)
  // A repeated id would make the set smaller than the list and pay out twice. The fairy herself
  // would be released while she grows.
  if (new Set(material).size < material.length || material.includes(id))
    refuse('The material lists a fairy twice, or the fairy that ranks up')
  // Has to come before `pay`: with 20 stones and material worth 40, a cost of 50 can be paid.
  giveQuietly(player, letGo(player, material))
  pay(player, fairy, costsOf(fairy).cost_rank)
  endWork(player, material)
  fairy.rank++
  sendFairies(player, [fairy])
  if (material.length) player.send('RespFairyRemove', { id: [...material] })
}

export function release(player: Player, id: number) {
  const gain = letGo(player, [id])
  endWork(player, [id])
  player.send('RespFairyRemove', { id: [id] })
  give(player, gain)
}

/** Releases fairies, and returns what the player gets for them. */
function letGo(player: Player, ids: readonly number[]): MyItemData[] {
  const state = fairiesOf(player)
  // Every id is looked up before `owned` changes, so one unknown fairy refuses the whole list.
  const gone = ids.map(id => needFairy(player, id))
  if (ids.includes(state.out)) refuse(`Fairy ${state.out} is beside the hero and can't be released`)
  state.owned = state.owned.filter(fairy => !gone.includes(fairy))
  return sumItems(gone.flatMap(fairy => fairyReturns(kindOf(fairy), fairy.refund)))
}
