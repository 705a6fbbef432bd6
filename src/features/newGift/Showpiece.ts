import { itemPicture } from '../../common/icons/pictures'
import type { ItemStaticInfo } from '../../common/itemInfo'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { ShiMoSkinAdapter } from '../../common/looks/ShiMoSkinAdapter'
import type { Component, Picture } from '../../engine/ui'
import { ItemClazz, type Row } from '../../tables'

/** Scales of the figures. Pets are small beside heroes, so they are enlarged more. */
const scales = { servitor: 1.7, pet: 2.5, hero: 1.2 }

/**
 * Shows an item as it will appear in the game: servitors and pets as figures, looks worn by a hero. All other items are
 * pictures.
 */
export class Showpiece {
  private readonly servitor = new ShiMoSkinAdapter()
  private readonly unit = new PvpUnitSkinAdapter()

  constructor(
    place: Component,
    private readonly picture: Picture,
  ) {
    for (const { rootNode } of [this.servitor, this.unit]) place.addChild(rootNode)
    this.servitor.setScale(scales.servitor)
  }

  show(item: ItemStaticInfo) {
    const { itemclazz, itemid, cfg } = item
    const isServitor = itemclazz === ItemClazz.SHIMO || itemclazz === ItemClazz.ZHUNSHUSHIMO
    const isUnit = [ItemClazz.FAIRY, ItemClazz.SHIZHUANG, ItemClazz.WING].includes(itemclazz)
    this.servitor.rootNode.visible = isServitor
    this.unit.rootNode.visible = isUnit
    this.unit.setScale(itemclazz === ItemClazz.FAIRY ? scales.pet : scales.hero)
    this.picture.url = isServitor || isUnit ? '' : itemPicture(item)
    if (isServitor) {
      this.servitor.setSkin((cfg as Row<'CustomServitor'>).skin)
      this.servitor.playIdle()
    } else if (itemclazz === ItemClazz.WING) this.unit.wearWing(itemid)
    else if (itemclazz === ItemClazz.FAIRY) {
      const { skin } = cfg as Row<'Fairy'>
      this.unit.showAvatarQuick({ weapon_id: '', body_id: skin, dun_id: '' })
    } else if (isUnit) this.unit.showAvatarQuick(cfg as Row<'Avatar'>)
  }
}
