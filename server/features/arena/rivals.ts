import type { PlayerAvatar, RoleSkin } from '#gen/proto'
import type { Side } from '../../fights/Fighter'
import { heroOf, monsterOf } from '../../fights/fight'
import { isInhabitant } from '../../inhabitants'
import { cardOf, lookOf } from '../../people'
import { refuse } from '../../refusal'
import { tables } from '../../tables'
import type { World } from '../../world'
import { powerOf } from '../attributes'

/**
 * Whether a ladder's row belongs to a bot. There are two kinds: inhabitants, whom the server generates, and rivals from
 * the `ArenaBot` table, whose uids are negative.
 */
export const isMadeUp = (uid: number) => uid < 0 || isInhabitant(uid)

export const botOf = (uid: number) => tables.sArenaBotDataPool.getLine(-uid) ?? refuse(`No rival ${uid}`)

const personOf = (world: World, uid: number) => world.find(uid) ?? refuse(`No player ${uid}`)

export const rivalCard = (world: World, uid: number): PlayerAvatar =>
  uid > 0 ? cardOf(personOf(world, uid)) : botCard(uid)

function botCard(uid: number): PlayerAvatar {
  const { name, legion, level, avatar, battle_id } = botOf(uid)
  const battle = powerOf(monsterOf(battle_id).attributes)
  return { uid, name, level, battle, title: 0, vip: 0, gang_name: legion, avatar }
}

/** Only the power, which is cheaper than the whole card. */
export const strengthOf = (world: World, uid: number) =>
  Math.max(1, uid > 0 ? (world.roleOf(uid)?.power ?? 1) : powerOf(monsterOf(botOf(uid).battle_id).attributes))

/** Empty for rivals from `ArenaBot`, as the client knows their looks. */
export const rivalLook = (world: World, uid: number): Partial<RoleSkin> =>
  uid > 0 ? lookOf(personOf(world, uid)) : {}

/** The fighter with his current attributes. */
export const rivalSide = (world: World, uid: number): Side =>
  uid > 0 ? heroOf(personOf(world, uid)) : botSide(uid)

export function botSide(uid: number): Side {
  const { battle_id, runes } = botOf(uid)
  return {
    ...monsterOf(battle_id),
    player: botCard(uid),
    runes: runes.map(([id, level]) => ({ id: id!, level: level! })),
  }
}
