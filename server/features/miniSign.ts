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

/** From one sign-in to the next. */
const pause = 4 * weekSeconds
/** Row of Mail. */
const unfetched = 3601

/** The last sign-in, by the midnight at which it began: 0 before the first one. Days count from 1. */
const signOf = part('miniSign', () => ({
  start: 0,
  paid: 0,
  free: [] as number[],
  more: [] as number[],
  /** The last day on which he was there. */
  seen: 0,
}))

const dayOf = (player: Player) => (midnight(player) - signOf(player).start) / daySeconds + 1
const isRunning = (player: Player) => !!signOf(player).start && dayOf(player) <= 7

/** Ends a second before midnight for the client, which counts a day from its first whole second on. */
function send(player: Player) {
  const { start, paid, free, more } = signOf(player)
  const data = { dead_line: start + weekSeconds - 1, paid, day_free: free, day_paid: more }
  if (start) player.send('RespMiniCheckIn', { data })
}

function begin(player: Player) {
  Object.assign(signOf(player), { start: midnight(player), paid: 0, free: [], more: [], seen: 1 })
}

/** What a day still has for him: its free gift if he was there, and what he has bought in any case. */
function take(player: Player, day: Row<'MiniSign'>, wasThere = true) {
  const { paid, free, more } = signOf(player)
  return takeStep({ bought: paid, free, paid: more }, day.id, day, wasThere)
}

/** What he has not fetched comes by mail. */
function close(player: Player) {
  const { seen } = signOf(player)
  const items = tables.sMiniSignDataPool.getLines().flatMap(day => take(player, day, day.id <= seen))
  if (items.length) sendMail(player, { template: unfetched, items })
}

/** Seven days with a gift each, and more of them for money. The new server's own sign-in comes first. */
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
        if (signOf(player).paid) refuse('The second line is his already')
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
      if (day > dayOf(player)) refuse(`Day ${day} has not come`)
      const row = tables.sMiniSignDataPool.getLine(day) ?? refuse(`No day ${day}`)
      const items = take(player, row)
      if (!items.length) refuse(`Day ${day} has given all`)
      send(player)
      give(player, items)
    },
  },
}
