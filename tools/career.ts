/**
 * `npx tsx tools/career.ts [days]`: plays a hero by the server's rules, who pays no money, and prints when he has done
 * each main quest and what he had by then. Shows where he waits when numbers of growth, prices or rewards change.
 * What he cannot play, since it is not there or he does not know how, counts as done after a minute.
 */
import { mainLine, mainQuestId } from '../assets/config/progress'
import { features } from '../server/features'
import { gainOf, wornSlots } from '../server/features/equipment'
import { fairiesOf, kindOf } from '../server/features/fairy/state'
import { legionsOf, ownLegion } from '../server/features/legion/legions'
import { circleOf } from '../server/features/moFaZhen'
import { ownServitors, teamOf } from '../server/features/shiMo/team'
import { stageOf } from '../server/features/stage'
import { estateOf, idleFarmers } from '../server/features/territory/estate'
import { placesOf } from '../server/features/territory/land'
import { keptAt, placesFor } from '../server/features/treasure/house'
import { huntOf, treasureRow } from '../server/features/treasure/state'
import { countOf } from '../server/items'
import { dice } from '../server/random'
import { Refusal } from '../server/refusal'
import { loadTables, tables } from '../server/tables'
import { newPlayer } from '../server/testing'
import type { Draft, Messages, RequestName } from '../src/proto'
import { configGroups, configItem, coveredCells, FYYWEvent, ResType } from '../src/tables'
import type { GoalName } from '../src/tables/goals'

const days = Number(process.argv[2] ?? 7)
/** When he plays: hours after the first time of the day, and minutes at most. */
const sessions = [
  [0, 30],
  [5, 15],
  [12, 40],
] as const

loadTables()
const hero = newPlayer(...features)
// Nobody reads his messages.
hero.session = undefined
const start = hero.now
hero.run(() => {
  dice(hero).seed = 7
})

// --- time

let played = 0
let unspent = 0

function pass(seconds: number) {
  hero.run(() => {
    hero.state.ahead += seconds
  })
  hero.realm.run(() => hero.realm.setClock(hero.now))
  hero.realm.catchUp()
  hero.catchUp()
}

function spend(seconds: number) {
  played += seconds
  unspent += seconds
  if (unspent < 20) return
  pass(unspent)
  unspent = 0
}

/** True when the request has changed something: that takes a player some seconds. */
function ask<N extends RequestName>(name: N, message: Draft<Messages[N]>, seconds = 3): boolean {
  const before = hero.kept.text
  try {
    hero.run(() => hero.world.requests[name]!(hero, message as Messages[N]))
  } catch (error) {
    if (error instanceof Refusal) return false
    throw error
  }
  if (hero.kept.text === before) return false
  spend(seconds)
  return true
}

// --- what he sees

/** Parts of his state that features keep to themselves. */
interface Parts {
  quests: { list: { id: number; count: number; rewarded: number }[] }
  adventure: { chapters: Record<number, number[]> }
  wildBoss: { next: number; sweeps: number }
  recruits: Record<number, { list: { servitor: { pid: number; conf_id: number } }[] }>
  fairyEggs: { eggs: number[]; free: Record<number, boolean> }
  fairyLabor: { slots: number[]; until: number }
  gems: {
    gems: { id: number; conf_id: number; shape: number[] }[]
    schemes: { info: { slot: number; gem: number }[] }[]
  }
  Arena: { rivals: number[] }
  seal: {
    floor: number
    places: { event: FYYWEvent; params: number[] }[]
    store: { store_id: number }[]
  }
  tower: { floor: number; best: number; offer: number[]; trophies: { id: number }[]; places: number }
}
const own = <Name extends keyof Parts>(name: Name) => hero.state[name] as Parts[Name]

const questRow = (id: number) => tables.sTaskDataPool.getLine(id)!
/** Of the quest that he is at: one more than there are when all are done. */
const mainPlace = () => {
  const [quest] = own('quests').list.filter(({ id }) => questRow(id).typp === 2)
  return quest ? quest.id - mainQuestId(0) : mainLine.length + 1
}
/** When all are done he goes on as for the last one. */
const mainQuest = () => mainLine[Math.min(mainPlace(), mainLine.length) - 1]!

