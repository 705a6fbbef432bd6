import { attributesOf, powerOf } from '../../server/features/attributes'
import { gainOf, wornSlots } from '../../server/features/equipment'
import { fairiesOf, kindOf } from '../../server/features/fairy/state'
import { legionsOf, ownLegion } from '../../server/features/legion/legions'
import { circleOf } from '../../server/features/moFaZhen'
import { ownServitors, teamOf } from '../../server/features/shiMo/team'
import { estateOf, idleFarmers } from '../../server/features/territory/estate'
import { placesOf } from '../../server/features/territory/land'
import { keptAt, placesFor } from '../../server/features/treasure/house'
import { huntOf, treasureRow } from '../../server/features/treasure/state'
import { countOf } from '../../server/items'
import { roll } from '../../server/random'
import { tables } from '../../server/tables'
import { configGroups, countSet, coveredCells, drawingAttributes, ResType } from '../../src/tables'
import { ask, clock, hero } from './hero'
import { buy, indices, mainQuest, own, questRow, quests, tally } from './state'

// The hero's actions besides fights. Each function returns whether he has done something.

/** Claims the attachments of mails, and the rewards of quests and chapters. */
export const rewards = () =>
  (own('mail').mails.some(({ attachment, extract }) => attachment.length && !extract) &&
    ask('ReqMailAttachment', { mail_id: 0 }, 5)) ||
  quests().some(
    ({ id, count, rewarded }) =>
      !rewarded &&
      count >= questRow(id).count &&
      ask('ReqQuestGetReward', { id }, 3, `quests ${Math.floor(id / 1000)}000`),
  ) ||
  Object.entries(own('adventure').chapters).some(([group, chapters]) =>
    chapters.some(chapter => ask('ReqChallengeChapterReward', { group: Number(group), chapter })),
  )

/** Wears a piece if it makes him stronger, or if the quest asks for its quality. Sells all others together. */
export function decide() {
  const pieces = circleOf(hero).waiting.map(({ equip }) => equip!)
  if (!pieces.length) return false
  const { goal, param = 1 } = mainQuest()
  const bar = goal === 'equipWorn' ? param : 0
  const worn = wornSlots(hero)
  const attributes = attributesOf(hero)
  const isWanted = (piece: (typeof pieces)[number]) => {
    const slot = tables.sEquipDataPool.getLine(piece.equipId)!.buwei
    const quality = worn.find(other => other.slot === slot)?.equip.quality ?? 0
    return quality >= bar === piece.quality >= bar
      ? gainOf(hero, piece, attributes) > 0
      : piece.quality >= bar
  }
  const wanted = pieces.find(isWanted)
  if (wanted) return ask('ReqSummonGateSummonReplace', { equip_id: wanted.id }, 2)
  return ask('ReqSummonGateSummonSell', { equip_id: pieces.map(({ id }) => id) }, 1 + pieces.length / 4)
}

const byQuality = (a: { conf_id: number }, b: { conf_id: number }) => b.conf_id - a.conf_id

/**
 * With fewer hearts, he recruits everybody: servitors whom he sends away leave hearts, which the others need to rank
 * up.
 */
const enoughHearts = 40

export function recruit() {
  const worst = Math.min(...teamOf(hero).map(({ conf_id }) => conf_id))
  const isWanted = ({ conf_id }: { conf_id: number }) =>
    conf_id > worst ||
    countOf(hero, ResType.SERVITORHEART) < enoughHearts ||
    ownServitors(hero).length < 4 ||
    mainQuest().goal === 'recruit'
  return Object.entries(own('recruits')).some(([id, { list }]) =>
    list.some(
      ({ servitor }) =>
        isWanted(servitor) && ask('ReqServitorRecruit', { id: Number(id), pid: servitor.pid }),
    ),
  )
}

export const redraw = () => [1, 2].some(id => ask('ReqServitorRecruitRefresh', { id }))

