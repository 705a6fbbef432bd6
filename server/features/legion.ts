/*
 * Connects the legions to the rest of the server. Requests from clients are checked for range or
 * position where needed, passed on to the functions that hold the rules, and answered with
 * messages built elsewhere. Hooks tie the same functions to login, the change of day and the
 * clock. Points take a detour on the way: they gather with the member and reach the legion when
 * `bringPoints` runs, so handlers that must show them call it before they send anything.
 */
import { ConverterFactory, Locale } from 'opencc-js/t2cn'
import { FunctionUnLockType } from '../../src/tables'
import type { Feature } from '../feature'
import { reached } from '../goals'
import { isInhabitant } from '../inhabitants'
import type { Player } from '../player'
import { within } from '../refusal'
import { askForHelp, endOwnHelps, helpMember } from './legion/help'
import {
  type KnownLegion,
  legionIdOf,
  legionOf,
  legionsOf,
  membership,
  momentOf,
  ownLegion,
  Position,
  positionIn,
} from './legion/legions'
import { followPlans, nextPlan } from './legion/life'
import {
  answerJoins,
  answerMerge,
  askToMerge,
  changeNotice,
  dismiss,
  found,
  handOver,
  hasRoom,
  JoinResult,
  join,
  kick,
  legionBy,
  legionLedBy,
  promote,
  quit,
  rename,
  setCondition,
} from './legion/members'
import {
  offerTo,
  sendAll,
  sendChests,
  sendMembers,
  sendMine,
  toJoins,
  toMembers,
  toMerges,
} from './legion/messages'
import { bringPoints, countForLegion, endDay, openChest } from './legion/score'
import { whenOpen } from './unlock'

/** `param` of `ReqLegionList` if the player wants to join a legion. Otherwise he only looks at them. */
const toJoin = 0
/**
 * Limits both a page of the list and the result of a search.
 */
const mostFound = 50

const simplify = ConverterFactory(Locale.from.tw, Locale.to.cn)
/**
 * Shared by all searches, as each of them converts the names of all legions again. It can't
 * outgrow the number of Han characters in use.
 */
const simplified = new Map<string, string>()
/**
 * A name as it is compared in a search: without spaces, and in simplified characters. Each character is converted by
 * itself, so that parts of names match, too.
 */
const plain = (text: string) =>
  text.replace(/\s/g, '').replace(/\p{Script=Han}/gu, letter => {
    // For example, 兩人團 becomes 两人团, one character at a time. A character without a simpler form is
    // stored as itself.
    const known = simplified.get(letter) ?? simplify(letter)
    simplified.set(letter, known)
    return known
  })

reached.inLegion = player => (legionIdOf(player) ? 1 : 0)

const legionSeen = (player: Player) =>
  isInhabitant(player.uid) ? legionOf(player.realm, player.uid) : ownLegion(player)

/** Sorts legions for a newcomer: first those that accept him at once, last those that can't accept him. */
function byWelcome(player: Player) {
  // For a player of level 5, an open legion that asks for level 10 gives 2, like a full one. At
  // level 20 it gives 0, or 1 if its leaders have to approve him.
  const distance = (legion: KnownLegion) =>
    hasRoom(legion) && player.role.level >= legion.joinLevel ? (legion.isOpen ? 0 : 1) : 2
  return (a: KnownLegion, b: KnownLegion) => distance(a) - distance(b)
}

