import { type Feature, part } from '../feature'
import type { Player } from '../player'

/** The hero's current stage. He has passed all earlier ones. */
export const stageOf = part('stage', () => ({ id: 1 }))

export const sendStage = (player: Player) => player.send('RespStage', { stageId: stageOf(player).id })

export const stage: Feature = { login: sendStage }
