import { type Feature, part, shared } from './feature'
import { Files } from './files'
import { addCounts } from './items'
import type { Player } from './player'
import { refuse } from './refusal'
import { loadTables } from './tables'
import { enter } from './testing'
import { World } from './world'

/**
 * A boss whom the players of a server attack together. Damage earns the player gold, and the leader as many diamonds.
 */
export const bossOf = shared('testBoss', () => ({ lost: 0, returns: 0, deaths: 0, leader: 0 }))
export const dealt = part('testDealt', () => ({ damage: 0 }))

export function hit(player: Player, damage: number, end = () => {}) {
  const boss = bossOf(player.realm)
  boss.lost += damage
  dealt(player).damage += damage
  addCounts(player, [{ id: 1, num: damage }])
  player.world.afterwards(boss.leader, leader => addCounts(leader, [{ id: 2, num: damage }]))
  player.realm.announce('RespSysNotify', { notify_id: 1 })
  end()
}

export const boss: Feature = {
  shared: {
    nextAt: realm => bossOf(realm).returns || undefined,
    due(realm) {
      const boss = bossOf(realm)
      boss.deaths++
      boss.returns = 0
      for (const { uid } of realm.world.playersOf(realm.sid)) {
        realm.world.afterwards(uid, player => addCounts(player, [{ id: 1, num: 1000 }]))
      }
    },
  },
}

// As a process of its own, this lets players hit the boss until somebody kills the process.
if (process.argv[1] === import.meta.filename) {
  loadTables()
  const world = new World([boss], new Files(process.argv[2]!), true)
  const players = ['ann', 'ben'].map(account => enter(world, account))
  // The loop receives no events. It ends by itself in case its test is gone.
  const end = Date.now() + 10_000
  for (let damage = 1; Date.now() < end; damage++) {
    for (const player of players) {
      player.run(() => hit(player, damage))
      try {
        player.run(() => hit(player, damage, () => refuse('The rule fails half way')))
      } catch {}
    }
    if (damage === 3) console.log('They fight')
  }
  process.exit()
}
