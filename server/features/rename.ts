import { configItem, notices, SMaskWordsDataPool } from '../../src/tables'
import { type Feature, part } from '../feature'
import { take } from '../items'
import { firstName } from '../names'
import type { Player } from '../player'
import { ErrorCode, refuse } from '../refusal'
import { sendRole } from './role'

/** A new player can rename the hero once for free. */
const state = part('rename', () => ({ free: 1 }))

export const longestName = 7

export function isMasked(text: string) {
  return Object.values(SMaskWordsDataPool.instance.getData()).some(({ mask_word }) =>
    text.includes(mask_word),
  )
}

/** Invisible characters. With them, one player could look like another. */
export const unseen = /[\p{C}\p{Default_Ignorable_Code_Point}\u2800]/gu

/**
 * More characters than any input field accepts. `normalize` takes disproportionately long for texts with many accents.
 */
const longestTyped = 500

/** Normalises a text, so that an accented letter always consists of the same characters. */
export function spelled(text: string) {
  if (text.length > longestTyped) refuse('The text is too long')
  return text.normalize()
}

/** A text as it looks: normalised, without invisible characters, and with single spaces. */
export const visible = (text: string) =>
  spelled(text)
    .replace(unseen, '')
    .replace(/[\p{Zl}\p{Zp}]/gu, '')
    .replace(/\p{Zs}+/gu, ' ')
    .trim()

/** Returns the typed name as others will see it. Refuses an invalid one with the reason. */
export function nameFrom(text: string): string {
  const name = visible(text)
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
