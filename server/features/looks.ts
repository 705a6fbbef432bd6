import { ItemClazz, type MyItemData } from '../../src/tables'
import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { pick, random } from '../random'
import { refuse } from '../refusal'
import { tables } from '../tables'
import { Slot, wornSlots } from './equipment'
import { sendRole } from './role'

type Kind = 'title' | 'fashion' | 'frame'

/** When each item expires, by id: in seconds, -1 for never. Expired items remain here. */
type Owned = Record<number, number>

/** Looks that the player can show to others, and those that he has chosen. */
const state = part('looks', () => ({
  title: {} as Owned,
  fashion: {} as Owned,
  frame: {} as Owned,
  /** Ids of the items that he wears; 0 for none. */
  worn: { title: 0, fashion: 0, frame: 0 },
  portraits: [] as number[],
  /** Ids of all equipment that he has ever worn in a visible slot. */
  pieces: [] as number[],
  /** By slot, the equipment whose look is shown instead of what he wears there; 0 for none. */
  shown: {} as Record<number, number>,
}))

const never = -1
const kinds: Kind[] = ['title', 'fashion', 'frame']
const seenSlots: number[] = Object.values(Slot)

const pools = {
  title: tables.sTitleDataPool,
  fashion: tables.sAvatarDataPool,
  frame: tables.sAvatarFrameDataPool,
}
const rowOf = (kind: Kind, id: number) => pools[kind].getLine(id)

function send(player: Player, kind: Kind, owned = Object.keys(state(player)[kind]).map(Number)) {
  const list = owned.map(id => ({ id, expire_time: state(player)[kind][id]! }))
  if (kind === 'title') player.send('RespTitle', { titles: list })
  if (kind === 'fashion') player.send('RespRoleAvatar', { role_avatars: list })
  if (kind === 'frame') player.send('RespAvatarFrame', { avatar_frames: list })
}

function sendWorn(player: Player) {
  const { title, fashion, frame } = state(player).worn
  player.send('RespUniform', { title_cur: title, role_avatar_cur: fashion, avatar_frame_cur: frame })
}

function sendShown(player: Player, slots = Object.keys(state(player).shown).map(Number)) {
  const skins = slots.map(slot => ({ slot, equip_id: state(player).shown[slot]! }))
  player.send('RespEquipSkinUse', { skins })
}

/** Adds items. If the player gets an expiring item again, its time starts again. */
const gain = (kind: Kind) => (player: Player, items: MyItemData[]) => {
  const owned = state(player)[kind]
  for (const { itemid } of items) {
    const { limited_time } = rowOf(kind, itemid) ?? refuse(`No ${kind} ${itemid}`)
    if (owned[itemid] !== never) owned[itemid] = limited_time > 0 ? player.now + limited_time : never
  }
  send(player, kind, [...new Set(items.map(({ itemid }) => itemid))])
}

function canWear(player: Player, kind: Kind, id: number) {
  const end = state(player)[kind][id]
  return end === never || (end !== undefined && player.now < end)
}

/** Id of the look that others see; 0 if it has expired, maybe while the player was offline. */
const wornBy = (player: Player, kind: Kind) => {
  const id = state(player).worn[kind]
  return canWear(player, kind, id) ? id : 0
}

function wear(player: Player, kind: Kind, id: number) {
  if (id !== 0 && !canWear(player, kind, id)) refuse(`No ${kind} ${id}`)
  state(player).worn[kind] = id
  sendWorn(player)
}

/** The level at which the player gets a second portrait. */
const secondPortrait = 4

/** The hero's own portraits, with a new one at every second level, and those of his companions. */
function portraitsOf(player: Player) {
  const { level } = player.role
  const own = tables.sPortraitDataPool.getLines().filter(({ typp }) => typp === 1)
  if (level < secondPortrait) return [own[0]!.id]
  const companions = player.world.features.flatMap(feature => feature.portraits?.(player) ?? [])
  return [...own.slice(0, Math.floor(level / 2)).map(({ id }) => id), ...companions]
}

/** Items of a list that aren't in `known`, each once. */
const added = (list: readonly number[], known: readonly number[]) =>
  [...new Set(list)].filter(id => !known.includes(id))

