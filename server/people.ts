/*
 * Builds what others see of a player by merging what the world's features contribute. The figures
 * start from defaults, and each feature may supply some fields through an optional hook, so a
 * field that no feature fills keeps its default. The full page combines card, figure and feature
 * pages, with attributes summed per page.
 */
import type { Attr, PlayerAvatar, RespQueryRole, RoleOfflineData, RoleSkin } from '#gen/proto'
import { type MyAttrData, sumAttributes } from '../src/tables'
import type { Page } from './feature'
import type { Player } from './player'

export const toAttrs = (attributes: readonly MyAttrData[]): Attr[] =>
  attributes.map(({ id, value }) => ({ idx: id, val: value }))

/** A player as he appears in lists of others. */
export function cardOf(player: Player): PlayerAvatar {
  const { uid } = player
  const card = { uid, name: '', level: 1, battle: 0, title: 0, vip: 0, gang_name: '', avatar: '' }
  // Later features overwrite earlier ones. `Object.assign` skips the `undefined` of a feature
  // without this hook. It writes into its first argument, so the defaults must be a new object on
  // each call.
  return Object.assign(card, ...player.world.features.map(feature => feature.card?.(player)))
}

/** A player's figure: what he wears, and who accompanies him. */
export function lookOf(player: Player): RoleSkin {
  const look = { weapon: 0, armor: 0, shield: 0, fashion: 0, wing_level: 0, wing_skin: -1, fairy: 0 }
  return Object.assign(look, ...player.world.features.map(feature => feature.look?.(player)))
}

/** Everything that others see when they open a player's page. */
export function detailsOf(player: Player): RespQueryRole {
  const parts = player.world.features.flatMap(feature => feature.details?.(player) ?? [])
  const offline_data = player.world.features.flatMap(feature => feature.page?.(player) ?? []).map(toBlock)
  const none = { equip: [], equipped_servitor: [], attrs: [], legion_title: -1, arena_score: 0 }
  // Card, figure and pages come last, so no feature's `details` can replace them.
  return Object.assign(none, ...parts, { player: cardOf(player), skin: lookOf(player), offline_data })
}

const toBlock = ({ feature, params = [], attributes, added = [] }: Page): RoleOfflineData => ({
  offline_type: feature,
  params,
  attr_base: toAttrs(sumAttributes(attributes)),
  attr_addon: toAttrs(sumAttributes(added)),
})
