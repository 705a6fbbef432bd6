import { FunctionUnLockType } from '../../src/tables'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { attributesOf } from './attributes'
import { whenOpen } from './unlock'

/** The way of fighting that the hero has chosen, once and for good; 0 for none. */
const choice = part('sect', () => ({ id: 0 }))

const send = (player: Player) => player.send('RespSect', { sect_id: choice(player).id })

export const sect: Feature = {
  login: send,

  requests: whenOpen(FunctionUnLockType.ACT_SECT, {
    ReqSect(player, { sect_id }) {
      const row = tables.sActSectDataPool.getLine(sect_id) ?? refuse(`No sect ${sect_id}`)
      if (choice(player).id) refuse('He has chosen')
      if ((attributesOf(player)[row.attr] ?? 0) < row.param) refuse(`Not enough for sect ${sect_id}`)
      choice(player).id = sect_id
      send(player)
      give(player, row.reward)
    },
  }),
}
