import type { NoticeId } from '#gen/names'
import { TreasureGetPanelUI } from '#gen/ui/Treasure'
import { CommonFunction } from '../../common/CommonFunction'
import { findTypes } from '../../common/findTypes'
import { smallPicture } from '../../common/icons/pictures'
import { noticeText } from '../../common/notice'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { ComfirmType, GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { notices } from '../../tables'
import { housedTypes, kindPicture, questionAbout } from './kinds'
import type { NewArtifactEntry } from './MyTreasureDataPool'
import { TreasureProxy } from './TreasureProxy'

/** The highest quality that is sold or handed in without a question. */
const lastPlain = 3
const shines = ['', '', '', '', 'baowuzhanshidiji', 'baowuzhanshizhongji', 'baowuzhanshigaoji']

enum KeepPage {
  OFFERED,
  NONE,
  HAS_ROOM,
}

/** A find, with buttons to sell it, hand it in or keep it. */
export class TreasureGetPanel extends PanelBase<TreasureGetPanelUI> {
  static view = TreasureGetPanelUI
  private find!: NewArtifactEntry
  private shine?: AnimationNode

  override checkNeedOpen() {
    return GData.myTreasureDataPool.hasFind
  }

  override addListeners() {
    const { btn_sell, btn_up, btn_set } = this.baseui
    this.onSureTap(btn_sell, this.sell)
    this.onSureTap(btn_up, this.handIn)
    this.onTap(btn_set, () => GView.showUI('TreasureGetChoosePanel'))
    // The find has been decided about. The answer may also arrive late, when a tap on the light has reopened the panel.
    this.onEvent('EVENT_TREASURE_FIND', this.removeSelf)
    this.onEvent('EVENT_TREASUREARTIFACT_REMOVE', this.showWays)
    this.onEvent('EVENT_TREASUREORDER_REFRESH', this.showWays)
  }

  override beforeAdd() {
    this.find = GData.myTreasureDataPool.newArtifactData
    this.showFind()
    this.showWays()
  }

  private showFind() {
    const ui = this.baseui
    const { name, quality, icon, treasure_type, price, max_attr } = this.find.cfg!
    const { artifact, is_new, is_flawless_up } = this.find.msg!
    const isHoused = housedTypes.includes(treasure_type)
    this.shine?.release()
    const shine = shines[Math.min(quality, 6)]
    this.shine = shine ? GAnim.playSpineAnimLoop(shine, ui.nd_anim) : undefined
    ui.img_item.url = `ui://IconXunbao/${icon}_big`
    ui.lbl_name.setVar('value', name).flushVars()
    ui.lbl_name.color = CommonFunction.getQualityColor(quality)
    ui.lbl_type.setVar('value', findTypes[treasure_type] ?? '').flushVars()
    ui.img_type.url = isHoused ? kindPicture(treasure_type) : ''
    ui.lbl_flaw.setVar('value', (artifact!.flawless / 100).toFixed(2)).flushVars()
    ui.lbl_newartifact.visible = !!is_new
    ui.lbl_newflaw.visible = !is_new && !!is_flawless_up && isHoused
    ui.ls_attr.show(max_attr, (row, attribute) => row.setArtifact(attribute, artifact!.flawless))
    ui.lbl_price.setVar('value', GData.myTreasureDataPool.salePrice(this.find.cfg!)).flushVars()
    ui.img_price.url = smallPicture(GData.myBagInfoPool.getItemStaticInfo(price[0]!))
  }

  private showWays() {
    const pool = GData.myTreasureDataPool
    const type = this.find.cfg!.treasure_type
    const isAsked = pool.isCommitted()
    const hasRoom = !isAsked && pool.hasRoom(type)
    // No order asks for the find any more, so the button now sells it. Taps are ignored for a moment, as the player may
    // not have noticed.
    if (this.layer && this.baseui.c1.page && !isAsked) GView.surprise(this.baseui)
    this.baseui.c1.page = isAsked ? 1 : 0
    this.baseui.c2.page = !housedTypes.includes(type)
      ? KeepPage.NONE
      : hasRoom
        ? KeepPage.HAS_ROOM
        : KeepPage.OFFERED
  }

  private handIn() {
    const handIn = () => {
      TreasureProxy.reqTreasureOrderCommit()
      GEvent.dispatch('EVENT_TREASURE_REAUTOFIND')
    }
    this.part(notices.handInFineTreasureQuestion, handIn, ComfirmType.TREASUREHANDIN)
  }

  private sell() {
    const { artifact_id } = this.find.msg!.artifact!
    const sell = () => TreasureProxy.reqTreasureArtifactSell(artifact_id)
    this.part(notices.sellFineTreasureQuestion, sell, ComfirmType.TREASURESELL)
  }

  /** Sells the find or hands it in, then closes the panel. Asks first if it is a fine one. */
  private part(question: NoticeId, act: () => void, type: ComfirmType) {
    const { cfg } = this.find
    const go = () => {
      act()
      this.removeSelf()
    }
    if (cfg!.quality <= lastPlain) go()
    else GFun.ask(noticeText(question, { value: cfg!.name }), go, questionAbout(cfg!, type))
  }
}
