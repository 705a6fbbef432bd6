/*
 * Joins the servitor modules to the server: requests, items, the debug command and the daily and
 * settling steps are handed on to them, and the team's attributes, portraits and details are read
 * back. Servitors from items and from the command take the same path, makeServitor and then
 * addServitors.
 */
import { AdType, servitorStats } from '../../src/tables'
import type { Feature } from '../feature'
import { reached } from '../goals'
import { eachOf } from '../items'
import { within } from '../refusal'
import { tables } from '../tables'
import { banish, feed, rankUp, rename } from './shiMo/growth'
import { heroTalents, makeServitor, raise, toMessage } from './shiMo/kinds'
import { beginRecruitDay, recruit, redraw, redrawHigh, sendCandidates } from './shiMo/recruit'
import { borrow, endShare, endShareDay, sendShares, share } from './shiMo/share'
import {
  addServitors,
  allServitors,
  equip,
  fillTeam,
  fitOutTeam,
  ownServitors,
  sendServitors,
  sendTeam,
  teamOf,
  tellNewPlaces,
  unequip,
} from './shiMo/team'

export { teamOf }

/** Classes of items that become servitors. */
const [servitorItem, exclusiveItem] = [10, 15]

// Both goals are read from the present state, so what was done before a quest counts too.
reached.servitorsInTeam = player => teamOf(player).length
// The 0 covers a hero without servitors of his own, as Math.max of nothing is -Infinity.
reached.servitorLevel = player => Math.max(0, ...ownServitors(player).map(({ level }) => level))

/** Servitors: the player's own and borrowed ones, his team, and the candidates for recruiting. */
export const shiMo: Feature = {
  after: ['unlock', 'moFaZhen'],

  login(player) {
    // The team message lists servitors by pid alone, so the servitors themselves go first.
    sendServitors(player, allServitors(player))
    sendTeam(player)
    sendCandidates(player)
    sendShares(player)
  },

  newDay(player) {
    endShareDay(player)
    beginRecruitDay(player)
  },

  settle(player) {
    tellNewPlaces(player)
    fillTeam(player)
    endShare(player)
  },

  ads: { [AdType.SHIMO_REFRESH]: redrawHigh },

  // Only servitors in the team count, each with its own stats and with what its talents give the
  // hero.
  attributes: player =>
    teamOf(player).flatMap(servitor => [...servitorStats(servitor), ...heroTalents(servitor)]),
  /** A servitor's portrait belongs to its body, the second entry of `skin`. */
  portraits: player =>
    ownServitors(player).flatMap(
      ({ skin }) => tables.sServitorSkinBodyDataPool.getLine(skin[1]!)?.servitor_head ?? [],
    ),
  fitOut: fitOutTeam,
  details: player => ({ equipped_servitor: teamOf(player).map(toMessage) }),

  requests: {
    ReqServitorEquip: (player, { pid }) => equip(player, pid),
    ReqServitorUnequip: (player, { pid }) => unequip(player, pid),
    ReqServitorExpUp: (player, { pid, items }) => feed(player, pid, items),
    ReqServitorRankUp: (player, { pid, cost_pid }) => rankUp(player, pid, cost_pid),
    ReqServitorBanish: (player, { pid }) => banish(player, pid),
    ReqServitorRename: (player, { servitor_id, name }) => rename(player, servitor_id, name),
    ReqServitorRecruit: (player, { id, pid }) => recruit(player, id, pid),
    ReqServitorRecruitRefresh: (player, { id }) => redraw(player, id),
    ReqServitorShare: (player, { servitor_id }) => share(player, servitor_id),
    ReqServitorShareGain: (player, { params }) => borrow(player, params),
  },

  receive: {
    [servitorItem](player, items) {
      const gained = eachOf(items).map(id => {
        const { name, quality, skin, talent } = tables.sCustomServitorDataPool.getLine(id)!
        // The copy matters: makeServitor pushes drawn talents onto this list, which would
        // otherwise be the table's own row.
        return makeServitor(player, quality, { name, skin, talents: [...talent] })
      })
      addServitors(player, ...gained)
    },

    [exclusiveItem](player, items) {
      const gained = eachOf(items).map(id => {
        const { name, quality, skin, talent } = tables.sExclusiveServitorDataPool.getLine(id)!
        // With sp_id set, the given talents don't count towards the number of the quality: 2 given
        // and 4 drawn make 6.
        return makeServitor(player, quality, { name, skin, talents: [...talent], sp_id: id })
      })
      addServitors(player, ...gained)
    },
  },

  commands: {
    'servitor quality level'(player, quality, level) {
      const servitor = makeServitor(player, within(quality!, 1, 8))
      // Level 19 keeps rank 1, which ends at 20, while 30 brings a higher rank and a talent for
      // each rank gained. Raising comes before adding, so the servitor joins with its final level.
      raise(player, servitor, Number(level ?? 1))
      addServitors(player, servitor)
    },
  },
}
