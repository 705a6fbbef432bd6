import type { FunctionUnLockType } from '../../src/tables'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { ErrorCode, refuse } from '../refusal'
import { tables } from '../tables'
import { stageOf } from './stage'

/** Open functions, by key of the `Unlock` row. They never close again. */
const opened = part('unlock', () => ({ ids: [] as number[] }))

export const isOpen = (player: Player, id: number) => opened(player).ids.includes(id)

/** Refuses a request for a function that is still locked. */
export function needOpen(player: Player, id: FunctionUnLockType) {
  if (!isOpen(player, id)) refuse(`Function ${id} is locked`, ErrorCode.locked)
}

function open(player: Player, ids: number[]) {
  if (!ids.length) return
  opened(player).ids.push(...ids)
  player.send('RespUnlock', { is_new: 1, unlocked: ids })
}

/** Wraps these requests, so that they are refused while the function is locked. */
export function whenOpen(id: FunctionUnLockType, requests: NonNullable<Feature['requests']>) {
  const guarded = Object.entries(requests).map(([name, rule]) => [
    name,
    (player: Player, message: never) => {
      needOpen(player, id)
      rule(player, message)
    },
  ])
  return Object.fromEntries(guarded) as typeof requests
}

/** Opens the functions that a finished main quest leads to. */
export function openByQuest(player: Player, quest: number) {
  const rows = closedRows(player).filter(({ task }) => task === quest)
  open(
    player,
    rows.map(({ id }) => id),
  )
}

const closedRows = (player: Player) =>
  tables.sUnlockDataPool.getLines().filter(({ id }) => !isOpen(player, id))

export const unlock: Feature = {
  after: ['role'],
  login: player => player.send('RespUnlock', { is_new: 0, unlocked: opened(player).ids }),

  settle(player) {
    const reached = closedRows(player).filter(
      ({ task, level, stage }) => !task && player.role.level >= level && stageOf(player).id >= stage,
    )
    open(
      player,
      reached.map(({ id }) => id),
    )
  },

  commands: {
    'unlock id: one function, or all'(player, id) {
      const rows = closedRows(player).filter(row => !id || row.id === Number(id))
      open(
        player,
        rows.map(row => row.id),
      )
    },
  },
}
