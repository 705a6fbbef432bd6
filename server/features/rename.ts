import { SMaskWordsDataPool } from '../../src/tables'
import { type Feature, part } from '../feature'
import { take } from '../items'
import type { Player } from '../player'
import { configItem } from '../tables'
import { sendRole } from './role'

/** A new player names the hero once without a cost. */
const state = part('rename', () => ({ free: 1 }))

const longest = 7
const costRule = 54

export function isMasked(text: string) {
  return Object.values(SMaskWordsDataPool.instance.getData()).some(({ mask_word }) =>
    text.includes(mask_word),
  )
}

function isAllowed(player: Player, name: string) {
  if (!name || name !== name.trim() || name.length > longest || isMasked(name)) return false
  return !player.world.hasName(player.sid, name)
}

const sendFree = (player: Player) => player.send('RespRenameFree', { free: state(player).free })

export const rename: Feature = {
  login: sendFree,

  requests: {
    ReqRename(player, { new_name }) {
      if (!isAllowed(player, new_name)) return player.send('RespRename', { code: 1 })
      if (state(player).free) {
        state(player).free--
        sendFree(player)
      } else take(player, configItem(costRule))
      player.role.name = new_name
      sendRole(player)
      player.send('RespRename', { code: 0 })
    },
  },
}
