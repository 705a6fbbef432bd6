import { configItem, SMaskWordsDataPool } from '../../src/tables'
import { type Feature, part } from '../feature'
import { take } from '../items'
import type { Player } from '../player'
import { ErrorCode, refuse } from '../refusal'
import { sendRole } from './role'

/** A new player names the hero once without a cost. */
const state = part('rename', () => ({ free: 1 }))

export const longestName = 7

export function isMasked(text: string) {
  return Object.values(SMaskWordsDataPool.instance.getData()).some(({ mask_word }) =>
    text.includes(mask_word),
  )
}

/** Characters that nobody sees would let one player look like another. */
const isPlain = (name: string) => name === name.trim() && !/\p{C}/u.test(name)

export const isName = (text: string) => !!text && isPlain(text) && !isMasked(text)

const sendFree = (player: Player) => player.send('RespRenameFree', { free: state(player).free })

export const rename: Feature = {
  login: sendFree,

  requests: {
    ReqRename(player, { new_name }) {
      if (new_name.length > longestName) refuse(`${new_name} is too long`, ErrorCode.nameLong)
      if (player.world.hasName(player.sid, new_name)) refuse(`${new_name} is taken`, ErrorCode.nameTaken)
      if (!isName(new_name)) return player.send('RespRename', { code: 1 })
      if (state(player).free) {
        state(player).free--
        sendFree(player)
      } else take(player, configItem('renaming'))
      player.role.name = new_name
      sendRole(player)
      player.send('RespRename', { code: 0 })
    },
  },
}
