/*
 * Shows the next floor and starts fights on it. Server events don't redraw the panel directly:
 * they queue a celebration that calls `refresh`, so that a fight's result, the rising tower and
 * the offer of trophies follow one another. `refresh` reads everything from the pool and passes
 * the floor number to `showFloor`, which compares it with the visible one to decide whether to
 * animate. Each queued step must call `onEnd`, or the steps behind it would wait.
 */
import { WujinMainPanelUI } from '#gen/ui/Wujin'
import { PvpUnitSkinAdapter } from '../../common/looks/PvpUnitSkinAdapter'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { SkinDir } from '../../core/SkinAdapter'
import { notices, towerAttemptsMost } from '../../tables'
import { WujinProxy } from './WujinProxy'

/** Milliseconds until the next floor is visible. */
const risingMs = 400

/** Pages of `c1`, each with different buttons. */
const Buttons = { quick: 0, start: 1, again: 2 } as const

/** Dialogs that close together with the tower. */
const dialogs = ['WujinBuyPanel', 'WujinEndPanel', 'WujinEnemyInfoPanel'] as const

/** The climb: the next floor with its enemy, and the hero with his trophies. */
export class WujinMainPanel extends PanelBase<WujinMainPanelUI> {
  static view = WujinMainPanelUI
  private readonly hero = new PvpUnitSkinAdapter()
  private readonly enemy = new PvpUnitSkinAdapter()
  /** Number of the visible floor. */
  private floor = -1

  override initView() {
    this.baseui.nd_hero.addChild(this.hero.rootNode)
    this.baseui.nd_enemy.addChild(this.enemy.rootNode)
  }

  override addListeners() {
    const { btn_start, btn_retery, btn_quick, btn_add, btn_over, btn_detail, btn_close } = this.baseui
    this.onTap(btn_start, this.start)
    this.onTap(btn_retery, this.start)
    this.onTap(btn_quick, () => this.fight(1))
    this.onTap(btn_add, this.buyAttempt)
    this.onTap(btn_over, () => GView.showUI('WujinEndPanel'))
    this.onTap(btn_detail, () => GView.showUI('WujinEnemyInfoPanel'))
    this.onTap(btn_close, this.removeSelf)
    this.onEvent('EVENT_WUJIN_INFO', this.showLater)
    this.onEvent('EVENT_WUJIN_RECEIVE', this.showLater)
    this.onEvent('EVENT_WUJIN_UNSELECT', () => celebrations.add(this.offer, 'trophies'))
    // A choice or a reset changes what the next fight would be, so the fight buttons rest until
    // the answer is there.
    this.onEvent('EVENT_WUJIN_CHANGING', (_, wish) => GView.restUntil(wish, btn_start, btn_retery, btn_quick))
    this.onEvent('EVENT_WUJIN_RESET', this.removeSelf)
  }

  override beforeAdd() {
    // Forgets the floor of the last visit, so that `showFloor` draws afresh and doesn't play the
    // rise on opening.
    this.floor = -1
    this.hero.setPlayerSkin(GData.myUserInfoPool.getSelfSkin(), true)
    this.refresh()
    // Loads the module that shows the results of fights. Otherwise the first skipped floor would offer its trophies
    // before its result.
    GModule.call('MaoXian')
  }

  /**
   * Queues the next floor as a celebration. The player sees the result of the last floor first, and then the offer of
   * trophies.
   */
  private showLater() {
    celebrations.add(onEnd => {
      const before = this.floor
      // The panel may have been closed while this waited. Then the floor stays the same and the
      // queue goes on at once.
      if (this.layer) this.refresh()
      // `refresh` changes `floor` only if another floor is due. In that case the queue waits 400
      // ms, so the offer doesn't cover the rise.
      if (this.floor === before) onEnd()
      else GTime.once(risingMs, null, onEnd)
    }, 'tower')
  }

  private readonly offer = (onEnd: () => void) => {
    // Checked when its turn comes, not when it is queued: the offer may have been answered in the
    // meantime.
    if (this.layer && GData.myWujinDataPool.trophyChoiceList.length)
      GView.showUI('WujinBootyPanel', { isUnasked: true })
    // The queue doesn't wait for the player's choice.
    onEnd()
  }