/** Titles, fashions, portraits and their frames, and looks of equipment. */
export const looks: Feature = {
  after: ['clientData', 'equipment', 'role', 'knight'],

  login(player) {
    for (const kind of kinds) send(player, kind)
    player.send('RespAvatar', { avatars: state(player).portraits })
    player.send('RespEquipSkin', { skins: state(player).pieces })
    sendShown(player)
    sendWorn(player)
  },

  settle(player) {
    const { portraits, pieces } = state(player)
    const avatars = added(portraitsOf(player), portraits)
    portraits.push(...avatars)
    if (avatars.length) player.send('RespAvatar', { avatars })

    const seen = wornSlots(player).filter(({ slot }) => seenSlots.includes(slot))
    const skins = added(
      seen.map(({ equip }) => equip.equipId),
      pieces,
    )
    pieces.push(...skins)
    if (skins.length) player.send('RespEquipSkin', { skins })
  },

  nextAt(player) {
    const { worn, ...owned } = state(player)
    const ends = kinds.map(kind => owned[kind][worn[kind]] ?? never).filter(end => end !== never)
    return ends.length ? Math.min(...ends) : undefined
  },

  due(player) {
    const { worn } = state(player)
    for (const kind of kinds) worn[kind] = wornBy(player, kind)
    sendWorn(player)
  },

  /** All items add attributes, even when they aren't worn or have expired. */
  attributes: player =>
    kinds.flatMap(kind =>
      Object.keys(state(player)[kind]).flatMap(id => rowOf(kind, Number(id))?.attr ?? []),
    ),

  card: player => ({ title: wornBy(player, 'title') }),
  look(player) {
    const { shown } = state(player)
    const chosen = Object.entries(Slot).flatMap(([name, slot]) => (shown[slot] ? [[name, shown[slot]]] : []))
    return { ...Object.fromEntries(chosen), fashion: wornBy(player, 'fashion') }
  },

  /**
   * Gives the titles for his rank of knighthood. Many inhabitants wear a title, and some a fashion, of a quality that
   * suits their level.
   */
  fitOut(inhabitant) {
    const ranks = tables.sRoleRankDataPool.getLines().slice(0, inhabitant.role.knight)
    for (const { title } of ranks) state(inhabitant).title[title] = never
    for (const [kind, share] of [
      ['title', 0.7],
      ['fashion', 0.3],
    ] as const) {
      const finest = Math.min(5, inhabitant.role.level / 10)
      const fitting = pools[kind]
        .getLines()
        .filter(({ quality, limited_time }) => quality <= finest && !limited_time)
      if (!fitting.length || random(inhabitant) > share) continue
      const { id } = pick(inhabitant, fitting)
      state(inhabitant)[kind][id] = never
      state(inhabitant).worn[kind] = id
    }
  },

  receive: {
    [ItemClazz.TITLE]: gain('title'),
    [ItemClazz.SHIZHUANG]: gain('fashion'),
    [ItemClazz.TOUXIANGKUANG]: gain('frame'),
  },

  requests: {
    /** A title can be replaced by another, but not taken off. */
    ReqTitle: (player, { id }) => wear(player, 'title', id || refuse("A title can't be taken off")),
    ReqRoleAvatar: (player, { id }) => wear(player, 'fashion', id),
    ReqAvatarFrame: (player, { id }) => wear(player, 'frame', id),

    ReqAvatar(player, { avatar }) {
      if (!state(player).portraits.includes(avatar)) refuse(`No portrait ${avatar}`)
      player.role.avatar = String(avatar)
      sendRole(player)
    },

    ReqEquipSkinUse(player, { slot, equip_id }) {
      const isOwned = state(player).pieces.includes(equip_id)
      const belongs = tables.sEquipDataPool.getLine(equip_id)?.buwei === slot
      if (!seenSlots.includes(slot) || (equip_id !== 0 && !(isOwned && belongs)))
        refuse(`No look ${equip_id} for slot ${slot}`)
      state(player).shown[slot] = equip_id
      sendShown(player, [slot])
    },
  },
}
