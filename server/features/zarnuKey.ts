import { FunctionUnLockType, juniorKeyGoods, seniorKeyGoods } from '../../src/tables'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { needOpen } from './unlock'

const [junior, senior] = [1, 2] as const
type Group = 1 | 2

/** Levels of the two keys, 0 for one that the player doesn't own; and the pieces summoned for the key that grows. */
const keysOf = part('zarnuKey', () => ({
  levels: { [junior]: 0, [senior]: 0 } as Record<Group, number>,
  count: 0,
}))

const rowOf = (group: Group, level: number) => tables.sZarnuKeyDataPool.getLine(`${group}_${level}`)
const isHighest = (player: Player, group: Group) => {
  const level = keysOf(player).levels[group]
  return level > 0 && !rowOf(group, level + 1)
}

/** Sends the count first, as the client shows it when the keys arrive. */
function send(player: Player) {
  const { levels } = keysOf(player)
  if (!levels[junior]) return
  sendCount(player)
  const groups = ([junior, senior] as const).filter(group => levels[group])
  player.send('RespZarnuKey', { data: groups.map(group => ({ group, level: levels[group] })) })
}

function sendCount(player: Player) {
  const { levels, count } = keysOf(player)
  player.send('RespZarnuKeyCount', { group: levels[senior] ? senior : junior, num: count })
}

/** Counts summoned pieces for the key that grows. */
export function countForKey(player: Player, pieces: number) {
  const keys = keysOf(player)
  if (!keys.levels[junior] || isHighest(player, keys.levels[senior] ? senior : junior)) return
  keys.count += pieces
  sendCount(player)
}

function buy(player: Player, group: Group) {
  Object.assign(keysOf(player), { levels: { ...keysOf(player).levels, [group]: 1 }, count: 0 })
  send(player)
}

/**
 * Two keys that are bought once and grow with each summon. The junior one brings more experience, the senior one faster
 * summons.
 */
export const zarnuKey: Feature = {
  login: send,

  experience(player) {
    const level = keysOf(player).levels[junior]
    return (rowOf(junior, level)?.param[1] ?? 0) / 100
  },

  sales: [
    {
      goods: ({ id }) => id === juniorKeyGoods,
      check(player) {
        needOpen(player, FunctionUnLockType.ZRKEY)
        if (keysOf(player).levels[junior]) refuse('The junior key is already bought')
      },
      paid: player => buy(player, junior),
    },
    {
      goods: ({ id }) => id === seniorKeyGoods,
      check(player) {
        if (!isHighest(player, junior) || keysOf(player).levels[senior])
          refuse('No senior key is for sale to this player')
      },
      paid: player => buy(player, senior),
    },
  ],

  requests: {
    ReqZarnuKeyActive(player, { group }) {
      const { levels, count } = keysOf(player)
      const isHis = (group === junior || group === senior) && levels[group] > 0
      if (!isHis) refuse(`No key ${group}`)
      const next = rowOf(group, levels[group] + 1)
      const isGrowing = group === senior || !levels[senior]
      if (!next || !isGrowing || count < next.cost) refuse(`Key ${group} has not grown enough`)
      levels[group]++
      send(player)
    },
  },

  commands: {
    'key group level'(player, group, level) {
      const key = Number(group) === senior ? senior : junior
      const row = rowOf(key, Number(level)) ?? refuse(`No level ${level}`)
      Object.assign(keysOf(player), { count: row.cost })
      keysOf(player).levels[key] = row.key_level
      send(player)
    },
  },
}
