import type { Equip, SummonEquip } from '#gen/proto'
import {
  AdType,
  circleWait,
  configNumber,
  EquipType,
  FunctionUnLockType,
  ItemClazz,
  type MyItemData,
  mostAtOnce,
  notices,
  ResType,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { eachOf, give, sumItems, take, times } from '../items'
import type { Player } from '../player'
import { between, draw } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { TimedLevel } from '../timedLevel'
import { findTickets } from './arena'
import { attributesOf } from './attributes'
import { findPiece, gainOf, givenPiece, kindOf, makePiece, wear } from './equipment'
import { countForLegion } from './legion/score'
import { progress } from './quest'
import { whenOpen } from './unlock'
import { vipBonus } from './vip'
import { countForKey } from './zarnuKey'

type Waiting = Omit<SummonEquip, 'battle_if_used'>

/** The summoning circle, and the pieces that wait for the player's decision. */
export const circleOf = part('circle', () => ({
  level: 1,
  exp: 0,
  until: 0,
  waiting: [] as Waiting[],
  hasSummoned: false,
}))

const slots = 12
/** `op` code: the client lets the proceeds of a sale fly to their counters. */
const sale = 45

const rowOf = (level: number) => tables.sServitorMagicCircleDataPool.getLine(level)
const qualityOf = (quality: number) => tables.sEquipQualityDataPool.getLine(quality)!

function send(player: Player) {
  const { level, exp, until } = circleOf(player)
  player.send('RespSummonGate', { level, exp, next_exp_time: until })
}

export const circleLevel = new TimedLevel({
  state: circleOf,
  row: rowOf,
  wait: ({ role }, seconds) => circleWait(role.vip, seconds),
  send,
})

reached.circleLevel = player => circleOf(player).level

/** Always sends all waiting pieces. The client shows the first. */
function sendWaiting(player: Player) {
  const attributes = attributesOf(player)
  const equip = circleOf(player).waiting.map(piece => ({
    ...piece,
    battle_if_used: gainOf(player, piece.equip!, attributes),
  }))
  player.send('RespEquipGain', { equip })
}

/** Adds pieces from other sources to those that wait for a decision. */
function offer(player: Player, ...pieces: Equip[]) {
  const { waiting } = circleOf(player)
  waiting.push(...pieces.map(equip => ({ equip, is_summon: 0, is_auto: 0, is_replace: 0 })))
  sendWaiting(player)
}

/** Removes the pieces with these ids from the waiting ones, and returns them. */
function decide(player: Player, ids: readonly number[]): Equip[] {
  const circle = circleOf(player)
  const pieces = ids.map(id => circle.waiting.find(({ equip }) => equip!.id === id)?.equip)
  if (!ids.length || new Set(pieces).size < ids.length || pieces.includes(undefined))
    refuse(`Some of the pieces ${ids} don't wait for a decision`)
  circle.waiting = circle.waiting.filter(({ equip }) => !pieces.includes(equip))
  return pieces as Equip[]
}

// --- summoning

/** A random piece of the hero's level. */
function summon(player: Player): Equip {
  const { id } = draw(player, rowOf(circleOf(player).level)!.quality_probability, ({ prob }) => prob)
  // The first piece is a hat. Its slot is still free, so equipping it is always right.
  const slot = circleOf(player).hasSummoned ? between(player, 1, slots) : EquipType.MAOZI
  circleOf(player).hasSummoned = true
  return findPiece(player, kindOf(slot, id), player.role.level)
}

/** The proceeds of selling these pieces. They grow with the pieces' levels, and VIPs get more gold. */
function priceOf(player: Player, pieces: Equip[]): MyItemData[] {
  const prices = pieces.flatMap(({ quality, level }) => {
    const { cost, cost_2 } = qualityOf(quality)
    return [...cost, ...times(cost_2, level - 1)]
  })
  const more = 1 + vipBonus(player, 'soldGold') / 100
  return sumItems(prices).map(item =>
    item.itemid === ResType.GOLD ? { ...item, count: Math.floor(item.count * more) } : item,
  )
}

export const moFaZhen: Feature = {
  login(player) {
    send(player)
    if (circleOf(player).waiting.length) sendWaiting(player)
  },

  ads: { [AdType.MOFAZHEN_SPEED]: player => circleLevel.shorten(player, configNumber('levelUpAdSeconds')) },

  nextAt: player => circleLevel.nextAt(player),
  due: player => circleLevel.due(player),

  /**
   * When the player returns, pieces that still wait no longer count as freshly summoned. They keep `is_auto`, as
   * auto-summon still has to sort them.
   */
  settle(player) {
    if (player.session) return
    for (const piece of circleOf(player).waiting) Object.assign(piece, { is_summon: 0, is_replace: 0 })
  },

  requests: {
    ReqSummonGateSummon(player, { num, is_auto }) {
      const circle = circleOf(player)
      if (circle.waiting.length) refuse('Earlier pieces still wait for a decision')
      if (!reached.servitorsInTeam?.(player, 0)) refuse(notices.teamFirst)
      within(num, 1, is_auto ? mostAtOnce(circle.level) : 1)
      take(player, ...rowOf(circle.level)!.call_cost.map(item => ({ ...item, count: item.count * num })))
      const flags = { is_summon: 1, is_auto: is_auto ? 1 : 0, is_replace: 0 }
      circle.waiting = Array.from({ length: num }, () => ({ equip: summon(player), ...flags }))
      sendWaiting(player)
      progress(player, 'summon', num)
      findTickets(player, num)
      countForLegion(player, num)
      countForKey(player, num)
    },

    ReqSummonGateSummonReplace(player, { equip_id }) {
      const [piece] = decide(player, [equip_id])
      const before = wear(player, piece!)
      if (before) circleOf(player).waiting.unshift({ equip: before, is_summon: 1, is_auto: 0, is_replace: 1 })
      sendWaiting(player)
    },

    ReqSummonGateSummonSell(player, { equip_id }) {
      const sold = decide(player, equip_id)
      give(player, priceOf(player, sold), sale)
      sendWaiting(player)
      progress(player, 'sell', sold.length)
    },

    ...whenOpen(FunctionUnLockType.MOFAZHEN, {
      ReqSummonGateUpgrade: player => circleLevel.raise(player),
      ReqSummonGateUpgradeSpeed: (player, { item, num }) => circleLevel.speedUp(player, item, num),
    }),
  },

  /** Equipment from gifts also waits for a decision. */
  receive: {
    [ItemClazz.EQUIP](player, items) {
      offer(player, ...eachOf(items).map(id => givenPiece(player, id)))
    },
  },

  commands: {
    'piece slot quality': (player, slot, quality) =>
      offer(
        player,
        makePiece(player, kindOf(within(slot!, 1, slots), within(quality!, 1, 9)), player.role.level),
      ),
    'circle level'(player, level) {
      const highest = tables.sServitorMagicCircleDataPool.getLines().length
      Object.assign(circleOf(player), { level: within(level!, 1, highest), exp: 0, until: 0 })
      send(player)
    },
  },
}
