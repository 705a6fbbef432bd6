/*
 * Changes servitors that the player already has: feeding, ranking up, dismissing and renaming.
 * Each of these looks up the player's own servitor first, refuses what isn't allowed, and ends by
 * sending the changed servitor or removing the dismissed one. Levels come from experience in grow,
 * and the rank sets where that stops.
 */
import type { ItemGain } from '#gen/proto'
import { configGroups, configItem, configNumber, counted, notices } from '../../../src/tables'
import { give, take } from '../../items'
import type { Player } from '../../player'
import { refuse, within } from '../../refusal'
import { tables } from '../../tables'
import { nameFrom } from '../rename'
import { type Kept, learn, toMessage } from './kinds'
import { isInTeam, needOthersInTeam, ownServitor, removeServitors, sendServitors } from './team'

const mostItems = 2 ** 31 - 1

const kindOf = ({ conf_id }: Kept) => tables.sServitorDataPool.getLine(conf_id)!
const highestOf = ({ rank }: Kept) => tables.sServitorRankDataPool.getLine(rank)!.level
/**
 * A level without a row needs infinite experience, so growing stops at the end of the table.
 */
const neededOn = (level: number) =>
  tables.sServitorLevelDataPool.getLine(level)?.exp ?? Number.POSITIVE_INFINITY

/** Turns experience into levels, up to the highest one of the rank. The rest counts for the next level. */
function grow(servitor: Kept) {
  while (servitor.level < highestOf(servitor) && servitor.exp >= neededOn(servitor.level)) {
    servitor.exp -= neededOn(servitor.level)
    servitor.level++
  }
}

/** Experience that the servitor needs for the highest level of its rank. */
function missing(servitor: Kept) {
  // With 30 saved and two levels to go that need 100 and 150, 220 are missing. The sum can fall
  // below 0 once enough was eaten.
  let sum = -servitor.exp
  for (let { level } = servitor; level < highestOf(servitor); level++) sum += neededOn(level)
  return sum
}

/** Takes no more food than the servitor needs for the highest level of its rank. */
export function feed(player: Player, pid: number, items: readonly ItemGain[]) {
  const servitor = ownServitor(player, pid)
  if (servitor.level >= highestOf(servitor)) refuse(notices.rankLevelReached)
  const { exp_item_addon } = toMessage(servitor)
  const eaten = items.map(({ id, num }) => {
    const [, experience] =
      configGroups('servitorFood').find(([food]) => food === id) ?? refuse(`Item ${id} is not food`)
    // The bonus is in parts of 10000: food worth 50 with a bonus of 2000 gives 60.
    const each = (experience! * (10000 + exp_item_addon)) / 10000
    // Earlier items have already raised exp, so each item only fills what is still missing: 220
    // missing at 60 each takes 4, even if 50 are offered.
    const count = Math.min(within(num, 0, mostItems), Math.max(0, Math.ceil(missing(servitor) / each)))
    servitor.exp = Math.floor(servitor.exp + count * each)
    return counted(id, count)
  })
  if (!eaten.some(({ count }) => count)) refuse(notices.chooseFood)
  take(player, ...eaten)
  grow(servitor)
  sendServitors(player, [servitor])
}

/** A servitor used as fodder replaces the hearts that the player would get for dismissing it. */
export function rankUp(player: Player, pid: number, eaten: readonly number[]) {
  const servitor = ownServitor(player, pid)
  const { quality, rank } = kindOf(servitor)
  if (servitor.level < highestOf(servitor) || servitor.rank >= rank) refuse('The servitor cannot rank up now')
  // A servitor listed twice would pay its hearts twice.
  if (new Set(eaten).size < eaten.length) refuse('The fodder lists a servitor twice')
  const worth = eaten.map(other => {
    const fodder = ownServitor(player, other)
    const kind = kindOf(fodder)
    if (other === pid || isInTeam(player, other) || fodder.level > 1 || kind.quality !== quality)
      refuse(`Servitor ${other} can't be used as fodder`)
    return kind.release_items[0]?.count ?? 0
  })
  const cost = tables.sServitorRankCostDataPool.getLine(`${quality}_${servitor.rank}`)!.cost[0]!
  // A price of 6 and fodder worth 3 leave 3 to pay; fodder worth more than the price gives nothing
  // back.
  const left = worth.reduce((sum, hearts) => sum - hearts, cost.count)
  take(player, { ...cost, count: Math.max(0, left) })
  removeServitors(player, eaten)
  // The rank must rise before grow, which then turns experience kept at the old limit into levels.
  servitor.rank++
  learn(player, servitor, 1)
  grow(servitor)
  sendServitors(player, [servitor])
}

export function banish(player: Player, pid: number) {
  const servitor = ownServitor(player, pid)
  needOthersInTeam(player, pid)
  give(player, kindOf(servitor).release_items)
  removeServitors(player, [pid])
}

export function rename(player: Player, pid: number, name: string) {
  const servitor = ownServitor(player, pid)
  if (servitor.level < configNumber('servitorRenamingLevel'))
    refuse('The level of the servitor is too low for renaming')
  // nameFrom refuses a bad name before anything is paid.
  servitor.name = nameFrom(name)
  take(player, configItem('servitorRenaming'))
  sendServitors(player, [servitor])
}