/** A lost fight is tried again once he is stronger. */
const lostAt = new Map<string, number>()
function fight(kind: string, next: () => number, begin: (id: number) => boolean) {
  const id = next()
  const { power } = hero.role
  if (power < (lostAt.get(kind + id) ?? 0) * 1.02 || !begin(id)) return false
  if (next() === id) lostAt.set(kind + id, power)
  return true
}

const buy = (id: number) => ask('ReqStoreBuy', { id, num: 1 })
const indices = (count: number) => Array.from({ length: count }, (_, index) => index)

function weakestRival() {
  const { rows } = hero.realm.part('Arena') as { rows: { uid: number; score: number }[] }
  return rows.findLast(({ uid }) => own('Arena').rivals.includes(uid))?.uid ?? 0
}

// --- what he does: each answers whether he has done something

const chores: (() => boolean)[] = [
  () => ask('ReqMailAttachment', { mail_id: 0 }, 5),
  () =>
    own('quests').list.some(({ id, count, rewarded }) => {
      const row = questRow(id)
      return !rewarded && count >= row.count && row.typp <= 2 && ask('ReqQuestGetReward', { id })
    }),
  () =>
    Object.entries(own('adventure').chapters).some(([group, chapters]) =>
      chapters.some(chapter => ask('ReqChallengeChapterReward', { group: Number(group), chapter })),
    ),
  decide,
]

/** A piece is worn when it makes him stronger, or when the quest wants its quality. */
function decide() {
  const piece = circleOf(hero).waiting[0]?.equip
  if (!piece) return false
  const { goal, param = 1 } = mainQuest()
  const bar = goal === 'equipWorn' ? param : 0
  const slot = tables.sEquipDataPool.getLine(piece.equipId)!.buwei
  const worn = wornSlots(hero).find(other => other.slot === slot)?.equip.quality ?? 0
  const isWanted = worn >= bar === piece.quality >= bar ? gainOf(hero, piece) > 0 : piece.quality >= bar
  return isWanted
    ? ask('ReqSummonGateSummonReplace', { equip_id: piece.id }, 2)
    : ask('ReqSummonGateSummonSell', { equip_id: [piece.id] }, 1)
}

const byQuality = (a: { conf_id: number }, b: { conf_id: number }) => b.conf_id - a.conf_id

function recruit() {
  const worst = Math.min(...teamOf(hero).map(({ conf_id }) => conf_id))
  const isWanted = ({ conf_id }: { conf_id: number }) =>
    conf_id > worst || ownServitors(hero).length < 4 || mainQuest().goal === 'recruit'
  return Object.entries(own('recruits')).some(([id, { list }]) =>
    list.some(
      ({ servitor }) =>
        isWanted(servitor) && ask('ReqServitorRecruit', { id: Number(id), pid: servitor.pid }),
    ),
  )
}

/** The best ones fight; nobody who has been fed is replaced. */
function team() {
  const fighting = teamOf(hero).sort(byQuality)
  const resting = ownServitors(hero)
    .filter(({ pid }) => !fighting.some(other => other.pid === pid))
    .sort(byQuality)
  const [best, worst] = [resting[0], fighting.at(-1)!]
  if (!best) return false
  if (ask('ReqServitorEquip', { pid: best.pid })) return true
  if (worst.conf_id < best.conf_id && worst.level < 20) return ask('ReqServitorUnequip', { pid: worst.pid })
  return resting.length > 6 && ask('ReqServitorBanish', { pid: resting.at(-1)!.pid })
}

function feed() {
  const items = configGroups('servitorFood').map(([id]) => ({ clazz: 1, id: id!, num: countOf(hero, id!) }))
  const isAsked = mainQuest().goal === 'servitorLevel'
  const fed = teamOf(hero).sort((a, b) => (isAsked && b.level - a.level) || byQuality(a, b))
  return fed.some(
    ({ pid }) =>
      (items.some(({ num }) => num) && ask('ReqServitorExpUp', { pid, items }, 5)) ||
      ask('ReqServitorRankUp', { pid, cost_pid: [] }, 5),
  )
}

