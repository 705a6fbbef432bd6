import { FunctionUnLockType, miniSignGoods, notices, type Row } from '../../src/tables'
import { daySeconds, midnight, weekSeconds } from '../clock'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { takeStep } from '../steps'
import { tables } from '../tables'
import { sendMail } from './mail'
import { firstWeekEnd } from './newServer'
import { isOpen } from './unlock'

/** Seconds from the start of one sign-in to the start of the next. */
const pause = 4 * weekSeconds
/** Key of a `Mail` row. */
const unfetched = 3601

/** The latest sign-in. `start` is the midnight at which it began, 0 before the first one. Days count from 1. */
const signOf = part('miniSign', () => ({
  start: 0,
  paid: 0,
  free: [] as number[],
  more: [] as number[],
  /** The last day on which the player was online. */
  seen: 0,
}))

const dayOf = (player: Player) => (midnight(player) - signOf(player).start) / daySeconds + 1
const isRunning = (player: Player) => !!signOf(player).start && dayOf(player) <= 7

/** The deadline is one second before midnight, as the client would still show the previous day at midnight sharp. */
function send(player: Player) {
  const { start, paid, free, more } = signOf(player)
  const data = { dead_line: start + weekSeconds - 1, paid, day_free: free, day_paid: more }
  if (start) player.send('RespMiniCheckIn', { data })
}

function begin(player: Player) {
  Object.assign(signOf(player), { start: midnight(player), paid: 0, free: [], more: [], seen: 1 })
}

/**
 * Marks a day's remaining gifts as taken and returns them: the free one if the player was online that day, and the paid
 * one if he has bought it.
 */
function take(player: Player, day: Row<'MiniSign'>, wasThere = true) {
  const { paid, free, more } = signOf(player)
  return takeStep({ bought: paid, free, paid: more }, day.id, day, wasThere)
}

/** Sends unclaimed gifts by mail. */
function close(player: Player) {
  const { seen } = signOf(player)
  const items = tables.sMiniSignDataPool.getLines().flatMap(day => take(player, day, day.id <= seen))
  if (items.length) sendMail(player, { template: unfetched, items })
}

/**
 * Seven days with a free gift each, and a second one for money. The hero's first week has a sign-in of its own, so this
 * one comes later.
 */
export const miniSign: Feature = {
  login(player) {
    if (isRunning(player)) send(player)
  },

  settle(player) {
    const isDue = isOpen(player, FunctionUnLockType.MINISGIN) && midnight(player) >= firstWeekEnd(player)
    if (signOf(player).start || !isDue) return
    begin(player)
    send(player)
  },

  newDay(player) {
    const sign = signOf(player)
    if (!sign.start) return
    if (isRunning(player)) sign.seen = dayOf(player)
    else close(player)
    if (midnight(player) >= sign.start + pause) begin(player)
    send(player)
  },

  sales: [
    {
      goods: ({ id }) => id === miniSignGoods,
      check(player) {
        if (!isRunning(player)) refuse(notices.eventEnded)
        if (signOf(player).paid) refuse('The paid gifts are already bought')
      },
      paid(player) {
        signOf(player).paid = 1
        send(player)
      },
    },
  ],

  requests: {
    ReqMiniCheckIn(player, { day }) {
      if (!isRunning(player)) refuse(notices.eventEnded)
      if (day > dayOf(player)) refuse(`Day ${day} has not come yet`)
      const row = tables.sMiniSignDataPool.getLine(day) ?? refuse(`No day ${day}`)
      const items = take(player, row)
      if (!items.length) refuse(`All rewards of day ${day} are claimed`)
      send(player)
      give(player, items)
    },
  },
}
