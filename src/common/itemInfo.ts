import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import type { MyEquipData } from '../net/MsgStructAdapter'
import { ItemClazz, type MyAttrData, type MyItemData, type Row } from '../tables'

/** An item with its table data. Lists and `cfg` belong to the table: don't change them. */
export interface ItemStaticInfo extends MyItemData {
  name: string
  /** Name of the picture. The icon components know its package. */
  icon: string
  desc: string
  /** Key of an `EquipQuality` row, -1 for none. */
  quality: number
  /** Sources of the item: keys of `Getway` rows. */
  getway: readonly number[]
  /** Functions whose red points depend on the count. */
  red_check: readonly number[]
  /** The row in the table of its class. For equipment, the piece itself. */
  cfg: unknown
  /** Only for titles and avatar frames. */
  attr?: readonly MyAttrData[]
  /** Seconds, 0 for ever. */
  limittime?: number
  /** Only for gems. */
  level?: number
  shape?: readonly number[]
  site_x?: number
  site_y?: number
}

export interface EquipStaticInfo {
  itemclazz: ItemClazz.EQUIP
  id: number
  equipId: number
  level: number
  quality: number
  name: string
  /** Slot (`EquipType`). */
  equipType: number
  icon: string
  cfg: Row<'Equip'>
}

type Description = Partial<ItemStaticInfo> & Pick<ItemStaticInfo, 'quality' | 'cfg'>

/** Maps the fields of a title to those of an item. */
const fromTitle = (cfg: Row<'Title'>) => ({
  name: cfg.title_name,
  icon: cfg.title_icon,
  desc: cfg.title_desc,
  quality: cfg.quality,
  attr: cfg.attr,
  limittime: cfg.limited_time,
  cfg,
})

const fromAvatar = (cfg: Row<'Avatar'>) => ({
  name: cfg.avatar_name,
  icon: cfg.avatar_icon,
  desc: cfg.fashion_desc,
  quality: cfg.quality,
  getway: cfg.getway,
  red_check: cfg.red_check,
  cfg,
})

const fromFrame = (cfg: Row<'AvatarFrame'>) => ({
  name: cfg.frame_name,
  icon: cfg.frame_icon,
  desc: cfg.frame_desc,
  quality: cfg.quality,
  attr: cfg.attr,
  limittime: cfg.limited_time,
  cfg,
})

const fromGem = (cfg: Row<'Gem'>) => {
  const { level, shape, site_x, site_y } = cfg
  return { quality: -1, level, shape, site_x, site_y, cfg }
}

const fromFairy = (cfg: Row<'Fairy'>) => ({
  name: cfg.name,
  icon: String(cfg.icon),
  quality: cfg.quality,
  cfg,
})

const fromServitor = (cfg: Row<'CustomServitor'> | Row<'ExclusiveServitor'>) => {
  const icon = servitorPortrait(cfg.skin)
  return icon === undefined ? null : { name: cfg.name, icon, desc: cfg.name, quality: cfg.quality, cfg }
}

/** A servitor is shown by its body, the second part of its look. */
function servitorPortrait(skin: readonly number[]): string | undefined {
  const body = GData.aaa.sServitorSkinBodyDataPool.getLine(skin[1]!)
  return body ? GData.aaa.sPortraitDataPool.getLine(body.servitor_head)?.image : undefined
}

function fromEquip(row: Row<'CustomEquip'>): Description | null {
  const equip = GData.aaa.sEquipDataPool.getLine(row.equip_id)
  if (!equip) return missingEquip(row.id)
  const { id, equip_id: equipId, talented_level: talent_level } = row
  const { level, quality, suprior, fixed_attr, random_attr, clone_attr } = row
  const piece = { id, equipId, talent_level, level, quality, suprior, fixed_attr, random_attr, clone_attr }
  const cfg: MyEquipData = { itemclazz: ItemClazz.EQUIP, ...piece }
  return { name: equip.name, icon: equip.icon, quality: quality || equip.quality, cfg }
}

function missingEquip(id: number) {
  GLog.logE(`装备配置没有找到,配置ID为:${id}`)
  return null
}

/** For rows that have a name, an icon and a quality themselves. */
const fromRow = (cfg: { name: string; icon: string; desc?: string; quality: number }) => {
  const { name, icon, desc = '', quality } = cfg
  return { name, icon, desc, quality, cfg }
}

const found = <R>(row: R | null, describe: (row: R) => Description | null) => row && describe(row)

function lookUp(clazz: ItemClazz, id: number): Description | null {
  const tables = GData.aaa
  switch (clazz) {
    case ItemClazz.FUSHI:
      return found(tables.sRuneDataPool.getLine(id), fromRow)
    case ItemClazz.TITLE:
      return found(tables.sTitleDataPool.getLine(id), fromTitle)
    case ItemClazz.SHIZHUANG:
      return found(tables.sAvatarDataPool.getLine(id), fromAvatar)
    case ItemClazz.TOUXIANGKUANG:
      return found(tables.sAvatarFrameDataPool.getLine(id), fromFrame)
    case ItemClazz.FAIRY:
      return found(tables.sFairyDataPool.getLine(id), fromFairy)
    case ItemClazz.EQUIP:
      return found(tables.sCustomEquipDataPool.getLine(id), fromEquip)
    case ItemClazz.SHIMO:
      return found(tables.sCustomServitorDataPool.getLine(id), fromServitor)
    case ItemClazz.ZHUNSHUSHIMO:
      return found(tables.sExclusiveServitorDataPool.getLine(id), fromServitor)
    case ItemClazz.GEM:
      return found(tables.sGemDataPool.getLine(id), fromGem)
    case ItemClazz.GEM_TUZHI:
      return found(tables.sGemDrawingDataPool.getLine(id), fromRow)
    case ItemClazz.LIBAO:
      return found(tables.sItemGiftDataPool.getLine(id), fromRow)
    case ItemClazz.DETECTOR:
      return found(tables.sTreasureFinderDataPool.getLine(id), fromRow)
    case ItemClazz.WING:
      return found(tables.sWingsSkinDataPool.getLine(id), cfg => ({ ...fromRow(cfg), desc: cfg.name }))
    default:
      return found(tables.sItemDataPool.getLine(id), cfg => ({
        ...fromRow(cfg),
        getway: cfg.getway,
        red_check: cfg.red_check,
      }))
  }
}

export function describeItem({ itemclazz, itemid, count }: MyItemData): ItemStaticInfo | null {
  const description = lookUp(itemclazz, itemid)
  if (!description) return null
  const empty = { name: '', icon: '', desc: '', getway: [], red_check: [] }
  return { itemclazz, itemid, count, ...empty, ...description }
}

export function describeEquip({ id, equipId, level, quality }: MyEquipData): EquipStaticInfo | null {
  const cfg = GData.aaa.sEquipDataPool.getLine(equipId)
  if (!cfg) return missingEquip(equipId)
  return {
    itemclazz: ItemClazz.EQUIP,
    id,
    equipId,
    level,
    quality: quality || cfg.quality,
    name: cfg.name,
    equipType: cfg.buwei,
    icon: cfg.icon,
    cfg,
  }
}

/** Joins items for a sentence: 300钻石、星环挚友. */
export const itemsText = (items: readonly MyItemData[]) =>
  items
    .map(item => (item.itemclazz === ItemClazz.PROB ? item.count : '') + (describeItem(item)?.name ?? ''))
    .join('、')