/** One fairy grows; for a better one the old one leaves and gives back most of what it took. */
function fairy() {
  const { owned, out } = fairiesOf(hero)
  const sorted = [...owned].sort((a, b) => kindOf(b).quality - kindOf(a).quality || b.level - a.level)
  const [best, ...others] = sorted
  if (!best) return false
  if (best.id !== out) return ask('ReqFairySetOut', { id: best.id })
  const spare = others.find(({ level }) => level > 1) ?? others[8]
  if (spare) return ask('ReqFairyRelease', { id: spare.id })
  return ask('ReqFairyLevelup', { id: best.id }, 1) || ask('ReqFairyUpgrade', { id: best.id, cost_fairy: [] })
}

function labor() {
  const { slots, until } = own('fairyLabor')
  if (hero.now - until > 3600 && ask('ReqFairyLaborGain', {})) return true
  const wages = (id = 0) => {
    const worker = fairiesOf(hero).owned.find(other => other.id === id)
    return worker ? kindOf(worker).dispatch : 0
  }
  const idle = fairiesOf(hero).owned.filter(({ id }) => !slots.includes(id))
  return [0, 1, 2].some(index =>
    idle.some(
      ({ id }) => wages(id) > wages(slots[index]) && ask('ReqFairyLaborSet', { index, fairy_id: id }),
    ),
  )
}

function treasure() {
  const { find } = huntOf(hero)
  if (!find)
    return (
      [0, 1, 2].some(slot => ask('ReqTreasureOrderReward', { slot })) ||
      ask('ReqTreasureFind', { probe_id: 0 }, 5)
    )
  if (ask('ReqTreasureOrderCommit', {})) return true
  const { artifact_id, tid } = find.artifact
  const { treasure_type, quality } = treasureRow(tid)
  const slot = indices(placesFor(hero, treasure_type)).find(slot => {
    const kept = keptAt(hero, treasure_type, slot)
    return !kept || treasureRow(kept.tid).quality < quality
  })
  return slot === undefined
    ? ask('ReqTreasureArtifactSell', { artifact_id })
    : ask('ReqTreasureArtifactPutin', { artifact_id, slot })
}

/** The best gems go wherever they find room. */
function gems() {
  const levelOf = (gem: { conf_id: number }) => tables.sGemDataPool.getLine(gem.conf_id)!.level
  const taken = new Set<number>()
  const info = [...own('gems').gems]
    .sort((a, b) => levelOf(b) - levelOf(a))
    .flatMap(({ id, shape }) => {
      const cellsAt = (slot: number) => [...(coveredCells(shape, slot)?.keys() ?? [])]
      const slot = indices(25).find(
        slot => cellsAt(slot).length && !cellsAt(slot).some(cell => taken.has(cell)),
      )
      for (const cell of slot === undefined ? [] : cellsAt(slot)) taken.add(cell)
      return slot === undefined ? [] : { slot, gem: id }
    })
  return (
    ask('ReqGemSchemeModify', { id: 1, info }, 10) ||
    ask('ReqGemComposeAuto', { level: 0 }) ||
    [603, 602, 601].some(buy)
  )
}

/** Leaves, which pay for farmers, come first; then whatever takes the least time. */
function land() {
  if (!estateOf(hero).isOpen) return false
  if (ask('ReqLandBuyWorker', {})) return true
  if (estateOf(hero).ready.length) return ask('ReqLandReward', {}, 5)
  const worth = ({ place }: { place: { resource: number } }) => {
    const { resource, time } = tables.sTerritoryDataPool.getLine(place.resource)!
    return time - (resource[0]!.itemid === ResType.JYZ ? 86_400 : 0)
  }
  const [first] = placesOf(hero.realm, hero.uid)
    .filter(({ place }) => place.resource && !place.work)
    .sort((a, b) => worth(a) - worth(b))
  return !!first && !!idleFarmers(hero) && ask('ReqLandGather', { land_id: first.land_id, worker_num: 1 }, 5)
}