  private refresh() {
    const pool = GData.myWujinDataPool
    const { id, open, retry_num, failed } = pool.endlessData
    // Leaves before anything is drawn, so `floor` is unchanged and a waiting celebration ends at
    // once.
    if (open !== 1) return this.close()
    const { lbl_number, lbl_next, nd_items, nd_reward, c1, c2, element } = this.baseui
    const milestone = pool.getMilestone()
    lbl_number.setVar('retery', retry_num).flushVars()
    nd_items.setInfo()
    nd_reward.setInfo(1)
    // Floors still to climb: with 3 floors won and the milestone on floor 10, this shows 7.
    if (milestone) lbl_next.setVar('value', milestone.id - id).flushVars()
    element.classList.toggle('passed', !milestone)
    // Without a next fight the hero has reached the top.
    element.classList.toggle('roof', !pool.getFightInfo())

    const isOffered = pool.trophyChoiceList.length > 0
    const canSkip = pool.unlockSkip()
    // The order matters. A pending offer comes first, even after a defeat, because `start` then
    // opens the offer instead of a fight. A defeat comes before skipping, so a lost floor shows
    // the page for another try.
    c1.page = isOffered ? Buttons.start : failed ? Buttons.again : canSkip ? Buttons.quick : Buttons.start
    c2.page = isOffered ? 1 : 0
    element.classList.toggle('skips', canSkip && !isOffered)
    // `id` is the last floor won, so the visible one is the next.
    this.showFloor(id + 1)
  }

  /** Shows a floor. If it is the next one, the tower sinks below the rising hero. */
  private showFloor(floor: number) {
    const { lbl_level, lbl_above, lbl_enemy, t0, element } = this.baseui
    // Must be worked out before `floor` is overwritten. From 4 to 5 the tower rises; from 4 to 7,
    // or from -1 on opening, the new floor just appears.
    const isRising = floor === this.floor + 1 && this.floor > 0
    if (floor === this.floor) return
    this.floor = floor
    // The pool picks the enemy by its own data and not by the argument, so `floor` has to be the
    // pool's next floor.
    const enemy = GData.myWujinDataPool.getEnemy()
    lbl_level.setVar('value', floor).flushVars()
    lbl_above.setVar('value', floor + 1).flushVars()
    const isThere = (floor: number) => !!GData.aaa.sEndlessTowerDataPool.getLine(floor)
    element.classList.toggle('last', !isThere(floor + 1))
    // In a tower of 10 floors, 9 is the last but one and 10 the last.
    element.classList.toggle('last-but-one', isThere(floor + 1) && !isThere(floor + 2))
    lbl_enemy.text = enemy?.name ?? ''
    // Above the top there is no enemy, and the figure from the floor below must not stay.
    this.enemy.rootNode.visible = !!enemy
    if (enemy) {
      this.enemy.setMonsterSkin(enemy.id)
      this.enemy.setOrientation(SkinDir.LEFT, true)
    }
    if (isRising) t0.play()
  }

  private close() {
    GFun.showMessageNotice(notices.towerClosed)
    for (const name of dialogs) GView.removeUI(name)
    this.removeSelf()
  }

  private start() {
    const { trophyChoiceList, endlessData } = GData.myWujinDataPool
    // An offer has to be answered before the next fight, so the button brings it back if the
    // player closed it.
    if (trophyChoiceList.length) GView.showUI('WujinBootyPanel')
    else if (endlessData.retry_num <= 0) GFun.showMessageNotice(notices.noRetries)
    else this.fight(0)
  }

  private fight(quick: 0 | 1) {
    const floor = GData.myWujinDataPool.getFightInfo()
    // The server wants the `order` of the floor. At the top there is no floor and nothing is sent.
    if (floor) WujinProxy.reqEndlessFight(floor.order, quick)
  }

  private buyAttempt() {
    const pool = GData.myWujinDataPool
    // The limit on attempts in hand is checked before the price. A missing price means that no
    // more can be bought this week.
    if (pool.endlessData.retry_num >= towerAttemptsMost) GFun.showMessageNotice(notices.enoughRetries)
    else if (!pool.getReteryCost()) GFun.showMessageNotice(notices.boughtUpThisWeek)
    else GView.showUI('WujinBuyPanel', { param: 1 })
  }
}
