import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { within } from '../refusal'
import { tables } from '../tables'

/** Attributes added by debug commands, by id, and the attributes that the client received last. */
const state = part('attributes', () => ({ added: {} as Record<number, number>, sent: '' }))

/** The highest power that fits into a player's card. */
const most = 2 ** 31 - 1

/** The hero's attributes by id: the sum of those for his level and those of all features. */
export function attributesOf(player: Player): Record<number, number> {
  const sum = { ...state(player).added }
  const base = tables.sRoleUpgradeDataPool.getLine(player.role.level)?.attributes ?? []
  const added = player.world.features.flatMap(feature => feature.attributes?.(player) ?? [])
  for (const { id, value } of [...base, ...added]) sum[id] = (sum[id] ?? 0) + value
  return sum
}

/** The power of a hero or monster with these attributes. */
export function powerOf(attributes: Record<number, number>) {
  const scores = Object.entries(attributes).map(
    ([id, value]) => value * (tables.sBasicAttributeDataPool.getLine(id)?.score ?? 0),
  )
  return Math.floor(scores.reduce((sum, score) => sum + score, 0) / 100)
}

const listed = (player: Player) =>
  Object.entries(attributesOf(player)).map(([idx, val]) => ({ idx: Number(idx), val }))

function send(player: Player) {
  player.send('RespRoleAttr', { attr: listed(player) })
  player.send('RespBattle', { battle: player.role.power })
}

export const attributes: Feature = {
  last: true,
  login: send,
  card: player => ({ battle: Math.min(player.role.power, most) }),
  details: player => ({ attrs: listed(player) }),
  fitOut(inhabitant) {
    inhabitant.role.power = powerOf(attributesOf(inhabitant))
  },

  settle(player) {
    const attributes = attributesOf(player)
    const now = JSON.stringify(attributes)
    player.role.power = powerOf(attributes)
    if (now === state(player).sent) return
    state(player).sent = now
    send(player)
  },

  commands: {
    'attr id n'(player, id, value) {
      const { added } = state(player)
      const key = within(id!, 1, 37)
      added[key] = (added[key] ?? 0) + within(value!, -(10 ** 9), 10 ** 9)
    },
    attrreset(player) {
      state(player).added = {}
    },
  },
}