function circle() {
  return (
    ask('ReqSummonGateUpgrade', {}, 1) ||
    ask('ReqSummonGateUpgradeSpeed', { item: ResType.HOURGLASS, num: 1 })
  )
}

/** By himself one piece; once it goes on by itself, as many as the circle allows. */
const summon = () => [10, 5, 3, 2, 1].some(num => ask('ReqSummonGateSummon', { num, is_auto: 1 }))

const stage = () =>
  fight(
    'stage',
    () => stageOf(hero).id,
    id => ask('ReqChallengeFight', { group: 1, id }, 14),
  )
const boss = () =>
  fight(
    'boss',
    () => own('wildBoss').next,
    boss_id => ask('ReqBossFight', { boss_id, sweep: 0 }, 14),
  )

const arena = () =>
  countOf(hero, configItem('arenaTicket').itemid) > 0 && ask('ReqArenaFight', { target: weakestRival() }, 14)

/** The best trophy that is offered, in the place of the plainest where all are taken. */
function trophy() {
  const { offer, trophies, places } = own('tower')
  const byGrade = (a: number, b: number) =>
    tables.sEndlessTrophyDataPool.getLine(b)!.quality - tables.sEndlessTrophyDataPool.getLine(a)!.quality
  const [best] = [...offer].sort(byGrade)
  if (!best) return false
  const held = trophies.map(({ id }) => id).sort(byGrade)
  const replace_id = held.length > places && !held.includes(best) ? held.at(-1)! : 0
  const isWorse = replace_id && byGrade(best, replace_id) >= 0
  return ask('ReqEndlessTrophyChoice', isWorse ? { trophy_id: 0 } : { trophy_id: best, replace_id }, 5)
}

const tower = () =>
  trophy() ||
  ask('ReqEndlessUnlockSlot', { slot: own('tower').places + 1 }) ||
  fight(
    'tower',
    () => own('tower').floor + 1,
    id =>
      id <= own('tower').best
        ? ask('ReqEndlessFight', { id, quick: 1 }, 4)
        : ask('ReqEndlessFight', { id, quick: 0 }, 14),
  )

/** He takes what lies there, beats minions and king, and goes on. */
function seal() {
  const { floor, places } = own('seal')
  const found = places.findIndex(({ event }) => event > FYYWEvent.SlotEventEmpty)
  if (found > 0) return ask('ReqSealEvent', { slot: found, param: choiceAt(places[found]!) }, 5)
  const slot = places.findLastIndex(({ event }) => event === FYYWEvent.SlotEventMonster)
  if (slot < 0) return ask('ReqSealNextLevel', {}, 4)
  const fallen = () => own('seal').places.filter(({ event }) => event !== FYYWEvent.SlotEventMonster).length
  return fight(
    'seal',
    () => 10 * floor + fallen(),
    () => ask('ReqSealFight', { slot }, 14),
  )
}

/** He knows his answers, and wants marks from the dice. */
function choiceAt({ event, params }: Parts['seal']['places'][number]) {
  if (event === FYYWEvent.SlotEventGuess) return [2, 0]
  return event === FYYWEvent.SlotEventQuestion
    ? [tables.sDevilQuestionDataPool.getLine(params[0]!)!.right]
    : []
}

/** The store of the trial sells their pieces. */
const runeGoods = [1010, 1011, 1012, 1013]
const runes = () =>
  tables.sRuneDataPool.getLines().some(({ id }) => ask('ReqRuneLevelUp', { rune_id: id })) ||
  own('seal').store.some(
    ({ store_id }, slot) => runeGoods.includes(store_id) && ask('ReqSealStoreBuy', { slot, num: 1 }),
  )

const wings = () => ask('ReqWingUpgrade', {}, 1)
const hatch = () =>
  own('fairyEggs').eggs.some((egg, hatch_index) => egg > 0 && ask('ReqFairyEggHatch', { hatch_index }, 8))

