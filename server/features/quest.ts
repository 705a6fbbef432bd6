import type { Quest } from '#gen/proto'
import { type MyItemData, TaskType } from '../../src/tables'
import { Goal, type GoalName } from '../../src/tables/goals'
import { type Feature, part, type Quests } from '../feature'
import { begun, reached } from '../goals'
import { give } from '../items'
import type { Player } from '../player'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { sendMail } from './mail'
import { stageOf } from './stage'
import { openByQuest } from './unlock'

/** `op` code: the client lets the reward fly from the quest to its counters. */
const flyingReward = 1

/** Key of a `Mail` row. */
const unfetched = 3101

reached.level = player => player.role.level
reached.stage = player => stageOf(player).id - 1
reached.power = player => player.role.power
reached.vip = player => player.role.vip

const goalNames = Object.fromEntries(Object.entries(Goal).map(([name, id]) => [id, name as GoalName]))

const rowOf = (id: number) => tables.sTaskDataPool.getLine(id)

/** The player's quests, including those whose reward he has claimed. */
const quests = part('quests', player => ({ list: firstQuests().map(id => begin(player, id)) }))

const firstQuests = () =>
  tables.sTaskDataPool
    .getLines()
    .filter(({ typp, pre_task }) => typp === TaskType.GUANQIA_TASK || (typp === TaskType.MAIN && !pre_task))
    .map(({ id }) => id)

function begin(player: Player, id: number): Quest {
  const quest = { id, count: 0, rewarded: 0 }
  const goal = goalOf(quest)
  if (goal) raise(quest, begun[goal]?.(player) ?? 0)
  compare(player, quest)
  return quest
}

const goalOf = ({ id }: Quest) => goalNames[rowOf(id)?.condition ?? 0]

/**
 * Quests that the tables have gained since the player began: those of new stages, and the continuation of a main line
 * that he had finished.
 */
function newQuests(player: Player) {
  const { list } = quests(player)
  const isGiven = (id: number) => list.some(quest => quest.id === id)
  const main = list.findLast(({ id }) => rowOf(id)?.typp === TaskType.MAIN)
  return tables.sTaskDataPool
    .getLines()
    .filter(
      ({ id, typp, pre_task }) =>
        !isGiven(id) &&
        (typp === TaskType.GUANQIA_TASK ||
          (typp === TaskType.MAIN && !!main?.rewarded && pre_task === main.id)),
    )
    .map(({ id }) => id)
}

/** Updates a quest's progress from the player's state. Progress never decreases. Returns whether it has changed. */
function compare(player: Player, quest: Quest): boolean {
  if (quest.rewarded) return false
  const goal = goalOf(quest)
  return !!goal && raise(quest, reached[goal]?.(player, rowOf(quest.id)!.param) ?? 0)
}

/** Functions that update the quests of a list from the player's state, cached as they run after every rule. */
const comparisons = new WeakMap<readonly Quest[], ((player: Player) => Quest[])[]>()

function comparisonsOf(list: readonly Quest[]) {
  let known = comparisons.get(list)
  if (!known) {
    known = list.flatMap(quest => {
      const row = rowOf(quest.id)
      const reach = row && reached[goalNames[row.condition]!]
      if (!reach) return []
      return (player: Player) => (!quest.rewarded && raise(quest, reach(player, row.param)) ? [quest] : [])
    })
    comparisons.set(list, known)
  }
  return known
}

function raise(quest: Quest, count: number): boolean {
  if (quest.rewarded || count <= quest.count) return false
  const capped = Math.min(count, rowOf(quest.id)!.count)
  if (capped <= quest.count) return false
  quest.count = capped
  return true
}

function send(player: Player, changed: Quest[]) {
  if (changed.length) player.send('RespQuest', { quests: changed })
}

/** Reports an action that quests count: `progress(player, 'summon', 5)`. */
export function progress(player: Player, goal: GoalName, amount = 1) {
  count(player, quest => goalOf(quest) === goal, amount)
}

/** Adds 1 to a single quest, whatever its goal is. */
export function progressOf(player: Player, id: number) {
  count(player, quest => quest.id === id, 1)
}

function count(player: Player, counts: (quest: Quest) => boolean, amount: number) {
  const { list } = quests(player)
  send(
    player,
    list.filter(quest => counts(quest) && raise(quest, quest.count + amount)),
  )
}

/** Gives quests to the player. Those that he already has start again. */
function addQuests(player: Player, ids: number[]) {
  const state = quests(player)
  const fresh = ids.map(id => begin(player, id))
  state.list = [...state.list.filter(({ id }) => !ids.includes(id)), ...fresh]
  return fresh
}

const isUnfetched = ({ id, count, rewarded }: Quest) =>
  !rewarded && count >= (rowOf(id)?.count ?? Number.POSITIVE_INFINITY)

/**
 * Ids of the finished quests whose reward is unclaimed. When quests end, such rewards are mailed. A feature whose
 * rewards are worthless by then, such as event items, has to claim them before: `finishQuests(player,
 * unfetchedOf(player, ids))`.
 */