/** Puts the best servitors into the team, but keeps members from level 20 on. */
export function team() {
  const fighting = teamOf(hero).sort(byQuality)
  const resting = ownServitors(hero)
    .filter(({ pid }) => !fighting.some(other => other.pid === pid))
    .sort(byQuality)
  const [best, worst] = [resting[0], fighting.at(-1)!]
  if (!best) return false
  if (ask('ReqServitorEquip', { pid: best.pid })) return true
  if (worst.conf_id < best.conf_id && worst.level < 20) return ask('ReqServitorUnequip', { pid: worst.pid })
  return resting.length > 3 && ask('ReqServitorBanish', { pid: resting.at(-1)!.pid })
}

export function feed() {
  const items = configGroups('servitorFood').map(([id]) => ({ clazz: 1, id: id!, num: countOf(hero, id!) }))
  const isAsked = mainQuest().goal === 'servitorLevel'
  const fed = teamOf(hero).sort((a, b) => (isAsked && b.level - a.level) || byQuality(a, b))
  return fed.some(
    ({ pid }) =>
      (items.some(({ num }) => num) && ask('ReqServitorExpUp', { pid, items }, 5)) ||
      ask('ReqServitorRankUp', { pid, cost_pid: [] }, 5),
  )
}

/** Raises a single fairy. When he gets a better one, he releases the old one, which returns most of its cost. */
export function fairy() {
  const { owned, out } = fairiesOf(hero)
  const sorted = [...owned].sort((a, b) => kindOf(b).quality - kindOf(a).quality || b.level - a.level)
  const [best, ...others] = sorted
  if (!best) return false
  if (best.id !== out) return ask('ReqFairySetOut', { id: best.id })
  const spare = others.find(({ level }) => level > 1) ?? others[8]
  if (spare) return ask('ReqFairyRelease', { id: spare.id })
  return ask('ReqFairyLevelup', { id: best.id }, 1) || ask('ReqFairyUpgrade', { id: best.id, cost_fairy: [] })
}

