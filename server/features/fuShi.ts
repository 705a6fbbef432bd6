import {
  configNumber,
  FunctionUnLockType,
  ItemClazz,
  notices,
  type Row,
  runeAttributes,
} from '../../src/tables'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { onlyOnce, take } from '../items'
import type { Player } from '../player'
import { random } from '../random'
import { refuse, within } from '../refusal'
import { tables } from '../tables'
import { needOpen } from './unlock'

const slots = 4

const state = part('runes', () => ({
  /** Levels of the player's runes, by row. */
  levels: {} as Record<number, number>,
  /** Equipped runes by slot; 0 for an empty slot. */
  worn: Array(slots).fill(0) as number[],
}))

const levelOf = (player: Player, id: number) => state(player).levels[id] ?? 0

const levelRow = ({ quality }: Row<'Rune'>, level: number) =>
  tables.sRuneLevelDataPool.getLine(`${quality}_${level}`)

const pieces = (row: Row<'Rune'>, level: number) => ({
  itemclazz: ItemClazz.PROB,
  itemid: row.debris,
  count: levelRow(row, level)!.cost,
})

const isSlotOpen = (player: Player, slot: number) => player.role.level >= configNumber('runeSlotLevels', slot)

// --- bonds: a bond reaches a level when all of its runes have the levels in that row

function bonds(player: Player) {
  const owned = state(player).levels
  const levels = new Map<number, number>()
  for (const { group, combination } of tables.sRuneTrammelsDataPool.getLines()) {
    const isReached = combination.every(([rune, needed]) => (owned[rune!] ?? 0) >= needed!)
    levels.set(group, (levels.get(group) ?? 0) + (isReached ? 1 : 0))
  }
  return [...levels].map(([group, level]) => ({ group, level }))
}

const bondAttributes = (player: Player) =>
  bonds(player).flatMap(
    ({ group, level }) => tables.sRuneTrammelsDataPool.getLine(`${group}_${level}`)?.attr ?? [],
  )

/** Attributes of all runes that the player owns, equipped or not. */
const allRunes = (player: Player) =>
  Object.entries(state(player).levels).flatMap(([id, level]) => runeAttributes(Number(id), level))

const wornRunes = (player: Player) => state(player).worn.map(id => ({ id, level: levelOf(player, id) }))

reached.runes = player => Object.keys(state(player).levels).length

// --- messages

function sendRunes(player: Player, ids: number[]) {
  player.send('RespRune', { runes: ids.map(id => ({ id, level: levelOf(player, id) })) })
}

const sendWorn = (player: Player) => player.send('RespEquipedRune', { rune_id: state(player).worn })
const sendBonds = (player: Player) => player.send('RespRuneCombo', { runes: bonds(player) })

function setLevel(player: Player, id: number, level: number) {
  state(player).levels[id] = level
  sendRunes(player, [id])
  sendBonds(player)
}

/** Runes: every one that the player owns makes him stronger, and up to four can be equipped for fights. */
export const fuShi: Feature = {
  login(player) {
    sendRunes(player, Object.keys(state(player).levels).map(Number))
    sendWorn(player)
    sendBonds(player)
  },

  attributes: player => [...allRunes(player), ...bondAttributes(player)],
  runes: wornRunes,

  page(player) {
    if (!reached.runes!(player, 0)) return
    return {
      feature: FunctionUnLockType.FUSHI,
      params: wornRunes(player).flatMap(({ id, level }) => [id, level]),
      attributes: allRunes(player),
      added: bondAttributes(player),
    }
  },

  /** For a rune that the player already owns, he gets the pieces that it is made of. */
  becomes(player, item) {
    if (item.itemclazz !== ItemClazz.FUSHI) return
    const row = tables.sRuneDataPool.getLine(item.itemid)!
    return onlyOnce(item, levelOf(player, row.id) > 0, [pieces(row, 0)], () => {
      state(player).levels[row.id] = 1
    })
  },

  receive: {
    [ItemClazz.FUSHI](player, items) {
      sendRunes(
        player,
        items.map(({ itemid }) => itemid),
      )
      sendBonds(player)
    },
  },

  requests: {
    ReqRuneLevelUp(player, { rune_id }) {
      needOpen(player, FunctionUnLockType.FUSHI)
      const row = tables.sRuneDataPool.getLine(rune_id) ?? refuse(`No rune ${rune_id}`)
      const level = levelOf(player, rune_id)
      if (!levelRow(row, level + 1)) refuse(`Rune ${rune_id} has no higher level`)
      take(player, pieces(row, level))
      setLevel(player, rune_id, level + 1)
    },

    /** Equips a rune, which leaves its earlier slot. The id 0 empties the slot. */
    ReqRuneEquip(player, { rune_id, slot }) {
      within(slot, 0, slots - 1)
      if (rune_id && !levelOf(player, rune_id)) refuse(`Rune ${rune_id} is not owned`)
      if (rune_id && !isSlotOpen(player, slot)) refuse(notices.noRuneSlot)
      const own = state(player)
      own.worn = own.worn.map((id, at) => (at === slot ? rune_id : id === rune_id ? 0 : id))
      sendWorn(player)
    },
  },

  /** One more rune every five levels, the simplest ones first. */
  fitOut(inhabitant) {
    const { level } = inhabitant.role
    const own = state(inhabitant)
    const count = Math.max(0, Math.floor((level - 14) / 5))
    const kinds = tables.sRuneDataPool.getLines().slice(0, count)
    for (const { id } of kinds) own.levels[id] = 1 + Math.floor((random(inhabitant) * level) / 8)
    const open = own.worn.filter((_, slot) => isSlotOpen(inhabitant, slot)).length
    const best = kinds.slice(-open).map(({ id }) => id)
    if (open) own.worn = own.worn.map((_, slot) => best[slot] ?? 0)
  },

  commands: {
    'rune id level'(player, id, level) {
      const row = tables.sRuneDataPool.getLine(id!) ?? refuse(`No rune ${id}`)
      const wanted = within(level ?? 1, 1, 1000)
      if (!levelRow(row, wanted)) refuse(`Rune ${id} has no level ${wanted}`)
      setLevel(player, row.id, wanted)
    },
  },
}
