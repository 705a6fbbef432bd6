import { ItemClazz, type MyItemData, notices, ResType } from '../src/tables'
import { part } from './feature'
import type { Player } from './player'
import { refuse } from './refusal'
import { tables } from './tables'

const most = 2 ** 31 - 1

/** The counted items of a new hero. */
const start: Record<number, number> = { [ResType.DIAMOND]: 200, [ResType.MENPIAO]: 60, [ResType.NAMECARD]: 1 }

const held = part('items', () => ({ counts: { ...start } }))

/** How much the player holds of a counted item. */
export function countOf(player: Player, id: number) {
  return held(player).counts[id] ?? 0
}

export const allCounts = (player: Player) =>
  Object.entries(held(player).counts).map(([id, num]) => ({ id: Number(id), num }))

/** Adds to the counts, or subtracts where a number is negative, and sends the new ones to the client. */
export function addCounts(player: Player, changes: { id: number; num: number }[]) {
  const { counts } = held(player)
  for (const { id, num } of changes) {
    if (!Number.isInteger(num)) throw new Error(`Invalid amount of item ${id}: ${num}`)
    counts[id] = Math.min(most, countOf(player, id) + num)
    if (counts[id] < 0) refuse(`Not enough of item ${id}`, notices.notEnough)
  }
  const ids = new Set(changes.map(({ id }) => id))
  if (ids.size) player.send('RespCoin', { coins: [...ids].map(id => ({ id, num: countOf(player, id) })) })
}

/** Takes a cost, or refuses the request when the player cannot pay it. */
export function take(player: Player, ...cost: MyItemData[]) {
  for (const { itemid, count } of cost)
    if (!(count >= 0)) throw new Error(`Invalid cost of item ${itemid}: ${count}`)
  addCounts(
    player,
    cost.map(({ itemid, count }) => ({ id: itemid, num: -count })),
  )
  for (const feature of player.world.features) feature.spent?.(player, cost)
}

/**
 * Gives items of any class. The client gets the new state first, then shows the gain: in a window, unless `op` is one
 * of the codes that are shown in another way.
 */
export function give(player: Player, items: MyItemData[], op = 0) {
  const shown = sumItems(items.flatMap(item => unpack(player, item)))
  receive(player, shown)
  if (shown.length && !shown.some(hasPicture)) return
  player.send('RespItemGain', { op, items: toGains(shown) })
}

/** Gives items that another message will show, such as the result of a fight. Returns them for that message. */
export function giveQuietly(player: Player, items: MyItemData[]) {
  const gained = sumItems(items.flatMap(item => unpack(player, item)))
  receive(player, gained)
  return toGains(gained)
}

function receive(player: Player, gained: MyItemData[]) {
  const counted = gained.filter(item => item.itemclazz === ItemClazz.PROB)
  addCounts(
    player,
    counted.map(({ itemid, count }) => ({ id: itemid, num: count })),
  )
  for (const clazz of new Set(gained.map(item => item.itemclazz))) {
    if (clazz === ItemClazz.PROB) continue
    const feature = player.world.features.find(feature => feature.receive?.[clazz])
    if (!feature) throw new Error(`No feature handles items of class ${clazz}`)
    feature.receive![clazz]!(
      player,
      gained.filter(item => item.itemclazz === clazz),
    )
  }
}

/** Opens gift packs at once, and replaces items that a feature turns into others. */
function unpack(player: Player, item: MyItemData): MyItemData[] {
  if (item.itemclazz !== ItemClazz.LIBAO) {
    for (const feature of player.world.features) {
      const others = feature.becomes?.(player, item)
      if (others) return others
    }
    return [item]
  }
  const gifts = tables.sItemGiftDataPool.getLine(item.itemid)?.gifts ?? []
  return gifts.flatMap(gift => unpack(player, { ...gift, count: gift.count * item.count }))
}

/** Each gem looks different, so the client shows new ones in a window of their own. */
const hasPicture = ({ itemclazz }: MyItemData) => itemclazz !== ItemClazz.GEM

const toGains = (items: MyItemData[]) => items.filter(hasPicture).map(toGain)

export function toGain({ itemclazz, itemid, count }: MyItemData) {
  return { clazz: itemclazz, id: itemid, num: count }
}

// --- lists of items

export const times = (items: readonly MyItemData[], count: number) =>
  items.map(item => ({ ...item, count: item.count * count }))

/** Adds up equal items, so that each is listed once. */
export function sumItems(items: readonly MyItemData[]): MyItemData[] {
  const sums = new Map<string, MyItemData>()
  for (const item of items) {
    const key = `${item.itemclazz} ${item.itemid}`
    sums.set(key, { ...item, count: item.count + (sums.get(key)?.count ?? 0) })
  }
  return [...sums.values()]
}

/** The ids of all pieces, one entry for each. */
export const eachOf = (items: readonly MyItemData[]) =>
  items.flatMap(({ itemid, count }) => Array<number>(count).fill(itemid))

/**
 * For `becomes` and items that a player can have only once: he gets the worth of each further piece instead. The first
 * piece is stored at once, as the same gift may contain another one; `receive` then only informs the client.
 */
export function onlyOnce(
  item: MyItemData,
  isKnown: boolean,
  worth: readonly MyItemData[],
  keep: () => void,
): MyItemData[] {
  if (!isKnown) keep()
  const spare = item.count - (isKnown ? 0 : 1)
  return [...(isKnown ? [] : [{ ...item, count: 1 }]), ...(spare ? times(worth, spare) : [])]
}
