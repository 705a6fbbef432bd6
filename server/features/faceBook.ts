/*
 * Turns each row of the share table into a quest, and counts a reported share towards the quest of
 * its row.
 */
import { TaskType } from '../../src/tables'
import { today } from '../clock'
import type { Feature } from '../feature'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { progressOf } from './quest'

/** Quests for sharing the game. */
export const faceBook: Feature = {
  // A daily quest has today as its round, so it starts again each day; others stay in round 0.
  quests: player =>
    tables.sShareDataPool.getLines().map(({ task }) => ({
      ids: [task],
      round: tables.sTaskDataPool.getLine(task)?.typp === TaskType.FACEBOOK_DAY ? today(player) : 0,
    })),

  requests: {
    ReqQuestShareOK(player, { misc }) {
      const { task } = tables.sShareDataPool.getLine(misc) ?? refuse(`Unknown thing to share: ${misc}`)
      progressOf(player, task)
    },
  },
}
