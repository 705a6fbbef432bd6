/*
 * Draws the layers of the dig and takes a dig from the tap to the reward. A tap is checked against
 * the layer and the price, then the request is sent. The hub stores the answer in the pool and
 * raises an event, which starts the running light; when the light stops, the layers are drawn
 * again without the found item. One flag for the pending answer and one for the light together
 * decide whether nd_touch takes touches.
 */
import { ActDigCompUI } from '#gen/ui/ActDig'
import { LotteryEffect } from '../../../common/effects/LotteryEffect'
import { smallPicture } from '../../../common/icons/pictures'
import { itemsText } from '../../../common/itemInfo'
import { noticeText } from '../../../common/notice'
import { celebrations } from '../../../common/rewards/celebrations'
import { GAnim } from '../../../core/GAnim'
import { GData } from '../../../core/GData'
import { ComfirmType, GFun } from '../../../core/GFun'
import { GModule } from '../../../core/GModule'
import type { PanelBase } from '../../../core/PanelBase'
import { StringTool } from '../../../core/StringTool'
import { configItem, notices, type Row } from '../../../tables'
import type { EventTab } from '../template/EventPanel'
import { Missing } from '../template/EventProfile'
import { type ActDigDetialComp, Layer } from './ActDigDetialComp'
import { ActDigProxy } from './ActDigProxy'

const laps = 5

/** The layers of earth. A dig costs courage, and a light runs across the layer to the item that was found. */
export class ActDigComp extends ActDigCompUI implements EventTab {
  private isShown = false
  /** An answer is pending. */
  private isWaiting = false
  private isTurning = false
  /**
   * The layer at the last scroll. A dig compares it with the pool's layer to see whether the list
   * has to move.
   */
  private shownLevel = 0

  addListeners(window: PanelBase) {
    window.onEvent('EVENT_ROLE_RES_UPDATE', () => this.showCourage())
    window.onEvent('EVENT_ACTDIG_LEVEL', () => this.showLayers())
    window.onEvent('EVENT_ACTDIG_DIG_UPDATE', () => this.turn())
    window.onEvent('EVENT_ACTDIG_LOCAL_FIGHTEFFECT', () => this.warn())
    window.everySecond(() => this.showCourage())
  }

  setInfo() {
    this.isShown = true
    this.img_cost.url = smallPicture(GData.myBagInfoPool.getItemInfoById(configItem('dig').itemid))
    this.showCourage(true)
    this.showLayers()
  }

  leave() {
    this.isShown = false
  }

  private get pool() {
    return GData.myActDigDataPool
  }

  private refresh() {
    const { curLevel, openRewardSlot, rewardSlot } = this.pool
    // Until the light stops, the item that was found is shown as if it were still there.
    const left = this.isTurning ? [...openRewardSlot, rewardSlot] : openRewardSlot
    this.ls_gift.show(this.pool.getDigShowList(), (card, row) => {
      const layer = layerOf(row.id, curLevel)
      // Only the current layer needs the indexes of what is left; a card for a layer not yet
      // reached shows its items as present anyway.
      card.setInfo(row, layer, layer === Layer.CURRENT ? left : [])
      card.onDig = () => this.tryLayer(row)
    })
    this.showButtons()
    this.showCourage()
  }

  /**
   * Updates the buttons and nd_touch alone, so that a dig can lock and unlock them without filling
   * the list again.
   */
  private showButtons() {
    const isEmpty = !this.pool.openRewardSlot.length
    for (const card of this.ls_gift.rows)
      card.showButton(isEmpty && card.c1.page === Layer.CURRENT, this.isWaiting)
    this.nd_touch.touchable = this.isWaiting || this.isTurning
  }

