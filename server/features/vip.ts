/*
 * Keeps the player's VIP level and its timed progress, and mails the gifts that go with it.
 * Requests pass to `vipLevel`, which gets at the player through `stateOf`, `rowOf` and `send`. The
 * level exists twice: changes go to the working copy, and `send` alone carries them over to
 * `role.vip`, which the bonuses, attributes and daily gift read. Whatever changes the copy must
 * therefore end in `send`.
 */
import { bonusOfVip, FunctionUnLockType, type VipBonus } from '../../src/tables'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { within } from '../refusal'
import { tables } from '../tables'
import { type Raised, TimedLevel } from '../timedLevel'
import { sendMail } from './mail'
import { sendRole } from './role'
import { needOpen } from './unlock'

/** Keys of `Mail` rows. */
const Letter = { dailyGift: 26, levelGift: 27 } as const

/** `level` is a working copy. The real one is `role.vip`, which others see. */
const kept = part('vip', () => ({ level: 0, exp: 0, until: 0 }))

/**
 * Returns the kept object itself, not a copy, so writes to it persist. Each call resets `level`
 * from the role, so a changed level that `send` hasn't published yet is lost.
 */
const stateOf = (player: Player): Raised => Object.assign(kept(player), { level: player.role.vip })
const rowOf = (level: number) => tables.sVipDataPool.getLine(level)

/** The bonus from the player's VIP level: `vipBonus(player, 'fairyWages')`. */
export const vipBonus = (player: Player, name: keyof typeof VipBonus) => bonusOfVip(player.role.vip, name)

/** Sends the role first, as the client needs the new level to handle `RespVipData`. */
function send(player: Player) {
  const { level, exp, until } = kept(player)
  // Only the level reached pays its gift: a jump from 2 to 5 mails the gift of 5 alone.
  if (level !== player.role.vip) {
    player.role.vip = level
    sendRole(player)
    const items = rowOf(level)?.level_gift ?? []
    if (items.length)
      sendMail(player, { template: Letter.levelGift, params: { level: String(level) }, items })
  }
  player.send('RespVipData', { exp, next_time: until })
}

const vipLevel = new TimedLevel({ state: stateOf, row: rowOf, send })

export const vip: Feature = {
  login: player => player.send('RespVipData', { exp: kept(player).exp, next_time: kept(player).until }),
  attributes: player => rowOf(player.role.vip)?.attr ?? [],

  nextAt: player => vipLevel.nextAt(player),
  due: player => vipLevel.due(player),

  newDay(player) {
    const items = rowOf(player.role.vip)?.daily_gift ?? []
    if (items.length) sendMail(player, { template: Letter.dailyGift, items })
  },

  requests: {
    ReqBuyVip(player) {
      needOpen(player, FunctionUnLockType.VIP)
      vipLevel.raise(player)
    },
    ReqSpeedVip: (player, { item, num }) => vipLevel.speedUp(player, item, num),
  },

  commands: {
    'vip n'(player, level) {
      // Levels count from 0, so 11 rows would make 10 the highest.
      const highest = tables.sVipDataPool.getLines().length - 1
      Object.assign(kept(player), { level: within(level!, 0, highest), exp: 0, until: 0 })
      send(player)
    },
  },
}
