/*
 * Shows one piece of equipment, or an empty slot, with its frame, level and effects. `setInfo`
 * looks up the static data, fills the pictures and pages, and keeps both the piece and the tip
 * option for a later tap. That tap shows the lock message if the slot is locked and otherwise
 * opens the tip. `setLock` and `setEquipType` change pictures that `setInfo` also writes, so they
 * belong after it.
 */
import { IconEquipUI } from '#gen/ui/Common'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import type { MyEquipData } from '../../net/MsgStructAdapter'
import { EquipType } from '../../tables'
import type { EquipStaticInfo } from '../itemInfo'
import { openTip } from './itemTip'
import { framePicture, lastFrame } from './pictures'

/** Qualities with an animated frame. */
const effects: { [quality: number]: string } = {
  6: 'zhuangbeikuanghongse',
  7: 'zhuangbeikuanghuangse',
  ...Object.fromEntries([8, 9, 10, 11, 12].map(quality => [quality, 'zhuangbeikuangcaise'])),
}

/** Slots whose piece is visible on the hero. */
const seenSlots = [EquipType.WUQI, EquipType.CLOTH, EquipType.SHIELD]

/** A piece of equipment, worn or offered, or an empty slot. */
export class IconEquip extends IconEquipUI {
  equipData: MyEquipData | null = null
  staticEquipData: EquipStaticInfo | null = null
  private effectName = ''
  private qualityAnim?: AnimationNode
  private showHuanHua = true
  private isLock = false
  private lockmsg = ''

  setInfo(
    equip: MyEquipData | null,
    hasLevel = true,
    _unused = false,
    hasTip = true,
    /** Whether the tip offers a change of look. */
    showHuanHua = false,
  ) {
    // Null stays null here, and the pictures, the level label and the effect below then fall back
    // to their empty state.
    const info = equip && GData.myBagInfoPool.getEquipStaticInfo(equip)
    const quality = equip?.quality ?? 0
    this.equipData = equip
    this.staticEquipData = info
    this.showHuanHua = showHuanHua
    this.img_equiptype.url = ''
    // Frame pictures end at `lastFrame`. Higher qualities reuse that picture and are told apart by
    // the page of `c2`.
    this.img_bg.url = framePicture(Math.min(info?.quality ?? 0, lastFrame))
    this.img_icon.url = info ? `ui://IconEquip/${info.icon}` : ''
    this.img_huanhua.visible = !!info && seenSlots.includes(info.equipType)
    this.lbl_lv.visible = !!info && hasLevel
    this.lbl_lv.setVar('value', equip?.level ?? 0).flushVars()
    // The five qualities above `lastFrame` get pages 1 to 5, so `lastFrame + 2` gives page 2.
    // Anything outside that range gets page 0.
    this.c2.page = quality > lastFrame && quality <= lastFrame + 5 ? quality - lastFrame : 0
    this.c3.page = equip?.suprior === 1 ? 1 : 0
    this.c4.page = showHuanHua ? 0 : 1
    this.playFrameEffect(info ? effects[quality] : '')
    if (hasTip) this.on('tap', this.onClickIconItem, this)
    else this.off('tap', this.onClickIconItem, this)
  }

  /** A tap on a locked slot shows the message. */
  setLock(isLock: boolean, message = '') {
    // The lock survives `setInfo`, so an icon that is reused needs this call again for its new
    // slot.
    this.isLock = isLock
    this.lockmsg = message
    this.c1.page = isLock ? 1 : 0
    if (isLock) this.img_bg.url = framePicture()
  }

  /** Shows the type of an empty slot. */
  setEquipType(slot: EquipType) {
    this.img_equiptype.url = `ui://Common/iconkuang_zhuangbei${slot}`
  }

  playNewEquipAnim() {
    this.t0.play()
  }

  private playFrameEffect(name = '') {
    // An unchanged effect keeps running instead of starting over at each refresh. A quality
    // without an entry in `effects` arrives as undefined, becomes '' and ends the old effect.
    if (name === this.effectName) return
    this.effectName = name
    this.qualityAnim?.release()
    this.qualityAnim = name ? GAnim.playSpineAnimLoop(name, this.nd_anim) : undefined
  }

  private onClickIconItem() {
    if (this.isLock) GFun.showMessage(this.lockmsg)
    else if (this.equipData)
      openTip('TipsEquip', { equipData: this.equipData, showHuanHua: this.showHuanHua })
  }
}