export function labor() {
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

export function treasure() {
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

const guesses = { seed: 7 }

/** Places his gems on a drawing in a random order. Returns the layout and its power. */
function layOut(drawing: number, least: number) {
  const row = tables.sGemDrawingDataPool.getLine(drawing)!
  const taken = new Set<number>()
  const levelOf = (gem: { conf_id: number }) => tables.sGemDataPool.getLine(gem.conf_id)!.level
  const usable = own('gems')
    .gems.filter(gem => levelOf(gem) >= Math.max(least, row.usable))
    .map(gem => ({ gem, at: roll(guesses) - gem.shape.filter(cell => cell).length / 4 }))
    .sort((a, b) => a.at - b.at)
    .map(({ gem }) => gem)
  const shapes: number[][] = []
  const info = usable.flatMap(({ id, shape }) => {
    if (taken.size === 25) return []
    const cellsAt = (slot: number) => [...(coveredCells(shape, slot)?.keys() ?? [])]
    const slot = indices(25).find(
      slot => cellsAt(slot).length && !cellsAt(slot).some(cell => taken.has(cell)),
    )
    if (slot === undefined) return []
    for (const cell of cellsAt(slot)) taken.add(cell)
    shapes.push(shape)
    return { slot, gem: id }
  })
  const attributes = drawingAttributes(row, countSet(shapes)).map(({ id, value }) => [id, value])
  return { drawing, info, power: powerOf(Object.fromEntries(attributes)) }
}

/** One drawing of each price, the cheapest first. */
const drawingGoods = [702, 705, 708, 711, 712, 713]
let known = { least: 0, visit: 0, power: 0 }
/** Once per visit, tries some layouts of new gems and drawings. */
export function gems() {
  const { gems, drawings } = own('gems')
  const next = drawingGoods
    .map(id => tables.sShopDataPool.getLine(id)!)
    .find(({ goods }) => !drawings.includes(goods[0]!.itemid))
  if (next && buy(next.id)) return true
  const { goal, param = 0 } = mainQuest()
  const least = goal === 'gemsSet' ? param : 0
  if (gems.length > 2 && (known.visit !== clock.visits || known.least !== least)) {
    const before = known.least === least ? known.power : 0
    known = { least, visit: clock.visits, power: before }
    const tries = drawings.flatMap(drawing => indices(12).map(() => layOut(drawing, least)))
    const best = tries.reduce((best, other) => (other.power > best.power ? other : best))
    if (best.power <= before) return false
    known.power = best.power
    ask('ReqGemDrawingModify', { id: 1, drawing: best.drawing })
    return ask('ReqGemSchemeModify', { id: 1, info: best.info }, 30)
  }
  const isSaved = (id: number) =>
    next?.price[0]?.itemid === tables.sShopDataPool.getLine(id)!.price[0]!.itemid
  return ask('ReqGemComposeAuto', { level: 0 }) || [603, 602, 601].some(id => !isSaved(id) && buy(id))
}

/** Harvests leaves first, as they pay for farmers, then what takes the least time. */
export function land() {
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

export function circle() {
  return (
    ask('ReqSummonGateUpgrade', {}, 1) ||
    ask('ReqSummonGateUpgradeSpeed', { item: ResType.HOURGLASS, num: 1 })
  )
}

/** Summons as many pieces at once as the circle allows for auto-summon, or a single one. */
export const summon = () =>
  [10, 5, 3, 2, 1].some(num => {
    const isDone = ask('ReqSummonGateSummon', { num, is_auto: 1 })
    if (isDone) tally.now.summons += num
    return isDone
  })

/** Goods in the store of the seal trial: pieces of runes, and scales for pets. */
const runeGoods = [1010, 1011, 1012, 1013, 1006]
export const runes = () =>
  tables.sRuneDataPool.getLines().some(({ id }) => ask('ReqRuneLevelUp', { rune_id: id })) ||
  own('seal').store.some(
    ({ store_id }, slot) => runeGoods.includes(store_id) && ask('ReqSealStoreBuy', { slot, num: 1 }),
  )

export const wings = () =>
  ask('ReqWingUpgrade', {}, 1) || indices(6).some(index => ask('ReqWingInject', { index }, 1))
export const hatch = () =>
  own('fairyEggs').eggs.some((egg, hatch_index) => egg > 0 && ask('ReqFairyEggHatch', { hatch_index }, 8))

/** Joins the first legion that accepts him at once. There he opens chests, asks for help and gives it. */
export function legion() {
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

/** Composes gems. If he has too few, he takes those off the board for the next attempt. */
export const compose = () =>
  ask('ReqGemComposeAuto', { level: 0 }) ||
  (!!own('gems').schemes[0]?.info.length && ask('ReqGemSchemeModify', { id: 1, info: [] }))

export const house = () => ask('ReqTreasureLibLevelUp', {}, 1)
export const stones = () => indices(5).some(kind => ask('ReqCutStone', { stone_id: kind + 1, num: 10 }))

/** Claims everything that is free, some of it once a day. */
export const gifts = () =>
  tables.sActSignDataPool.getLines().some(({ id }) => ask('ReqActCheckIn', { day: id })) ||
  tables.sMiniSignDataPool.getLines().some((_, index) => ask('ReqMiniCheckIn', { day: index + 1 })) ||
  tables.sWarOrderDataPool.getLines().some(({ slot }) => ask('ReqWarToken', { slot })) ||
  tables.sJourneyDataPool.getLines().some(({ unlock }) => ask('ReqFuncReward', { func_id: unlock })) ||
  tables.sActFundDataPool
    .getLines()
    .some(({ fund_type, slot }) => ask('ReqActFund', { typ: fund_type, slot })) ||
  tables.sActSectDataPool.getLines().some(({ id }) => ask('ReqSect', { sect_id: id })) ||
  [1, 2, 3].some(card_id => ask('ReqActMonthCard', { card_id })) ||
  ask('ReqPayRewardAccDaily', {}) ||
  ask('ReqWeekCardDaily', {}) ||
  ask('ReqKnightUpgrade', { cur_level: hero.role.knight }) ||
  ask('ReqKnightDailyReward', {}) ||
  tables.sRoughIntegralDataPool
    .getLines()
    .some(({ id }) => ask('ReqStoneScoreReward', { score_level: id })) ||
  free.some(buy)

const free = tables.sShopDataPool
  .getLines()
  .filter(({ id, price, price_rmb, ad_id }) => id > 1 && !price.length && !price_rmb && !ad_id)
  .map(({ id }) => id)

/** Each ad takes half a minute. */
export const ads = () =>
  ask('ReqActDailyGift', { ad_id: 1 }, 30) ||
  [402, 1301].some(id => {
    const ad = tables.sShopDataPool.getLine(id)!.ad_id
    return ask('ReqStorePay', { id, ad }, 30)
  })

export const tools = () =>
  [1, 2, 3, 4].some(
    staff_id => ask('ReqTreasureStaffUpgrade', { staff_id }) || ask('ReqTreasureStaffBreak', { staff_id }),
  ) ||
  tables.sTreasureHandbookDataPool.getLines().some(({ id }) => ask('ReqTreasureBookActive', { id })) ||
  tables.sTreasureMapDataPool
    .getLines()
    .some(
      ({ id: map_id }) => ask('ReqTreasureUnlockMap', { map_id }) && ask('ReqTreasureChangeMap', { map_id }),
    )

/** Wears the rarest of his other runes, in a free slot or in place of a plainer one. */
export function wearRunes() {
  const { levels, worn } = own('runes') ?? { levels: {}, worn: [] }
  const spare = Object.keys(levels)
    .map(Number)
    .filter(id => !worn.includes(id))
    .sort((a, b) => b - a)
  const [best] = spare
  return !!best && worn.some((id, slot) => (!id || id < best) && ask('ReqRuneEquip', { rune_id: best, slot }))
}

/** Does everything that the event of the week allows. */
export const events = () =>
  [0, 1].some(next => ask('ReqDigDig', { level: (own('dig')?.layer ?? 0) + next })) ||
  mines() ||
  ask('ReqGardenPuton', { fairies: bestFairies(3) }) ||
  ask('ReqGardenGather', { quick: 0 }) ||
  ask('ReqDigLottery', { num: 1 }) ||
  ask('ReqMineLottery', { num: 1 }) ||
  ask('ReqGardenLottery', { num: 1 })

const bestFairies = (count: number) =>
  [...fairiesOf(hero).owned]
    .sort((a, b) => kindOf(b).quality - kindOf(a).quality)
    .slice(0, count)
    .map(({ id }) => id)

function mines() {
  const { mines } = own('mine') ?? { mines: [] }
  const atWork = mines.flatMap(({ servitors }) => servitors)
  const idle = ownServitors(hero).filter(({ pid }) => !atWork.includes(pid))
  return mines.some(({ mine_id, servitors }, slot) => {
    if (servitors.length) return ask('ReqMineReward', { slot })
    const { miner } = tables.sOreDataPool.getLine(mine_id)!
    return ask('ReqMineGather', { slot, servitor_id: idle.slice(0, miner).map(({ pid }) => pid) })
  })
}

/** Buys what only stores sell, each in a currency of its own, the rare things first. */
export const stores = () => [509, 510, 511, 512, 507, 503, 505, 502, 501, 801, 906, 903].some(buy)

/** Keeps enough diamonds for star sand. The rest is spent on all ways to grow in turn, so that each gets as much. */
const privilege = 0
const luxuries = [privilege, 605, 222, 223, 225, 231, 210, 206, 204, 226, 234, 205, 229, 242]
let turn = 0
export function luxury() {
  if (countOf(hero, ResType.DIAMOND) < 600) return false
  const id = luxuries[turn++ % luxuries.length]!
  if (id === privilege) return indices(5).filter(() => ask('ReqBuyVip', {}, 1)).length > 0
  return ask('ReqStoreBuy', { id, num: id >= 221 ? 5 : 1 }) || buy(id)
}