/** The legions of a server. Their members collect points together, and help each other. */
export const legion: Feature = {
  /** The list of members is right if the player's own file differs. It may have been missing while his legion changed. */
  login(player) {
    // Done before anything is sent, so that the messages go by the corrected id. 0 stands for no
    // legion.
    membership(player).id = legionOf(player.realm, player.uid)?.id ?? 0
    sendAll(player)
  },
  reconnect: sendAll,

  // The old day is closed first. The messages after it then show a daily score of 0 and no opened
  // chests.
  newDay(player) {
    endDay(player)
    sendMine(player)
    sendChests(player)
  },

  // A `bringsAt` of 0 means that no points wait. It is turned into `undefined`, as 0 would be a
  // time long past.
  nextAt: player => membership(player).bringsAt || undefined,
  due: bringPoints,
  settle: endOwnHelps,
  shared: { nextAt: nextPlan, due: followPlans },

  card(player) {
    const legion = legionSeen(player)
    return legion ? { gang_name: legion.name } : {}
  },
  // The test is for the legion and not for the position, because a plain member's position is 0
  // and has to be shown, too.
  details(player) {
    const legion = legionSeen(player)
    return legion ? { legion_title: positionIn(legion, player.uid) } : {}
  },

  requests: whenOpen(FunctionUnLockType.JUNTUAN, {
    // Brings the player's own points first, so that the state he asked for includes them.
    ReqMyLegion(player) {
      bringPoints(player)
      sendMine(player)
    },

    ReqLegionCreate: (player, { name }) => player.send('RespLegionCreate', { result: found(player, name) }),
    // The requested name goes back with the result even if the legion keeps its old one.
    ReqLegionRename: (player, { new_name }) =>
      player.send('RespLegionRename', { result: rename(player, new_name), new_name }),
    ReqLegionNotice: (player, { notice }) => changeNotice(player, notice),

    ReqLegionList(player, { page, num_per_page, param }) {
      const count = within(num_per_page, 1, mostFound)
      // The messages are built before sorting, since they hold the weekly score. It decides,
      // highest first, between legions that are equally welcoming, or between all of them if the
      // player is just looking.
      const list = legionsOf(player.realm)
        .map(legion => ({ legion, message: offerTo(player, legion) }))
        .sort(
          (a, b) =>
            (param === toJoin ? byWelcome(player)(a.legion, b.legion) : 0) ||
            b.message.weekly_score - a.message.weekly_score,
        )
      // Pages count from 1: page 2 with 10 legions each starts at index 10. A page past the end is
      // empty, while `total` still tells how many legions there are.
      const first = (within(page, 1, 10 ** 6) - 1) * count
      const legions = list.slice(first, first + count).map(({ message }) => message)
      player.send('RespLegionList', { legions, page, num_per_page, total: list.length, param })
    },

    /** Finds legions by a part of the name, or by the id that a legion's home screen shows. */
    ReqLegionSearch(player, { target }) {
      // Spaces are dropped from an id as well. A target of nothing but spaces is part of every
      // name, and finds the first 50 legions.
      const wanted = plain(target)
      const found = legionsOf(player.realm).filter(
        ({ id, name }) => String(id) === wanted || plain(name).includes(wanted),
      )
      const legions = found.slice(0, mostFound).map(legion => offerTo(player, legion))
      player.send('RespLegionSearch', { target, legions })
    },

    ReqLegionInfo(player, { legion_id }) {
      const { realm } = player
      const legion = legionBy(realm, legion_id)
      player.send('RespLegionInfo', {
        legion: offerTo(player, legion),
        members: toMembers(realm, legion, momentOf(player)),
        merge_reqing: legion.merges.some(({ id }) => id === legionIdOf(player)) ? 1 : 0,
      })
    },

    // The lowest position is enough here, so every member may see the list. Requests and mergers
    // need an elder.
    ReqLegionMembers: player => sendMembers(player, legionLedBy(player, Position.member)),

    // A request that has to wait changes nothing else for the player, so the rest is sent only if
    // he got in.
    ReqLegionJoin(player, { target_legion_id }) {
      const result = join(player, target_legion_id)
      player.send('RespLegionJoin', { target_legion_id, result })
      if (result === JoinResult.joined) sendAll(player)
    },
    ReqLegionJoinList: player =>
      player.send('RespLegionJoinList', toJoins(player.realm, legionLedBy(player, Position.elder))),
    ReqLegionJoinCondition: (player, { auto, join_level_limit }) =>
      setCondition(player, auto === 1, join_level_limit),
    ReqLegionJoinApprove: (player, { allow, uids }) => answerJoins(player, uids, allow === 1),

    ReqLegionPromote: (player, { target_uid, position }) => promote(player, target_uid, position),
    ReqLegionTransfer: (player, { target_uid }) => handOver(player, target_uid),
    ReqLegionKick: (player, { target_uid }) => kick(player, target_uid),
    ReqLegionQuit: quit,
    ReqLegionDismiss: dismiss,

    ReqLegionMerge: (player, { target_legion_id }) => askToMerge(player, target_legion_id),
    ReqLegionMergeList(player) {
      const legion = legionLedBy(player, Position.elder)
      player.send('RespLegionMergeList', toMerges(player.realm, legion, momentOf(player)))
    },
    ReqLegionMergeApprove: (player, { allow, target_legion_id }) =>
      answerMerge(player, target_legion_id, allow === 1),

    ReqLegionReward: (player, { id }) => openChest(player, id),

    // A refusal comes back as a result here, whereas `helpMember` sends its own answer and throws
    // if it refuses.
    ReqLegionAssistCreate: (player, { assist_type }) =>
      player.send('RespLegionAssistCreate', { result: askForHelp(player, assist_type) }),
    ReqLegionAssistAssist: (player, { assist_id }) => helpMember(player, assist_id),
  }),

  commands: {
    'pieces n: as if the player had summoned so many, which his legion hears at once'(player, count) {
      // Counting alone would leave the points with the player until `bringsAt`.
      countForLegion(player, within(count!, 1, 10 ** 5))
      bringPoints(player)
      sendMine(player)
    },
  },
}
