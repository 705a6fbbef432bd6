/*
 * Changes the hero's name on request. The typed text is normalised and checked first, then the
 * change is paid for, and the name is stored and sent last, so a refusal at an earlier step leaves
 * the old name in place.
 */
import { configItem, notices, SMaskWordsDataPool } from '../../src/tables'
import { type Feature, part } from '../feature'
import { take } from '../items'
import { firstName } from '../names'
import type { Player } from '../player'
import { ErrorCode, refuse } from '../refusal'
import { writtenName } from '../writing'
import { sendRole } from './role'

/** A new player can rename the hero once for free. */
const state = part('rename', () => ({ free: 1 }))

export const longestName = 7

export function isMasked(text: string) {
  return Object.values(SMaskWordsDataPool.instance.getData()).some(({ mask_word }) =>
    text.includes(mask_word),
  )
}

/** Returns the typed name as others will see it. Refuses an invalid one with the reason. */
export function nameFrom(text: string): string {
  // The checks below run on the converted name, not the raw input, because the converted one is
  // stored.
  const name = writtenName(text)
  if (!name) refuse(notices.enterName)
  if (name.length > longestName) refuse(`${name} is too long`, ErrorCode.nameLong)
  if (isMasked(name)) refuse(notices.improperName)
  return name
}

const sendFree = (player: Player) => player.send('RespRenameFree', { free: state(player).free })

export const rename: Feature = {
  login: sendFree,

  requests: {
    ReqRename(player, { new_name }) {
      const name = nameFrom(new_name)
      const isNew = name !== player.role.name
      if (isNew && name !== firstName(player.uid) && player.world.hasName(player.sid, name))
        refuse(`${name} is taken`, ErrorCode.nameTaken)
      // An unchanged name costs nothing but is still answered. Otherwise the first change lowers
      // `free` from 1 to 0, and later ones take the configured item.
      if (isNew && state(player).free) {
        state(player).free--
        sendFree(player)
      } else if (isNew) take(player, configItem('renaming'))
      player.role.name = name
      sendRole(player)
      player.send('RespRename', { code: 0 })
    },
  },
}