  /** Courage won from a boss is added once the player has seen the fight. */
  private showCourage(isFirst = false) {
    // While celebrations run, the old amount stays; the call every second catches up afterwards.
    // The first call skips this, so that an opened tab has a number at once.
    if (!isFirst && !celebrations.isOver) return
    const { count } = GData.myUserInfoPool.getRes(configItem('dig').itemid)
    this.lbl_cost.text = StringTool.formatNumberThousand(count)
  }

  private showLayers() {
    this.refresh()
    this.scrollList()
  }

  /** Scrolls to the current layer, with the next one below it. */
  private scrollList() {
    this.shownLevel = this.pool.curLevel
    this.ls_gift.scrollTo(0)
    // Up to layer 2 the top of the list is enough. At layer 5 the list holds layers 2 to 7 with
    // the current one fourth, so it scrolls to the end.
    if (this.shownLevel > 2) this.ls_gift.scrollToEnd(true)
  }

  // --- a dig

  private tryLayer({ id, cost }: Row<'Caving'>) {
    const { curLevel, leftItems } = this.pool
    const dig = () => void this.dig(id)
    // The order of the checks matters. An emptied layer is reported before the price is looked at,
    // and a player short of courage learns that before he is asked to give up items. The question
    // comes only when a deeper layer is chosen while items are left; digging on in the same layer,
    // or leaving an empty one, starts at once.
    if (id === curLevel && !leftItems.length) GFun.showMessageNotice(notices.layerEmpty)
    else if (!GData.myBagInfoPool.checkItemEnough({ ...configItem('dig'), count: cost }))
      GModule.openPanel('ActDig', 'ActDigTipsPanel', { param: Missing.COURAGE })
    else if (id > curLevel && leftItems.length)
      GFun.ask(
        noticeText(notices.leaveLayerQuestion, { value: itemsText(leftItems) }),
        dig,
        ComfirmType.DIGNEXTLAYER,
      )
    else dig()
  }

  /**
   * Only covers the wait for the answer. The light is started by the dig event, and its own flag
   * keeps nd_touch active after this one is cleared.
   */
  private async dig(id: number) {
    this.isWaiting = true
    this.showButtons()
    await ActDigProxy.reqDigDig(id)
    this.isWaiting = false
    this.showButtons()
  }

  /**
   * Runs the light to the item that was found. On another tab, and for the last item of a layer, the reward shows at
   * once.
   */
  private turn() {
    // The pool already has the result, so the next setInfo draws it.
    if (!this.isShown) return
    const { curLevel, openRewardSlot, rewardSlot } = this.pool
    // The open slots no longer include the found item, so an empty list means that it was the last
    // one.
    if (!openRewardSlot.length) return this.refresh()
    const places = this.current?.ls_item.count ?? 6
    LotteryEffect.init(places, laps, this, this.light)
    LotteryEffect.start([rewardSlot])
    // Must be set before the refresh, which then adds the found item: with slots 0 and 4 open and
    // 2 found, the card gets 0, 4 and 2.
    this.isTurning = true
    this.refresh()
    // A dig in the next layer makes that one current; within a layer the scroll position is left
    // alone.
    if (curLevel !== this.shownLevel) this.scrollList()
  }

  private get current(): ActDigDetialComp | undefined {
    return this.ls_gift.rows.find(card => card.c1.page === Layer.CURRENT)
  }

  /**
   * Called by the effect: an array names the places to light up now, any other value ends the run.
   */
  private light(lit?: number[] | -1) {
    if (Array.isArray(lit)) return this.current?.light(lit)
    this.isTurning = false
    this.refresh()
  }

  private warn() {
    GAnim.playSpineAnimOnce('qiangdilaixi', this.nd_ani)
  }
}

/**
 * With 5 as the current layer, 4 is passed, 6 is next and 7 is far. A current layer of 0 means
 * that the server hasn't sent one yet, so all layers count as far.
 */
function layerOf(id: number, current: number): Layer {
  if (!current || id > current + 1) return Layer.FAR
  if (id < current) return Layer.PASSED
  return id === current ? Layer.CURRENT : Layer.NEXT
}
