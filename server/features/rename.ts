import { configItem, notices, SMaskWordsDataPool } from '../../src/tables'
import { type Feature, part } from '../feature'
import { take } from '../items'
import { firstName } from '../names'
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
export const unseen = /[\p{C}\p{Default_Ignorable_Code_Point}\u2800]/gu

/** More than any field takes. To bring accents into one order takes the longer the more there are, and more than that. */
const longestTyped = 500

/** A text with its letters in one spelling. */
export function spelled(text: string) {
  if (text.length > longestTyped) refuse('Nobody types so much')
  return text.normalize()
}

/** A text as it looks: letters in one spelling, and spaces of one kind. */
export const visible = (text: string) =>
  spelled(text)
    .replace(unseen, '')
    .replace(/[\p{Zl}\p{Zp}]/gu, '')
    .replace(/\p{Zs}+/gu, ' ')
    .trim()

/** The name that a player typed, as others will read it; refused with the reason where it is none. */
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
