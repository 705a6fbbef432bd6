/*
 * Runs the screen of a trial floor: it draws the places held in the data pool and sends the
 * player's fights, charms and wish to leave through the proxy. The floor is redrawn from the pool
 * when events arrive. After a won fight against a minion with skipping on, `showOutcome` plays
 * lightning and sets a flag that makes the next floor refresh wait, so the minion is struck before
 * he disappears. A charm plays the lightning first and sends its request afterwards.
 */
import { FYYWMainPanelUI } from '#gen/ui/FYYW'
import { CommonFunction } from '../../common/CommonFunction'
import { setSkipsTrialFights, skipsTrialFights } from '../../common/fights'
import { noticeText } from '../../common/notice'
import { gainText, showReward } from '../../common/rewards/rewards'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import type { Component } from '../../engine/ui'
import { fillTemplate } from '../../engine/ui/template'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configItem, configNumber, FYYWEvent, notices, sealFloorsADay } from '../../tables'
import { FYYWProxy } from './FYYWProxy'

/** Row of Description. */
const rules = 10010
/** Code of a reward whose window closes by itself after some seconds. */
const passing = 84

/** Milliseconds between the lightning and the disappearance of the minion. */
const strikeMs = 300
/**
 * Milliseconds between the lightning of a charm and the request that kills the minion.
 */
const charmMs = 200
/** Milliseconds until the result of a lost fight has opened. The fight buttons are blocked meanwhile. */
const resultMs = 1000

/** Pages of `c1`. */
const Phase = { minions: 0, king: 1, over: 2 } as const

/** A floor of the trial: the demon king, surrounded by his minions or by the events that they have left. */
export class FYYWMainPanel extends PanelBase<FYYWMainPanelUI> {
  static view = FYYWMainPanelUI
  /**
   * The effect looping at each component. The name tells whether a redraw changes anything, and
   * the node is what gets recycled.
   */
  private readonly loops = new Map<Component, { name: string; node: AnimationNode }>()
  /** Place of the minion that the player is fighting; 0 for none or for the king. */
  private fought = 0
  /**
   * Set when lightning follows a won fight; the next floor refresh then waits `strikeMs` and
   * clears it.
   */
  private isStruck = false
  /**
   * Level at the last drawing of the floor; 0 until the first one after opening.
   */
  private level = 0

  override initView() {
    GRedPoint.show(RedPoint.MODULE_FYYW_LEVELREWARD, this.baseui.btn_level.img_red)
    GRedPoint.show(RedPoint.MODULE_FYYW_TARGET, this.baseui.btn_target.img_red)
  }

