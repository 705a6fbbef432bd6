import { type Feature, part } from '../feature'
import type { Player } from '../player'

/** The stage that the hero stands before. */
export const stageOf = part('stage', () => ({ id: 1 }))

export const sendStage = (player: Player) => player.send('RespStage', { stageId: stageOf(player).id })

export const stage: Feature = { login: sendStage }
