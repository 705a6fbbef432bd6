import { FunctionUnLockType, notices } from '../../src/tables'
import { dayEnd, daySeconds, midnight } from '../clock'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { sendMail } from './mail'
import { isOpen, needOpen } from './unlock'

const days = 7
/** Key of a `Mail` row. */
const unfetched = 4201

/** The player's progress in the window of his first week. */
const weekOf = part('newServer', () => ({
  /** Days whose gift the player has claimed, counted from 1. */
  checked: [] as number[],
  /** Whether the window is available, and the last day on which the player was online. */
  isOpen: false,
  seen: 0,
}))

/** The midnight that ends a hero's first week, which begins on the day of his creation. */
export const firstWeekEnd = ({ role }: Player) => dayEnd({ now: role.created }) + (days - 1) * daySeconds

const dayOf = (player: Player) => days - (firstWeekEnd(player) - midnight(player)) / daySeconds + 1
const isRunning = (player: Player) => weekOf(player).isOpen && dayOf(player) <= days

/** The deadline is one second before midnight, as the client would still show the previous day at midnight sharp. */
const send = (player: Player) =>
  player.send('RespActCheckIn', { checked_day: weekOf(player).checked, deadline: firstWeekEnd(player) - 1 })

const goods = () => tables.sDiscountGiftDataPool.getLines().map(({ shop_id }) => shop_id)

const questsOf = () => [
  ...tables.sActTargetBenefitsDataPool.getLines().map(({ task_id }) => task_id),
  ...tables.sActRechargeAccumDataPool.getLines().map(({ task_id }) => task_id),
  ...tables.sActLimitedTargetDataPool.getLines().flatMap(({ task_id }) => task_id),
]

/** Ends the sign-in, and mails the gifts of days on which the player was online but forgot to sign in. */
function close(player: Player) {
  const week = weekOf(player)
  const rows = tables.sActSignDataPool
    .getLines()
    .filter(({ id }) => id <= week.seen && !week.checked.includes(id))
  week.isOpen = false
  week.checked.push(...rows.map(({ id }) => id))
  if (rows.length) sendMail(player, { template: unfetched, items: rows.flatMap(({ reward }) => reward) })
  send(player)
}

/** The window of the hero's first seven days: a sign-in, packs, targets and tasks. */
export const newServer: Feature = {
  login(player) {
    if (isRunning(player)) send(player)
  },

  settle(player) {
    const week = weekOf(player)
    if (week.isOpen || dayOf(player) > days || !isOpen(player, FunctionUnLockType.ACT_SEVEN)) return
    Object.assign(week, { isOpen: true, seen: dayOf(player) })
    send(player)
  },

  newDay(player) {
    const week = weekOf(player)
    if (!week.isOpen) return
    if (!isRunning(player)) return close(player)
    week.seen = dayOf(player)
    send(player)
  },

  /** All quests begin together, so that everything counts from the first day on. */
  quests: player => (isRunning(player) ? [{ ids: questsOf() }] : []),

  sales: [
    {
      goods: ({ id }) => goods().includes(id),
      check: player => isRunning(player) || refuse(notices.newServerOver),
    },
  ],

  requests: {
    ReqActCheckIn(player, { day }) {
      needOpen(player, FunctionUnLockType.ACT_SEVEN)
      if (!isRunning(player)) refuse(notices.newServerOver)
      const { checked } = weekOf(player)
      const row = tables.sActSignDataPool.getLine(day)
      if (!row || day > dayOf(player) || checked.includes(day)) refuse(`Day ${day} has no gift to claim`)
      checked.push(day)
      send(player)
      give(player, row.reward)
    },
  },
}
