/**
 * `npx tsx tools/reach.ts`: the last stage of the adventure that a hero of each level can win, and the boss, in the
 * equipment of his time. Shows what follows when numbers of growth, enemies or fights change.
 */
import { adventure } from '../assets/config/fights/adventure'
import { heroAt } from '../assets/config/fights/foes'
import { wildBosses } from '../assets/config/fights/wildBosses'
import { computeFight } from '../server/fights/computeFight'
import { monsterOf } from '../server/fights/fight'
import { loadTables } from '../server/tables'

const tries = 40
const levels = [1, 2, 3, 4, 5, 6, 8, 10, 13, 16, 18, 20, 25, 30, 35, 40, 45, 50, 55, 60, 65, 70, 80, 90, 100]

loadTables()

/** How often a hero wins, and how long it takes him. */
function odds(level: number, battle: number) {
  const attributes = Object.fromEntries(heroAt(level).map((value, place) => [place + 1, value]))
  const results = Array.from({ length: tries }, (_, seed) =>
    computeFight({ battle, attacker: { attributes }, defender: monsterOf(battle), dice: { seed } }),
  )
  const rounds = results.reduce((sum, { record }) => sum + record.rounds.length, 0)
  return { wins: results.filter(({ isWon }) => isWon).length / tries, rounds: rounds / tries }
}

/** The last fight of a row that he wins at least every other time, when he may try again. */
function reach(level: number, battles: number[]) {
  const first = battles.findIndex(battle => odds(level, battle).wins < 0.5)
  const last = first < 0 ? battles.length : first
  const { wins, rounds } = odds(level, battles[Math.min(last, battles.length - 1)]!)
  return `${String(last).padStart(3)}  (next: ${Math.round(wins * 100)}% in ${rounds.toFixed(0)} rounds)`
}

console.log('level  normal stage                  high stage                    wild boss')
for (const level of levels) {
  const rows = [
    ...adventure.map(({ stages }) => stages.map(({ fight }) => fight.id)),
    wildBosses.map(({ fight }) => fight.id),
  ]
  console.log(String(level).padStart(5), ...rows.map(battles => ` ${reach(level, battles).padEnd(28)}`))
}
