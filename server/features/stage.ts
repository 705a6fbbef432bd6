import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { within } from '../refusal'

/** The stage that the hero stands before. */
export const stageOf = part('stage', () => ({ id: 1 }))

const sendStage = (player: Player) => player.send('RespStage', { stageId: stageOf(player).id })

export const stage: Feature = {
  login: sendStage,

  commands: {
    'stage n'(player, id) {
      stageOf(player).id = within(id!, 1, 1_000_000)
      sendStage(player)
    },
  },
}