  override addListeners() {
    const ui = this.baseui
    this.onTap(ui.btn_close, this.removeSelf)
    this.onTap(ui.btn_next, this.goOn)
    this.onTap(ui.nd_next, this.goOn)
    this.onTap(ui.btn_chengmie, () => GView.showUI('FYYWThunderPanel'))
    this.onTap(ui.btn_store, () => GView.showUI('FYYWStorePanel'))
    this.onTap(ui.btn_attr, () => GView.showUI('FYYWAttrPanel'))
    this.onTap(ui.btn_rank, () => GView.showUI('FYYWRankPanel'))
    this.onTap(ui.btn_level, () => GView.showUI('FYYWLevelRewardPanel'))
    this.onTap(ui.btn_target, () => GView.showUI('FYYWTargetRewardsPanel'))
    this.onTap(ui.btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: rules }))
    this.onTap(ui.nd_boss.btn_fight, () => this.fight(0))
    // Place 0 is the king, so the minion at index 0 fights as place 1.
    for (const [index, minion] of this.minions.entries())
      this.onTap(minion.btn_fight, () => this.fight(index + 1))
    this.onChange(ui.checkbox_skip, this.onSkip)

    this.onEvent('EVENT_SEALINFO_REFRESH', this.showInfo)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showInfo)
    this.onEvent('EVENT_SEALMONSTERINFO_REFRESH', this.onFloor)
    this.onEvent('EVENT_SEALFIGHT_RESULT', this.showOutcome)
    // `FYYWThunderPanel` sends this after closing itself, with the place of the chosen minion.
    this.onEvent('EVENT_SEALTHUNDER_TAP', (_, slot) => this.useCharm(slot))
    this.onEvent('EVENT_TASK_UPDATE', () => GRedPoint.check(RedPoint.MODULE_FYYW))
  }

  /**
   * Drops what an earlier opening may have left, since a stale flag would delay the first refresh.
   */
  override beforeAdd() {
    this.fought = this.level = 0
    this.isStruck = false
    this.baseui.checkbox_skip.selected = skipsTrialFights()
    this.showInfo()
    this.showFloor()
    this.everySecond(this.showTime)
    GRedPoint.check(RedPoint.MODULE_FYYW)
  }

  private get minions() {
    const { nd_monster1, nd_monster2, nd_monster3, nd_monster4 } = this.baseui
    return [nd_monster1, nd_monster2, nd_monster3, nd_monster4]
  }

  // --- display

  private showInfo() {
    const { itemid } = configItem('sealCharm')
    this.baseui.btn_chengmie.title = fillTemplate('雷霆符×{count}', {
      count: GData.myUserInfoPool.getRes(itemid).count,
    })
    this.baseui.lbl_level.setVar('value', GData.myFYYWDataPool.sealInfo.level).flushVars()
  }

  private showTime() {
    const left = Math.max(0, GServer.getCountDown(GData.myFYYWDataPool.sealInfo.end_at))
    this.baseui.lbl_time.setVar('value', TimeTool.formatTime3(left)).flushVars()
  }

  private onFloor() {
    // `showOutcome` sets the flag, so it has to run before the refresh that it delays. `showFloor`
    // reads the pool only when the timer fires, so it draws the newest state.
    if (this.isStruck) GTime.once(strikeMs, this, this.showFloor)
    else this.showFloor()
    this.isStruck = false
  }

  private showFloor() {
    const { c1, nd_boss, nd_anim, lbl_sealnum, element, t0 } = this.baseui
    const pool = GData.myFYYWDataPool
    const { king, minions, liveMonsterNum } = pool
    // The pool starts without places, and until they arrive the floor stays undrawn.
    if (!king) return
    for (const place of minions) {
      this.minions[place.slot - 1]!.setInfo(place)
      const isNear = place.slot === 1 || place.slot === 4
      // Places 1 and 4 get `liantiaoduan`, 2 and 3 `liantiaochang`; a defeated minion gets the
      // empty name, which ends his loop.
      this.loop(this.chainOf(place.slot), place.isAlive ? `liantiao${isNear ? 'duan' : 'chang'}` : '')
    }
    // Living minions decide first: with 3 of 4 alive the page is 0, the effect is
    // `fenyingchuansongmen3` and the count below is 4 - 3 = 1. With none alive, the king's state
    // chooses page 1 or 2, which also picks the entry in `gates`.
    c1.page = liveMonsterNum ? Phase.minions : king.isAlive ? Phase.king : Phase.over
    nd_boss.setInfo(king, liveMonsterNum > 0)
    const gates = [`fenyingchuansongmen${liveMonsterNum}`, 'fengyinjiechu', 'xuanwotexiao']
    this.loop(nd_anim, gates[c1.page]!)
    lbl_sealnum.setVar('value', minions.length - liveMonsterNum).flushVars()
    element.classList.toggle('last', !pool.hasNextLevel)

    const { level } = pool.sealInfo
    // Plays only when the level changes while the screen is open, not at the first drawing.
    if (this.level && level !== this.level) t0.play()
    this.level = level
  }

  private chainOf(slot: number) {
    const { nd_anim1, nd_anim2, nd_anim3, nd_anim4 } = this.baseui
    return [nd_anim1, nd_anim2, nd_anim3, nd_anim4][slot - 1]!
  }

  /** Loops an effect at a place until another one replaces it. */
  private loop(place: Component, name: string) {
    const before = this.loops.get(place)
    // The same name keeps the running effect, so redraws don't restart it. No entry counts as the
    // empty name, so clearing an already clear place does nothing.
    if ((before?.name ?? '') === name) return
    this.loops.delete(place)
    if (before) GAnim.recoverSpine(before.node)
    if (name) this.loops.set(place, { name, node: GAnim.playSpineAnimLoop(name, place) })
  }

  // --- fights

  private fight(slot: number) {
    if (FYYWProxy.reqSealFight(slot)) this.fought = slot
  }

  /** Only a defeat opens a result window. */
  private showOutcome() {
    // Taken and cleared before the early return, so the place of this fight can't cause lightning
    // after a later one.
    const { fought } = this
    this.fought = 0
    const { result } = GData.myUserInfoPool.fightInfo!
    // A missing result counts as a defeat.
    if (result?.win !== 1) {
      this.lockFights()
      GModule.openPanel('MaoXian', 'MaoXianResultPanel')
      return
    }
    // The king is place 0, so a win over him brings no lightning.
    if (fought && this.baseui.checkbox_skip.selected) {
      this.strike(fought)
      this.isStruck = true
    }
    const won = GData.myFYYWDataPool.sealAttrInfo
    if (won) {
      const { short_name } = GData.aaa.sBasicAttributeDataPool.getLine(won.id)!
      this.say(`${noticeText(notices.sealStrengthWon)}${short_name}+${CommonFunction.fromatAttrValue(won)}`)
    }
    for (const item of result.items) GFun.showMessage(gainText(item))
  }

  private say(text: string) {
    const point = { x: GStage.halfScreenWidth, y: GStage.halfScreenHeight + 200 }
    GFun.showPointMessage(text, 0, point, 1)
  }

  private lockFights() {
    const buttons = [this.baseui.nd_boss, ...this.minions].map(({ btn_fight }) => btn_fight)
    for (const button of buttons) button.touchable = false
    // The timer has no owner, so it isn't tied to this panel; `beforeAdd` wouldn't make the
    // buttons touchable again.
    GTime.once(resultMs, null, () => {
      for (const button of buttons) button.touchable = true
    })
  }

  private strike(slot: number) {
    const { nd_animdead1, nd_animdead2, nd_animdead3, nd_animdead4 } = this.baseui
    GAnim.playSpineAnimOnce('leiji', [nd_animdead1, nd_animdead2, nd_animdead3, nd_animdead4][slot - 1]!)
  }

  /** Sends the request even if the screen closes meanwhile. */
  private useCharm(slot: number) {
    this.strike(slot)
    GTime.once(charmMs, null, () => FYYWProxy.reqSealKill(slot))
  }

  private onSkip() {
    const { checkbox_skip } = this.baseui
    const needed = configNumber('sealSkipLevel')
    // If 10 is needed, a best level of 9 is refused and unticks the box, while 10 passes. The
    // setting is stored either way, so a refusal saves false.
    if (checkbox_skip.selected && GData.myFYYWDataPool.sealInfo.level_best < needed) {
      GFun.showMessage(noticeText(notices.skipsFromFloor, { value: needed }))
      checkbox_skip.selected = false
    }
    setSkipsTrialFights(checkbox_skip.selected)
  }

  // --- next floor

  private goOn() {
    const { sealInfo, sealNowMonsterList } = GData.myFYYWDataPool
    // Empty places and traders need no question, as unsold goods stay in the store. Any other
    // event, a living fighter included, makes the player confirm first.
    const gone = [FYYWEvent.SlotEventEmpty, FYYWEvent.SlotEventStore]
    if (sealInfo.today_level >= sealFloorsADay) GFun.showMessageNotice(notices.floorsOfToday)
    else if (sealNowMonsterList.every(({ event }) => gone.includes(event))) void this.leaveFloor()
    else
      GFun.ask(
        noticeText(notices.leaveEventsQuestion),
        () => void this.leaveFloor(),
        ComfirmType.FYYWNEXTLEVEL,
      )
  }

  /** Places have the same numbers on each floor, so taps on them are blocked until the next floor shows. */
  private async leaveFloor() {
    const wish = FYYWProxy.reqSealNextLevel()
    void GView.restUntil(wish, this.baseui.nd_boss, this.baseui.btn_chengmie, ...this.minions)
    const reward = await wish
    if (reward) showReward({ op: passing, items: reward.items_total, sp: [] })
  }
}
