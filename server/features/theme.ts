import { FunctionUnLockType, notices, type Row } from '../../src/tables'
import { weekAt, weekSeconds } from '../clock'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { areFetched } from './quest'
import { sellAnew } from './store'
import { isOpen } from './unlock'

/** Themes begin on Thursdays. */
const thursday = 3

const own = part('theme', () => ({
  /** When the current theme began, on the server's clock; 0 before the first one. */
  start: 0,
  id: 0,
  /** Counted from 0. */
  round: 0,
  /** The deadline that the client was last sent. */
  told: 0,
}))

const rowOf = (player: Player): Row<'ActivityLoop'> | null =>
  tables.sActivityLoopDataPool.getLine(own(player).id)

const deadlineOf = (player: Player) => player.fromRealm(own(player).start + weekSeconds)

function send(player: Player) {
  const { id, round } = own(player)
  if (!id) return
  player.send('RespActivityLoop', { data: [{ activity_id: id, dead_line: deadlineOf(player) }] })
  player.send('RespActivityLoopData', { activity_id: id, quest_round: round })
}

function begin(player: Player, start: number, id: number) {
  Object.assign(own(player), { start, id, round: 0 })
  sellAnew(player, rowOf(player)!.loop_gift)
  own(player).told = deadlineOf(player)
  send(player)
}

/** The theme of the week: for seven days, quests in several rounds reward the use of one feature. */
export const theme: Feature = {
  login: send,

  settle(player) {
    if (!isOpen(player, FunctionUnLockType.ACT_CIRCLE)) return
    const state = own(player)
    const { number, start } = weekAt(player.realm.now, thursday)
    if (state.start !== start)
      return begin(player, start, 1 + (number % tables.sActivityLoopDataPool.getLines().length))
    const { task_id, loop_time } = rowOf(player)!
    // True if a debug command has changed a clock.
    const isMoved = state.told !== deadlineOf(player)
    const isDone = state.round < loop_time - 1 && areFetched(player, task_id)
    if (isDone) state.round++
    if (!isDone && !isMoved) return
    state.told = deadlineOf(player)
    send(player)
  },

  quests(player) {
    const { start, round } = own(player)
    return start ? [{ ids: rowOf(player)!.task_id, round: start + round }] : []
  },

  sales: [
    {
      goods: ({ id }) =>
        tables.sActivityLoopDataPool.getLines().some(({ loop_gift }) => loop_gift.includes(id)),
      check: (player, { id }) => {
        if (!rowOf(player)?.loop_gift.includes(id)) refuse(notices.eventClosed)
      },
    },
  ],

  commands: {
    'theme id (1 to 4, until the next Thursday)'(player, id) {
      const { start } = weekAt(player.realm.now, thursday)
      begin(player, start, within(id!, 1, tables.sActivityLoopDataPool.getLines().length))
    },
  },
}