/** The first legion that takes him at once; there he opens chests, asks for help and gives it. */
function legion() {
  const own = ownLegion(hero)
  if (!own)
    return legionsOf(hero.realm).some(
      ({ id, isOpen }) => isOpen && ask('ReqLegionJoin', { target_legion_id: id }),
    )
  return (
    tables.sLegionRewardDataPool.getLines().some(({ id }) => ask('ReqLegionReward', { id })) ||
    [1, 2].some(assist_type => ask('ReqLegionAssistCreate', { assist_type })) ||
    own.helps.some(({ id }) => ask('ReqLegionAssistAssist', { assist_id: id }))
  )
}

/** What a main quest asks for comes first; then the most tempting. */
const ways: { [Name in GoalName]?: () => boolean } = {
  ...{ summon, sell: summon, equipWorn: summon, level: summon, stage, recruit, fairyLevel: fairy },
  ...{
    gather: land,
    farmers: () => land() || buy(206),
    fightArena: arena,
    hatch,
    findTreasure: treasure,
    treasureOrder: treasure,
  },
  ...{
    fightWildBoss: boss,
    servitorsInTeam: team,
    servitorLevel: feed,
    circleLevel: circle,
    wingLevel: wings,
    towerFloor: tower,
    sealLevel: seal,
    runes,
    inLegion: legion,
  },
}
const wishes: (() => boolean)[] = [
  ...[circle, recruit, team, feed, wings, stage, boss, hatch, fairy, labor, land, arena, treasure, gems],
  ...[tower, seal, legion],
  () =>
    Object.entries(own('fairyEggs').free).some(
      ([kind, isFree]) => isFree && ask('ReqFairyEggRefresh', { refresh_index: Number(kind) }),
    ),
  () => !own('wildBoss').sweeps && ask('ReqBossFight', { boss_id: own('wildBoss').next - 1, sweep: 1 }),
  () => [1, 2].some(reward_type => ask('ReqArenaReward', { reward_type })),
  () => ask('ReqTreasureLibLevelUp', {}, 1),
  () => indices(5).some(kind => ask('ReqCutStone', { stone_id: kind + 1, num: 10 })),
  runes,
  () => tables.sStageActivationDataPool.getLines().some(({ id }) => ask('ReqBuyStageActivation', { id })),
  () => [2, 1].some(id => ask('ReqServitorRecruitRefresh', { id })),
  summon,
  // The gift of the day, star sand; and with many diamonds bells for eggs and summons for servitors.
  () => [401, 201].some(buy) || (countOf(hero, ResType.DIAMOND) > 1500 && [205, 210].some(buy)),
]

// --- his days

let reported = 1
let waited = 0
const cells = (...values: (number | string)[]) => values.map(value => String(value).padStart(7)).join('')

function report() {
  for (; reported < mainPlace(); reported++) {
    const { role, now } = hero
    const day = Math.floor((now - start) / 86400) + 1
    const state = [role.level, role.power, stageOf(hero).id - 1, circleOf(hero).level]
    const coins = [ResType.MENPIAO, ResType.DIAMOND, ResType.GOLD].map(id => countOf(hero, id))
    const { desc } = questRow(mainQuestId(reported))
    console.log(
      `${cells(day, Math.round(played / 60), waited || '', ...state, ...coins)}  ${reported} ${desc}`,
    )
    waited = 0
  }
}

function play(until: number) {
  while (played < until) {
    const quest = mainQuest()
    const way = ways[quest.goal]
    if (![...chores, ...(way ? [way] : []), ...wishes].some(wish => wish())) return
    report()
  }
}

console.log(cells('day', 'minute', 'waited', 'level', 'power', 'stage', 'circle', 'sand', 'diamond', 'gold'))
for (let day = 0; day < days; day++)
  for (const [hour, minutes] of sessions) {
    pass(Math.max(0, start + day * 86400 + hour * 3600 - hero.now))
    play(played + minutes * 60)
    waited++
  }
const place = mainPlace()
console.log(
  place > mainLine.length ? 'All main quests are done' : `Now: ${questRow(mainQuestId(place)).desc}`,
)
process.exit()
