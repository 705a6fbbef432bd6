import type { Equip } from '#gen/proto'
import { type Feature, part } from '../feature'
import { reached } from '../goals'
import { toAttrs } from '../people'
import type { Player } from '../player'
import { between, pick, random } from '../random'
import { within } from '../refusal'
import { tables } from '../tables'
import { attributesOf, powerOf } from './attributes'

/** The equipment of a new hero: a plain dagger, coat, pair of shoes and shield. */
const firstPieces = [101, 201, 401, 901]
/** Slots whose equipment is visible on the hero's figure. */
export const Slot = { weapon: 1, armor: 2, shield: 9 } as const
const slots = Array.from({ length: 12 }, (_, index) => index + 1)

const worn = part('equipment', player => ({ pieces: firstPieces.map(id => makePiece(player, id, 1)) }))

const rowOf = (equipId: number) => tables.sEquipDataPool.getLine(equipId)!

/** The equipment id for a slot and a quality. */
export const kindOf = (slot: number, quality: number) =>
  tables.sEquipDataPool.getLines().find(row => row.buwei === slot && row.quality === quality)!.id

/** Creates a piece of equipment. Its attributes follow from its quality and level. */
export function makePiece(player: Player, equipId: number, level: number): Equip {
  const { quality } = rowOf(equipId)
  const strengths = tables.sEquipQualityDataPool.getLine(quality)!.attr
  return {
    id: player.newId(),
    equipId,
    level,
    quality,
    suprior: 0,
    fixed_attr: strengths.map(([idx, first, growth]) => ({ idx: idx!, val: first! + growth! * (level - 1) })),
    random_attr: [],
    clone_attr: [],
    talent_add_level: 0,
  }
}

/** Creates a piece from the summoning circle, with random differences in its attributes. */
export function findPiece(player: Player, equipId: number, level: number): Equip {
  const piece = makePiece(player, equipId, level)
  for (const attribute of piece.fixed_attr)
    attribute.val = Math.round(attribute.val * (0.9 + 0.2 * random(player)))
  const { random_attr_1, random_attr_2 } = tables.sEquipQualityDataPool.getLine(piece.quality)!
  for (const choices of [random_attr_1, random_attr_2]) {
    if (!choices.length) continue
    const [idx, least, most] = pick(player, choices) as [number, number, number]
    piece.random_attr.push({ idx, val: between(player, least, most) })
  }
  return piece
}

/** Creates a piece that the player gets as an item. Its attributes are in the item's row. */
export function givenPiece(player: Player, itemId: number): Equip {
  const row = tables.sCustomEquipDataPool.getLine(itemId)!
  return {
    id: player.newId(),
    equipId: row.equip_id,
    level: row.level,
    quality: row.quality || rowOf(row.equip_id).quality,
    suprior: row.suprior,
    fixed_attr: toAttrs(row.fixed_attr),
    random_attr: toAttrs(row.random_attr),
    clone_attr: toAttrs(row.clone_attr),
    talent_add_level: row.talented_level,
  }
}

reached.equipWorn = (player, quality) => worn(player).pieces.filter(piece => piece.quality >= quality).length

const slotOf = (piece: Equip) => rowOf(piece.equipId).buwei

const inItsPlace = (pieces: Equip[], piece: Equip) => [
  ...pieces.filter(other => slotOf(other) !== slotOf(piece)),
  piece,
]

/** Equips a piece, and returns the one that it replaces. */
export function wear(player: Player, piece: Equip): Equip | undefined {
  const state = worn(player)
  const before = state.pieces.find(other => slotOf(other) === slotOf(piece))
  state.pieces = inItsPlace(state.pieces, piece)
  player.send('RespEquip', { equip: [{ slot: slotOf(piece), equip: piece }] })
  return before
}

/**
 * By how much a piece would change the hero's power. To compare several pieces, pass his attributes as `now`, so that
 * they are summed up only once.
 */
export function gainOf(player: Player, piece: Equip, now = attributesOf(player)): number {
  const attributes = { ...now }
  const before = powerOf(attributes)
  const add = (piece: Equip, sign: number) => {
    for (const { id, value } of attributesOfPiece(piece))
      attributes[id] = (attributes[id] ?? 0) + sign * value
  }
  const old = worn(player).pieces.find(other => slotOf(other) === slotOf(piece))
  if (old) add(old, -1)
  add(piece, 1)
  return powerOf(attributes) - before
}

const attributesOfPiece = ({ fixed_attr, random_attr, clone_attr }: Equip) =>
  [...fixed_attr, ...random_attr, ...clone_attr].map(({ idx, val }) => ({ id: idx, value: val }))

export const wornSlots = (player: Player) =>
  worn(player).pieces.map(piece => ({ slot: slotOf(piece), equip: piece }))

export const equipment: Feature = {
  after: ['clientData'],
  login(player) {
    player.send('RespEquipSlotActive', { actived_slots: slots })
    player.send('RespEquip', { equip: wornSlots(player) })
  },

  look(player) {
    const kind = (slot: number) => wornSlots(player).find(worn => worn.slot === slot)?.equip.equipId ?? 0
    return { weapon: kind(Slot.weapon), armor: kind(Slot.armor), shield: kind(Slot.shield) }
  },
  details: player => ({ equip: wornSlots(player) }),
  /** Fills two more slots with each level, until all are full. The quality of the pieces is usual for the level. */
  fitOut(inhabitant) {
    const { level } = inhabitant.role
    const best = tables.sEquipQualityDataPool.getLines().length
    const first = firstPieces.map(id => rowOf(id).buwei)
    const inOrder = [...first, ...slots.filter(slot => !first.includes(slot))]
    worn(inhabitant).pieces = inOrder.slice(0, 2 + 2 * level).map(slot => {
      const usual = Math.floor(1.3 + level / 12 + random(inhabitant))
      return findPiece(inhabitant, kindOf(slot, Math.max(1, Math.min(best, usual))), level)
    })
  },

  attributes: player => worn(player).pieces.flatMap(attributesOfPiece),

  commands: {
    'dress quality': (player, quality) => {
      const best = tables.sEquipQualityDataPool.getLines().length
      const kind = within(quality!, 1, best)
      for (const slot of slots) wear(player, makePiece(player, kindOf(slot, kind), player.role.level))
    },
  },
}
