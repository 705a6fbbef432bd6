/**
 * `npm run reach` shows the effect of changes to growth, enemies or fights: the last stage of the adventure, the last
 * wild boss and the last rival in the arena that a hero of each level can beat in the equipment of his time.
 */
import { adventure } from '../assets/config/fights/adventure'
import { heroAt } from '../assets/config/fights/foes'
import { wildBosses } from '../assets/config/fights/wildBosses'
import { botSide } from '../server/features/arena/rivals'
import { computeFight } from '../server/fights/computeFight'
import type { Side } from '../server/fights/Fighter'
import { monsterOf } from '../server/fights/fight'
import { loadTables, tables } from '../server/tables'

const tries = 40
const levels = [1, 2, 3, 4, 5, 6, 8, 10, 13, 16, 18, 20, 25, 30, 35, 40, 45, 50, 55, 60, 65, 70, 80, 90, 100]

loadTables()

/** How often a hero wins, and after how many rounds. */
function odds(level: number, defender: Side) {
  const attributes = Object.fromEntries(heroAt(level).map((value, place) => [place + 1, value]))
  const results = Array.from({ length: tries }, (_, seed) =>
    computeFight({ battle: 0, attacker: { attributes }, defender, dice: { seed } }),
  )
  const rounds = results.reduce((sum, { record }) => sum + record.rounds.length, 0)
  return { wins: results.filter(({ isWon }) => isWon).length / tries, rounds: rounds / tries }
}

/** The last fight of a sequence that he wins at least every other time, as he may try again. */
function reach(level: number, foes: Side[]) {
  const first = foes.findIndex(foe => odds(level, foe).wins < 0.5)
  const last = first < 0 ? foes.length : first
  const { wins, rounds } = odds(level, foes[Math.min(last, foes.length - 1)]!)
  return `${String(last).padStart(3)}  (next: ${Math.round(wins * 100)}% in ${rounds.toFixed(0)} rounds)`
}

console.log(
  'level  normal stage                  high stage                    wild boss                     arena',
)
const rows = [
  ...adventure.map(({ stages }) => stages.map(({ fight }) => monsterOf(fight.id))),
  wildBosses.map(({ fight }) => monsterOf(fight.id)),
  tables.sArenaBotDataPool.getLines().map(({ id }) => botSide(-id)),
]
for (const level of levels)
  console.log(String(level).padStart(5), ...rows.map(foes => ` ${reach(level, foes).padEnd(28)}`))
