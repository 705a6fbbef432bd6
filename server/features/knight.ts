import { FunctionUnLockType, ItemClazz } from '../../src/tables'
import { type Feature, part } from '../feature'
import { give, giveQuietly } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { finishQuests } from './quest'
import { sendRole } from './role'
import { isOpen, whenOpen } from './unlock'

/** `taken` is 1 if today's salary has been paid. */
const salary = part('knight', () => ({ taken: 0 }))

const sendSalary = (player: Player) =>
  player.send('RespKnightDailyReward', { daily_reward_dealed: salary(player).taken })

const rowOf = (rank: number) => tables.sRoleRankDataPool.getLine(rank)

/** From this rank on, promotions are announced to the whole server. */
const famous = 5
/** Row of `NoticeLoop`. It gets the number of the rank, which the client turns into a name. */
const promotion = 5

/** Raises the hero to a rank, and gives him its title. */
function promote(player: Player, rank: number) {
  player.role.knight = rank
  giveQuietly(player, [{ itemclazz: ItemClazz.TITLE, itemid: rowOf(rank)!.title, count: 1 }])
  sendRole(player)
  if (rank >= famous)
    player.realm.announce('RespSysNotify', { notify_id: promotion, params: [player.role.name, String(rank)] })
}

/** The ranks of knighthood. Finished tasks lead to the next one, and each rank has a daily salary. */
export const knight: Feature = {
  login: sendSalary,

  newDay(player) {
    salary(player).taken = 0
    sendSalary(player)
  },

  /** The player gets the first rank when he unlocks the function. */
  settle(player) {
    if (!player.role.knight && isOpen(player, FunctionUnLockType.KNIGHT_TITLE)) promote(player, 1)
  },

  quests: ({ role }) => [{ ids: rowOf(role.knight)?.quests ?? [] }],
  attributes: ({ role }) => rowOf(role.knight)?.attr ?? [],

  /** The usual rank for the hero's level. */
  fitOut({ role }) {
    const { level: opensAt } = tables.sUnlockDataPool.getLine(FunctionUnLockType.KNIGHT_TITLE)!
    const ranks = tables.sRoleRankDataPool.getLines().length
    role.knight =
      role.level < opensAt ? 0 : Math.min(ranks, 1 + Math.max(0, Math.floor((role.level - 10) / 4)))
  },

  requests: whenOpen(FunctionUnLockType.KNIGHT_TITLE, {
    ReqKnightUpgrade(player, { cur_level }) {
      const { knight } = player.role
      if (cur_level !== knight || !rowOf(knight + 1)) refuse(`No promotion from rank ${cur_level}`)
      const unpaid = finishQuests(player, rowOf(knight)!.quests)
      promote(player, knight + 1)
      if (unpaid.length) give(player, unpaid)
    },

    ReqKnightDailyReward(player) {
      if (salary(player).taken) refuse("Today's salary has been paid")
      salary(player).taken = 1
      sendSalary(player)
      give(player, rowOf(player.role.knight)!.daily)
    },
  }),
}
