import { randomBytes } from 'node:crypto'
import { notices } from '../../../src/tables'
import { daySeconds, today } from '../../clock'
import { part, shared } from '../../feature'
import type { Player } from '../../player'
import { refuse } from '../../refusal'
import { gameServers } from '../../servers'
import { tables } from '../../tables'
import type { Kept } from './kinds'
import {
  addServitors,
  allServitors,
  needRoom,
  ownServitor,
  ownServitors,
  removeServitors,
  sendServitors,
} from './team'

/** The `result` that a friend gets when he tries to borrow. */
const Result = { lent: 0, expired: 1, enough: 2, gone: 3, again: 4, unknown: 5 } as const
const guestsADay = 3
/** Days for which an expired card is kept, to tell friends that it has expired. */
const remembered = 2

interface Card {
  uid: number
  pid: number
  deadline: number
}

/** The cards that a server's players have shared, by a secret token that is part of the card. */
const cards = shared('servitorCards', () => ({ byToken: {} as Record<string, Card> }))

const state = part('servitorLending', () => ({
  /** The servitor that the player lends today. */
  lent: null as { pid: number; params: string } | null,
  /** Tokens of the cards that he has used today. */
  used: [] as string[],
}))

export function sendShares(player: Player) {
  const { lent } = state(player)
  const share_data = lent ? [{ servitor_id: lent.pid, params: lent.params }] : []
  player.send('RespServitorShareData', { share_data })
}

export function share(player: Player, pid: number) {
  ownServitor(player, pid)
  if (state(player).lent) refuse(notices.notPossibleNow)
  const deadline = today(player)
  const token = randomBytes(16).toString('base64url')
  const { byToken } = cards(player.realm)
  for (const [old, card] of Object.entries(byToken))
    if (card.deadline + remembered * daySeconds < player.now) delete byToken[old]
  byToken[token] = { uid: player.uid, pid, deadline }
  const params = `uid=${player.uid}&deadline=${deadline}&token=${token}`
  state(player).lent = { pid, params }
  player.send('RespServitorShare', { servitor_id: pid, params })
}

/** Stops lending a servitor that was dismissed or eaten. */
export function endShare(player: Player) {
  const { lent } = state(player)
  if (!lent || ownServitors(player).some(({ pid }) => pid === lent.pid)) return
  state(player).lent = null
  sendShares(player)
}

function findCard(player: Player, token: string) {
  for (const { id } of gameServers) {
    const { byToken } = cards.read(player.world.realm(id))
    if (Object.hasOwn(byToken, token)) return byToken[token]
  }
}

/** The copy for a borrower. Its rank and level are limited to what his own servitors can reach. */
function asGuest(player: Player, servitor: Kept): Kept {
  const rank = Math.min(servitor.rank, Math.max(1, ...ownServitors(player).map(({ rank }) => rank)))
  const level = Math.min(servitor.level, tables.sServitorRankDataPool.getLine(rank)!.level)
  return { ...structuredClone(servitor), rank, level }
}

export function borrow(player: Player, params: string) {
  const token = new URLSearchParams(params).get('token') ?? ''
  const card = findCard(player, token)
  const lender = card && player.world.find(card.uid)
  const servitor = lender && ownServitors(lender).find(({ pid }) => pid === card.pid)
  const { used } = state(player)
  const answer = (result: number) => player.send('RespServitorShareGain', { result })
  if (!card || !lender || card.uid === player.uid) return answer(Result.unknown)
  if (card.deadline <= player.now) return answer(Result.expired)
  if (!servitor) return answer(Result.gone)
  if (used.includes(token)) return answer(Result.again)
  if (used.length >= guestsADay) return answer(Result.enough)
  needRoom(player)
  used.push(token)
  const guest: Kept = {
    ...asGuest(player, servitor),
    pid: player.newId(),
    share_num: 0,
    share_info: { owner: lender.role.name },
  }
  addServitors(player, guest)
  player.world.afterwards(card.uid, lender => {
    const shared = ownServitor(lender, card.pid)
    shared.share_num++
    sendServitors(lender, [shared])
  })
  answer(Result.lent)
}

/** Sends borrowed servitors home, and lets the player lend another one. */
export function endShareDay(player: Player) {
  const guests = allServitors(player).filter(({ share_info }) => share_info)
  removeServitors(
    player,
    guests.map(({ pid }) => pid),
  )
  Object.assign(state(player), { lent: null, used: [] })
  sendShares(player)
}
