/*
 * Shows the portraits of one type under a heading and reports a tapped one to its owner. `setInfo`
 * stores the sorted array and the callback, and the single tap listener reads both when a tap
 * arrives.
 */
import { RoleTouXiangListCompUI } from '#gen/ui/Role'
import type { IconTouXiang, PortraitEntry } from '../../common/icons/IconTouXiang'
import { TouXiangType } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import type { UIEvent } from '../../engine/ui'
import { isNewPortrait } from './looks'

const titles = {
  [TouXiangType.Panda]: '角色头像',
  [TouXiangType.ShiMo]: '精灵头像',
  [TouXiangType.Fairy]: '宠物头像',
}

/** A group of portraits. Those that the player owns come first. */
export class RoleTouXiangListComp extends RoleTouXiangListCompUI {
  private portraits: PortraitEntry[] = []
  private choose?: (portrait: PortraitEntry) => void

  override onCreate() {
    // `idx` is the position that `setInfo` gave the cell, so `portraits` must keep the order in
    // which the cells were drawn.
    this.ls_touxiang.on('item', ({ data }: UIEvent<IconTouXiang>) => this.choose?.(this.portraits[data.idx]!))
  }

  setInfo(
    group: TouXiangType,
    selected: PortraitEntry | undefined,
    choose: (portrait: PortraitEntry) => void,
  ) {
    const all = GData.myRoleDataPool.roleTouXiangList.filter(({ data }) => data.typp === group)
    this.portraits = [...all.filter(({ hold }) => hold), ...all.filter(({ hold }) => !hold)]
    this.choose = choose
    this.lbl_title.setVar('value', titles[group]).flushVars()
    this.ls_touxiang.show(this.portraits, (cell, portrait, index) => {
      // The selection is compared by reference, so `selected` has to be an entry of the pool's own
      // list, not a copy.
      cell.setInfo(index, portrait, portrait === selected)
      cell.img_red.visible = isNewPortrait(portrait)
    })
  }
}
