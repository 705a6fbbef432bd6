/*
 * This debug command plays one battle from the table and sends the record to the player who asked.
 * The table row decides the opponent: a monster if the row names one, otherwise the hero of
 * another resident in the realm. The player's random source supplies both the runes and the dice.
 */
import { FightType } from '../../src/tables'
import type { Feature } from '../feature'
import { computeFight } from '../fights/computeFight'
import { heroOf, monsterOf } from '../fights/fight'
import { between, dice } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'

/** A debug command that shows a fight of any kind. */
export const fights: Feature = {
  commands: {
    'fight id: plays a row of BattleId, with some runes on both sides'(player, id) {
      const battle = within(id!, 1, 10 ** 6)
      const row = tables.sBattleIdDataPool.getLine(battle) ?? refuse(`No battle ${id}`)
      // Slot 0 draws from ids 1 to 3 and slot 3 from 10 to 12, so the four runes of one side are
      // all different.
      const runes = () => [0, 1, 2, 3].map(slot => ({ id: 3 * slot + between(player, 1, 3), level: 10 }))
      // The resident with the smallest difference in power comes first; filter has already made a
      // new array, so sorting leaves the realm's own order alone.
      const [{ uid }] = player.realm.residents
        .filter(({ uid }) => uid !== player.uid)
        .sort(
          (a, b) => Math.abs(a.role.power - player.role.power) - Math.abs(b.role.power - player.role.power),
        )
      const defender = row.monsterid ? monsterOf(battle) : heroOf(player.world.find(uid)!)
      // A dragon gets no runes: a shield in proportion to his health would block everything.
      const isDragon = row.battle_type === FightType.XIELONG
      const { record } = computeFight({
        battle,
        attacker: { ...heroOf(player), runes: runes() },
        defender: {
          ...defender,
          runes: isDragon ? [] : runes(),
          spells: row.monsterid ? [5001, 5006, 5008] : [],
        },
        dice: dice(player),
      })
      player.send('RespFight', record)
    },
  },
}
