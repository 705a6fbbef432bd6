/*
 * Builds a world inside this process, without network, and lets players enter with a stub for a
 * connection. It times a rule that concerns one player, then one that touches a shared boss, and
 * afterwards the inhabitants of five realms and the memory they take once found. Both timings go
 * through `measure`, which takes the players in turn. The world is closed and its folder removed
 * even if a step throws.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { features } from '../../server/features'
import { Files } from '../../server/files'
import { isInhabitant } from '../../server/inhabitants'
import { addCounts } from '../../server/items'
import type { Player } from '../../server/player'
import { loadTables } from '../../server/tables'
import { enter } from '../../server/testing'
import { boss, bossOf, hit } from '../../server/testingBoss'
import { World } from '../../server/world'

const online = 200
const rounds = 2000

// The flag affects only contexts made after it is set, so `gc` is fetched from a new one.
setFlagsFromString('--expose_gc')
const collect = runInNewContext('gc') as () => void
/**
 * Collects garbage first, so that the difference of two calls shows what is still in use, not what
 * was merely left behind.
 */
const memory = () => {
  collect()
  return process.memoryUsage().heapUsed
}

/** Measures what a rule costs while many players are online, and how much memory the inhabitants take. */
export async function run() {
  loadTables()
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  const world = new World([...features, boss], new Files(data), false)
  try {
    const players = Array.from({ length: online }, (_, number) => {
      // Acknowledges every tenth message, as clients do.
      const hear = (_name: unknown, index: number) => {
        // Messages may arrive while `enter` is still running and `player` has no value yet. These
        // aren't acknowledged. Afterwards the indices 0, 10, 20 and so on are.
        if (player && index % 10 === 0) world.acknowledge(player, index)
      }
      let player: Player | undefined
      player = enter(world, `player${number}`, { send: hear, close: () => {} })
      return player
    })
    const measure = (rule: (player: (typeof players)[0]) => void) => {
      const start = performance.now()
      for (let round = 0; round < rounds; round++) {
        // With 2000 rounds and 200 players, each has ten turns. The result is the mean time of a
        // turn in milliseconds.
        const player = players[round % online]!
        player.run(() => rule(player))
      }
      return (performance.now() - start) / rounds
    }
    const alone = measure(player => addCounts(player, [{ id: 1, num: 1 }]))
    // Has to precede the timed hits: with the second player as leader, hits by the others involve
    // somebody besides the one who acts.
    players[0]!.run(() => {
      bossOf(players[0]!.realm).leader = players[1]!.uid
    })
    const together = measure(player => hit(player, 1))

    const start = performance.now()
    const residents = [1, 2, 3, 4, 5].flatMap(sid => world.realm(sid).residents)
    const made = residents.filter(({ uid }) => isInhabitant(uid))
    // Five realms were asked for their residents, so this is the mean for one.
    const pause = (performance.now() - start) / 5
    const before = memory()
    // The list keeps the found players reachable, or the collection in `memory` could free them
    // before they are measured.
    const met = made.map(({ uid }) => world.find(uid)!)
    const size = (memory() - before) / 2 ** 20
    return [
      {
        what: `a rule with ${online} players online`,
        measured: `${alone.toFixed(2)} ms`,
        limit: '2 ms',
        ok: alone <= 2,
      },
      {
        what: 'one that changes what all share and another player, and that all hear of',
        measured: `${together.toFixed(2)} ms`,
        limit: '8 ms',
        ok: together <= 8,
      },
      {
        what: `memory of ${met.length} made-up inhabitants, all met at once`,
        measured: `${size.toFixed(0)} MB`,
        limit: '50 MB',
        ok: size <= 50,
      },
      {
        what: 'pause in which the inhabitants of a server become a day older',
        measured: `${pause.toFixed(0)} ms`,
        limit: '200 ms',
        ok: pause <= 200,
      },
    ]
  } finally {
    // Closes the world before its folder disappears.
    world.close()
    rmSync(data, { recursive: true, force: true })
  }
}
