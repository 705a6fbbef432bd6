/*
 * Connects the parts of the fairy feature to the server: requests, ads, timed events, attributes
 * and commands are passed on to the code for eggs, growth and labor. These parts share the
 * player's fairies, where `out` names the companion, `known` the kinds ever owned and `teams` the
 * active teams. `nextAt` reports the earliest moment at which something happens by itself, and
 * `due` then handles it. Attributes come from the companion and the active teams, not from the
 * other fairies a player owns.
 */
import {
  AdType,
  configNumber,
  FunctionUnLockType,
  fairyAttributes,
  fairyGrade,
  ItemClazz,
} from '../../src/tables'
import type { Feature } from '../feature'
import { reached } from '../goals'
import { eachOf } from '../items'
import type { Player } from '../player'
import { random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import {
  beginEggDay,
  bringFree,
  hatch,
  layEggs,
  nextFree,
  Refresh,
  refreshEggs,
  sendEggs,
} from './fairy/eggs'
import { levelUp, rankUp, release } from './fairy/growth'
import { collect, nextLabor, payAhead, sendLabor, setToWork, settleLabor, tellFull } from './fairy/labor'
import {
  addFairies,
  complete,
  fairiesOf,
  findFairy,
  kindOf,
  needFairy,
  type OwnFairy,
  sendFairies,
  sendInfo,
} from './fairy/state'
import { whenOpen } from './unlock'

/** The lowest rank in which a fairy can have a level. */
const rankAt = (level: number) => Math.max(1, Math.ceil((level - 1) / 25))

// The leading 0 is the result for a player without fairies, as `Math.max` of nothing would be
// -Infinity.
reached.fairyLevel = player => Math.max(0, ...fairiesOf(player).owned.map(fairyGrade))

const outside = (player: Player) => findFairy(player, fairiesOf(player).out)

const attributesOfFairy = (fairy?: OwnFairy) => (fairy ? fairyAttributes(kindOf(fairy), complete(fairy)) : [])

/**
 * Reads just the ids of active teams, so a bonus stays when the fairies of the team are released.
 */
const attributesOfTeams = (player: Player) =>
  fairiesOf(player).teams.flatMap(id => tables.sFairyHandbookDataPool.getLine(id)?.attr ?? [])

/** Fairies hatch from eggs, grow, accompany the hero, work, and form teams. */
export const fairy: Feature = {
  after: ['unlock', 'cards', 'vip'],

  login(player) {
    const { owned, known } = fairiesOf(player)
    sendFairies(player, owned)
    player.send('RespFairyRoster', { tid: known })
    sendInfo(player)
    sendLabor(player)
    sendEggs(player)
  },

  requests: whenOpen(FunctionUnLockType.FAIRY, {
    ReqFairyEggRefresh: (player, { refresh_index }) => refreshEggs(player, refresh_index),
    ReqFairyEggHatch: (player, { hatch_index }) => hatch(player, hatch_index),

    ReqFairyLevelup: (player, { id }) => levelUp(player, id),
    ReqFairyUpgrade: (player, { id, cost_fairy }) => rankUp(player, id, cost_fairy),
    ReqFairyRelease: (player, { id }) => release(player, id),
    ReqFairySetOut(player, { id }) {
      // `needFairy` refuses an unknown id before `out` is assigned, so `out` can't be set to a
      // fairy the player doesn't own.
      fairiesOf(player).out = needFairy(player, id).id
      sendInfo(player)
    },

    ReqFairyTeamActive(player, { id }) {
      const { teams, known } = fairiesOf(player)
      const team = tables.sFairyHandbookDataPool.getLine(id) ?? refuse(`No team ${id}`)
      // Looks at `known` and not at `owned`: released fairies still count for a team. A team that
      // is already active is refused, or its bonus would be added twice.
      if (teams.includes(id) || !team.combination.every(kind => known.includes(kind)))
        refuse(`Team ${id} cannot be activated`)
      teams.push(id)
      sendInfo(player)
    },

    ReqFairyLaborInfo: sendLabor,
    ReqFairyLaborGain: collect,
    ReqFairyLaborSet: (player, { index, fairy_id }) => setToWork(player, index, fairy_id),
  }),

  ads: {
    [AdType.FAIRY_LABOR]: player => payAhead(player, configNumber('fairyAdHours')),
    // Calls `layEggs` directly, so an ad costs nothing and uses up no refresh, but still adds the
    // luck of a normal one.
    [AdType.FAIRY_EGG_REFRESH]: player => layEggs(player, Refresh.normal),
  },

  // Each part gives Infinity when it waits for nothing, so the minimum needs no special case.
  nextAt: player => Math.min(nextFree(player), nextLabor(player)),
  due(player) {
    // The wages may be the reason for this call, so the free refresh is brought only if its own
    // time has come.
    if (nextFree(player) <= player.now) bringFree(player)
    tellFull(player)
  },
  newDay: beginEggDay,
  settle: settleLabor,

  attributes: player => [...attributesOfFairy(outside(player)), ...attributesOfTeams(player)],
  portraits: player => fairiesOf(player).known.map(tid => kindOf({ tid }).icon),
  look: player => ({ fairy: outside(player)?.tid ?? 0 }),
  page(player) {
    const fairy = outside(player)
    const added = attributesOfTeams(player)
    // Active teams alone are enough for a page; its params are then empty.
    if (!fairy && !added.length) return
    const params = fairy ? [fairy.tid, fairy.rank, fairy.level] : []
    return { feature: FunctionUnLockType.FAIRY, params, attributes: attributesOfFairy(fairy), added }
  },
  /** Gives the inhabitant one fairy, of a kind that is usual for his level. Her level rises faster than his. */
  fitOut(inhabitant) {
    const opensAt = 8
    const { level } = inhabitant.role
    if (level <= opensAt) return
    // One more kind for every 3 levels, of which the last six are kept. `slice` drops the
    // fraction: level 20 gives rows 1 to 6, level 30 gives rows 5 to 10.
    const kinds = tables.sFairyDataPool
      .getLines()
      .slice(0, level / 3)
      .slice(-6)
    const { id: tid, max_level } = kinds[Math.floor(random(inhabitant) * kinds.length)]!
    // At level 20 this is 48, unless the kind ends earlier. `rankAt` then gives rank 2, as 47 / 25
    // is rounded up.
    const grown = Math.min(max_level, Math.floor(2.4 * level))
    const state = fairiesOf(inhabitant)
    state.out = inhabitant.newId()
    state.owned.push({ id: state.out, tid, level: grown, rank: rankAt(grown), refund: [] })
  },

  /** Fairies from gifts are accepted even if the player has no room for more. */
  receive: {
    [ItemClazz.FAIRY](player, items) {
      addFairies(player, eachOf(items))
    },
  },

  commands: {
    'fairy kind level'(player, kind, level = '1') {
      const { id, max_level } = tables.sFairyDataPool.getLine(kind!) ?? refuse(`No fairy ${kind}`)
      const [fairy] = addFairies(player, [id])
      // `addFairies` returns the same objects that it stores, so these changes are saved. It has
      // already sent her at level 1, hence the second message below.
      fairy!.level = within(level, 1, max_level)
      fairy!.rank = rankAt(fairy!.level)
      sendFairies(player, [fairy!])
    },
  },
}