export const unfetchedOf = (player: Player, ids: readonly number[]) =>
  quests(player)
    .list.filter(quest => ids.includes(quest.id) && isUnfetched(quest))
    .map(({ id }) => id)

/** Whether all of these quests are finished and their rewards claimed. */
export const areFetched = (player: Player, ids: readonly number[]) =>
  ids.every(id => quests(player).list.some(quest => quest.id === id && quest.rewarded))

/**
 * Claims the rewards of quests for the player and returns them. For quests without a button of their own, such as the
 * condition for a new rank. Refuses if one of them isn't finished.
 */
export function finishQuests(player: Player, ids: readonly number[]): MyItemData[] {
  const open = quests(player).list.filter(quest => ids.includes(quest.id))
  if (open.length < ids.length || open.some(({ id, count }) => count < rowOf(id)!.count))
    refuse(`Not all of the quests ${ids} are done`)
  const unpaid = open.filter(({ rewarded }) => !rewarded)
  for (const quest of unpaid) quest.rewarded = 1
  send(player, unpaid)
  return unpaid.flatMap(({ id }) => rowOf(id)!.reward)
}

/** The round in which a feature has given a chain, by the id of the chain's first quest. */
const rounds = part('questRounds', () => ({}) as Record<number, number>)

/**
 * The quests that features named last, by the player's `rounds`. Features are asked after every rule, and their answer
 * hardly ever changes.
 */
const followed = new WeakMap<object, readonly Quests[]>()

const areSame = (a: Quests, b: Quests) =>
  a.round === b.round && a.ids.length === b.ids.length && a.ids.every((id, index) => id === b.ids[index])

/** Gives the quests that features name now, and ends those that they no longer name. */
function followFeatures(player: Player): Quest[] {
  const named = player.world.features.flatMap(feature => feature.quests?.(player) ?? [])
  const given = rounds(player)
  const before = followed.get(given)
  if (before?.length === named.length && named.every((quests, index) => areSame(quests, before[index]!)))
    return []
  followed.set(given, named)
  const wanted = new Map(named.flatMap(({ ids, round = 0 }) => ids.map(id => [id, round] as const)))
  const ended = Object.keys(given)
    .map(Number)
    .filter(id => given[id] !== wanted.get(id))
  if (ended.length) {
    const state = quests(player)
    const gone = state.list.filter(({ id }) => ended.includes(startOf(id, given)))
    state.list = state.list.filter(quest => !gone.includes(quest))
    const items = gone.filter(isUnfetched).flatMap(({ id }) => rowOf(id)!.reward)
    if (items.length) sendMail(player, { template: unfetched, items })
    for (const id of ended) delete given[id]
  }
  const fresh = [...wanted.keys()].filter(id => !(id in given) && rowOf(id))
  for (const id of fresh) given[id] = wanted.get(id)!
  return addQuests(player, fresh)
}

/** The quest of the same chain that was given first. */
function startOf(id: number, given: Record<number, number>): number {
  const before = id in given ? 0 : rowOf(id)?.pre_task
  return before ? startOf(before, given) : id
}

export const quest: Feature = {
  after: ['attributes'],
  last: true,
  login: player => send(player, quests(player).list),

  /** Ends the quests of the old day first, so that the new day doesn't count for them. */
  newDay(player) {
    const fresh = [...followFeatures(player), ...addQuests(player, newQuests(player))]
    send(player, fresh)
    count(player, quest => goalOf(quest) === 'login' && !fresh.includes(quest), 1)
  },

  settle(player) {
    const fresh = followFeatures(player)
    const raised = comparisonsOf(quests(player).list).flatMap(compare => compare(player))
    send(player, [...new Set([...fresh, ...raised])])
  },

  requests: {
    ReqQuestGetReward(player, { id }) {
      const state = quests(player)
      const quest = state.list.find(quest => quest.id === id) ?? refuse(`No quest ${id}`)
      const row = rowOf(id) ?? refuse(`No quest ${id}`)
      if (quest.rewarded || quest.count < row.count) refuse(`Quest ${id} has no reward to claim`)
      quest.rewarded = 1
      const isMain = row.typp === TaskType.MAIN
      give(player, row.reward, isMain ? flyingReward : 0)
      const isGiven = (id: number) => state.list.some(other => other.id === id)
      const next = tables.sTaskDataPool
        .getLines()
        .filter(({ id: other, pre_task }) => pre_task === id && !isGiven(other))
      // Forgets a claimed quest of the main line, as the client does. The last one stays: if the line grows some day,
      // the player continues from there.
      if (isMain && next.length) state.list = state.list.filter(other => other !== quest)
      const fresh = addQuests(
        player,
        next.map(({ id }) => id),
      )
      send(player, [quest, ...fresh])
      openByQuest(player, id)
    },
  },

  commands: {
    'progress goal n'(player, goal, count) {
      if (!goal || !(goal in Goal)) refuse(`No goal ${goal}`)
      progress(player, goal as GoalName, within(count ?? 1, 1, 10 ** 6))
    },
  },
}
