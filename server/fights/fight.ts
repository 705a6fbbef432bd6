import type { MyAttrData } from '../../src/tables'
import { attributesOf } from '../features/attributes'
import { cardOf, lookOf } from '../people'
import type { Player } from '../player'
import { dice } from '../random'
import { tables } from '../tables'
import { computeFight, type Outcome } from './computeFight'
import type { Side } from './Fighter'

interface Options {
  /** A player as the opponent, online or away. Without one, the opponent is the monster of the battle's row. */
  rival?: Player
  /** Attributes that the hero has in this fight only. */
  added?: readonly MyAttrData[]
  /** Skills of the monster: rows of the `Spell` table. */
  spells?: number[]
}

/** Lets a player fight: `const { record, isWon } = fight(player, row.battle_id)`. */
export function fight(player: Player, battle: number, { rival, added, spells }: Options = {}): Outcome {
  const attacker = heroOf(player, added)
  const defender = rival ? heroOf(rival) : { ...monsterOf(battle), spells }
  return computeFight({ battle, attacker, defender, dice: dice(player) })
}

/** A player's hero as one side of a fight. */
export function heroOf(player: Player, added: readonly MyAttrData[] = []): Side {
  const attributes = attributesOf(player)
  for (const { id, value } of added) attributes[id] = (attributes[id] ?? 0) + value
  const runes = player.world.features.flatMap(feature => feature.runes?.(player) ?? [])
  return { attributes, runes, player: cardOf(player), skin: lookOf(player) }
}

export function monsterOf(battle: number): Side {
  const monster = tables.sBattleIdDataPool.getLine(battle)?.monsterid ?? 0
  const row = tables.sMonsterDataPool.getLine(monster)
  if (!row) throw new Error(`Battle ${battle} has no monster`)
  return { monster, attributes: Object.fromEntries(row.attr.map(({ id, value }) => [id, value])) }
}
