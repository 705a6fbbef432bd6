/*
 * Lets the hero choose a sect once, pays him its reward, and sends the saved id on login and after
 * the choice.
 */
import { FunctionUnLockType } from '../../src/tables'
import { type Feature, part } from '../feature'
import { give } from '../items'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { attributesOf } from './attributes'
import { whenOpen } from './unlock'

/** The hero's sect, a way of fighting that he can choose only once; 0 for none. */
const choice = part('sect', () => ({ id: 0 }))

const send = (player: Player) => player.send('RespSect', { sect_id: choice(player).id })

export const sect: Feature = {
  login: send,

  requests: whenOpen(FunctionUnLockType.ACT_SECT, {
    ReqSect(player, { sect_id }) {
      const row = tables.sActSectDataPool.getLine(sect_id) ?? refuse(`No sect ${sect_id}`)
      if (choice(player).id) refuse('The hero has chosen a sect already')
      // An attribute that the hero lacks counts as 0, so it fails every param above 0.
      if ((attributesOf(player)[row.attr] ?? 0) < row.param)
        refuse(`The hero's attributes are too low for sect ${sect_id}`)
      // Saved before the reward is given, and from then on the check above refuses another choice.
      choice(player).id = sect_id
      send(player)
      give(player, row.reward)
    },
  }),
}
