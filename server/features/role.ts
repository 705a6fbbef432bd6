/*
 * Keeps the hero's basic data in step with the client and turns experience into levels. Gained
 * experience is enlarged in `becomes` and stays an ordinary item count until `settle` spends it on
 * levels. Whatever changes the level here has to call `sendRole` afterwards, as the client isn't
 * told otherwise.
 */
import { ItemClazz, ResType } from '../../src/tables'
import type { Feature } from '../feature'
import { addCounts, countOf } from '../items'
import { detailsOf } from '../people'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { tables } from '../tables'

export function sendRole(player: Player) {
  const { name, avatar, job, level, vip, knight, created } = player.role
  const { uid, sid } = player
  player.send('RespRole', {
    uid,
    sid,
    name,
    avatar,
    job,
    level,
    vip,
    knight_level: knight,
    create_time: created,
  })
}

/**
 * The 1 keeps the result valid for an empty table, where `Math.max` would give -Infinity.
 */
const highestLevel = () => Math.max(1, ...Object.keys(tables.sRoleUpgradeDataPool.getData()).map(Number))

/** Sends the player the details of another one, or of himself. */
function show(player: Player, uid: number) {
  player.send('RespQueryRole', detailsOf(player.world.find(uid) ?? refuse(`No player ${uid}`)))
}

export const role: Feature = {
  after: [],
  login: sendRole,

  card: ({ role: { name, avatar, level, vip } }) => ({ name, avatar, level, vip }),

  requests: {
    ReqQueryRole: (player, { uid }) => show(player, uid),
  },

  /** Adds the bonuses of all features to gained experience. Rounded up, so that small gains grow, too. */
  becomes(player, item) {
    if (item.itemclazz !== ItemClazz.PROB || item.itemid !== ResType.EXP_ROLE) return
    const more = player.world.features.reduce((sum, feature) => sum + (feature.experience?.(player) ?? 0), 0)
    // With bonuses of 10 in total, 5 experience become 5 * 110 / 100 = 5.5, rounded up to 6.
    return [{ ...item, count: Math.ceil((item.count * (100 + more)) / 100) }]
  },

  /** Experience is a counted item. A new level consumes the experience that it needs. */
  settle(player) {
    const { level } = player.role
    const most = highestLevel()
    let spent = 0
    while (player.role.level < most) {
      const needed = tables.sRoleUpgradeDataPool.getLine(player.role.level)?.exp
      // The item count stays untouched during the loop, so `spent` has to be subtracted. With 250
      // experience and levels that need 100 and 120, the hero rises twice and keeps 30.
      if (!needed || countOf(player, ResType.EXP_ROLE) - spent < needed) break
      spent += needed
      player.role.level++
    }
    if (player.role.level === level) return
    addCounts(player, [{ id: ResType.EXP_ROLE, num: -spent }])
    sendRole(player)
  },

  commands: {
    'show uid': (player, uid) => show(player, Number(uid)),
    'level n'(player, level) {
      player.role.level = within(level!, 1, highestLevel())
      sendRole(player)
    },
  },
}
