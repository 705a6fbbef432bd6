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

/** Classes whose pictures lie in a package of their own. */
const itemPackages: { [clazz: number]: string } = {
  [ItemClazz.EQUIP]: 'IconEquip',
  [ItemClazz.SHIMO]: 'IconShiMo',
  [ItemClazz.ZHUNSHUSHIMO]: 'IconShiMo',
  [ItemClazz.DETECTOR]: 'Treasure',
  [ItemClazz.WING]: 'IconWing',
}

/** An amount against what is needed; reads on pictures and on night. */
export const costColor = (isEnough: boolean) => (isEnough ? '#8dff7a' : '#ffa594')

/** What says a price turns red while the player cannot pay it. */
export function markPrice(text: Component, price?: MyItemData) {
  text.element.classList.toggle('bad', !!price && !GData.myBagInfoPool.checkItemEnough(price))
}

/** Qualities beyond it have its colour, and marks that set them apart. */
export const lastFrame = 8

/** The frame in the colour of a quality; that of 0 is an empty place. */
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
