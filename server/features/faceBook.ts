import { today } from '../clock'
import type { Feature } from '../feature'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { progressOf } from './quest'

/** `typp` of the quests that begin anew each day. */
const daily = 14

/** Quests for sharing the game. */
export const faceBook: Feature = {
  quests: player =>
    tables.sShareDataPool.getLines().map(({ task }) => ({
      ids: [task],
      round: tables.sTaskDataPool.getLine(task)?.typp === daily ? today(player) : 0,
    })),

  requests: {
    ReqQuestShareOK(player, { misc }) {
      const { task } = tables.sShareDataPool.getLine(misc) ?? refuse(`Nothing to share: ${misc}`)
      progressOf(player, task)
    },
  },
}
