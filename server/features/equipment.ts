import type { Equip } from '#gen/proto'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { tables } from '../tables'
import { reached } from './quest'

/** What a new hero comes with: a dagger, a coat, shoes and a shield, all plain. */
const firstPieces = [101, 201, 401, 901]
/** Those that show on the hero's figure. */
const Slot = { weapon: 1, armor: 2, shield: 9 } as const
const slots = Array.from({ length: 12 }, (_, index) => index + 1)

const worn = part('equipment', player => ({ pieces: firstPieces.map(id => makePiece(player, id, 1)) }))

const rowOf = (equipId: number) => tables.sEquipDataPool.getLine(equipId)!

/** A piece of a kind: how strong it is follows from its quality and level. */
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

reached.equipWorn = (player, quality) => worn(player).pieces.filter(piece => piece.quality >= quality).length

const wornSlots = (player: Player) =>
  worn(player).pieces.map(piece => ({ slot: rowOf(piece.equipId).buwei, equip: piece }))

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

  attributes: player =>
    worn(player)
      .pieces.flatMap(piece => [...piece.fixed_attr, ...piece.random_attr, ...piece.clone_attr])
      .map(({ idx, val }) => ({ id: idx, value: val })),
}
