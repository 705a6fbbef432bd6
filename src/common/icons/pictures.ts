import { GData } from '../../core/GData'
import type { Component } from '../../engine/ui'
import { ItemClazz, type MyItemData, type Row } from '../../tables'
import type { ItemStaticInfo } from '../itemInfo'

/** Groups of portraits: people, servitors, fairies. */
export enum TouXiangType {
  Panda = 1,
  ShiMo,
  Fairy,
}

const portraitPackages: { [group: number]: string } = {
  [TouXiangType.Panda]: 'Portrait',
  [TouXiangType.ShiMo]: 'IconShiMo',
  [TouXiangType.Fairy]: 'Iconjingling',
}

/** Item classes whose pictures are in a package of their own. */
const itemPackages: { [clazz: number]: string } = {
  [ItemClazz.EQUIP]: 'IconEquip',
  [ItemClazz.SHIMO]: 'IconShiMo',
  [ItemClazz.ZHUNSHUSHIMO]: 'IconShiMo',
  [ItemClazz.DETECTOR]: 'Treasure',
  [ItemClazz.WING]: 'IconWing',
}

/** Colour of a count against the required one, readable on pictures and on dark ground. */
export const costColor = (isEnough: boolean) => (isEnough ? '#8dff7a' : '#ffa594')

/** Turns a price red while the player can't pay. */
export function markPrice(text: Component, price?: MyItemData) {
  text.element.classList.toggle('bad', !!price && !GData.myBagInfoPool.checkItemEnough(price))
}

/** Higher qualities use this colour with additional marks. */
export const lastFrame = 8

/** The frame of a quality. Quality 0 is an empty place. */
export const framePicture = (quality = 0, isSmall = false) =>
  `ui://Common/iconkuang_kuang${isSmall ? 'xiao' : 'zhengchang'}${quality}`

export const portraitPicture = (portrait: Row<'Portrait'> | null) => {
  const group = portrait && portraitPackages[portrait.typp]
  return group ? `ui://${group}/${portrait.image}` : ''
}

/** Fairies are shown by their portraits. */
export const fairyPicture = (portrait: number | string) =>
  portraitPicture(GData.aaa.sPortraitDataPool.getLine(portrait))

export const itemPicture = ({ itemclazz, icon }: ItemStaticInfo) =>
  itemclazz === ItemClazz.FAIRY
    ? fairyPicture(icon)
    : `ui://${itemPackages[itemclazz] ?? 'IconItemBig'}/${icon}`

export const smallPicture = (item: ItemStaticInfo | null) => (item ? `ui://IconItemSmall/${item.icon}` : '')
