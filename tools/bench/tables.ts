import { readFileSync } from 'node:fs'
import { type GameData, StaticDataManager } from '../../src/tables'

/**
 * Filling the registry must take as long for ten thousand rows as for ten, as rows are converted only when they are
 * fetched.
 */
export async function run() {
  const text = readFileSync('generated/public/config/gamedata.json', 'utf8')
  const document: GameData = JSON.parse(text)
  const start = performance.now()
  StaticDataManager.init(document)
  const took = performance.now() - start
  const rows = Object.values(document).flatMap(table => Object.values(table ?? {}))
  const converted = rows.filter(row => row.bsplit).length
  return [
    {
      what: `tables: rows converted at start-up, of ${rows.length}`,
      measured: String(converted),
      limit: '0',
      ok: rows.length > 0 && converted === 0,
    },
    { what: 'tables: filling the registry', measured: `${took.toFixed(2)} ms`, limit: '2 ms', ok: took <= 2 },
  ]
}
