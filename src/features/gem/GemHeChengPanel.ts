/*
 * Composes gems in two ways. Taps in the bag fill three slots, which are kept in the gem pool, and
 * `compose` sends them after an animation; `composeAll` asks the player first and sends just a
 * level. Both remember the gems' levels, block the panel and wait for 'EVENT_HECHENG_RESULT',
 * after which `showResult` plays the outcome, calls `end` and reports losses and new gems. If no
 * answer comes, `endIfLost` frees the panel instead.
 */
import type { RespGemCompose } from '#gen/proto'
import { GemHeChengPanelUI } from '#gen/ui/Gem'
import { noticeText } from '../../common/notice'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { Handler } from '../../core/Handler'
import { PanelBase } from '../../core/PanelBase'
import { fillTemplate } from '../../engine/ui/template'
import { configGroups, gemGrades, notices } from '../../tables'
import type { GemComp } from './GemComp'
import { GemProxy } from './GemProxy'
import { GemBagType, GemLevelType } from './MyGemDataPool'

const places = [0, 1, 2]
/**
 * Levels start at 1 but the array at 0. Level 0 gives an empty text.
 */
const gradeOf = (level: number) => gemGrades[level - 1] ?? ''
/**
 * The setting holds hundredths of a percent: 2500 becomes '25%'. A level without an entry gives
 * '0%'.
 */
const chanceFor = (level: number) =>
  `${(configGroups('gemChances').find(([of]) => of === level)?.[1] ?? 0) / 100}%`

/** Composes three gems into one. */
export class GemHeChengPanel extends PanelBase<GemHeChengPanelUI> {
  static view = GemHeChengPanelUI
  /**
   * The running animation, kept so that `end` can release it.
   */
  private effect?: AnimationNode
  /**
   * Levels of the gems, stored before the request: when the answer arrives, the pool has already removed the lost gems.
   */
  private levels = new Map<number, number>()

  private get slots() {
    return [this.baseui.nd_1, this.baseui.nd_2, this.baseui.nd_3]
  }

  override addListeners() {
    const { btn_close, btn_hecheng, btn_yjhecheng, nd_bag } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onSureTap(btn_hecheng, this.compose)
    this.onTap(btn_yjhecheng, this.composeAll)
    this.onChange(nd_bag.combox_level, this.showAllButton)
    // Tapping a slot takes its gem out again.
    for (const [place, slot] of this.slots.entries()) this.onTap(slot, () => this.put(place, 0))
    this.onEvent('EVENT_BAG_ITEM_CLICK', this.choose)
    this.onEvent('EVENT_HECHENG_RESULT', this.showResult)
  }

  override beforeAdd() {
    this.baseui.nd_bag.setInfo(GemBagType.HECHENG)
    this.showAllButton()
    // The slots live in the pool and may outlast the panel, so they are emptied on opening too.
    // This also draws the panel for the first time.
    this.end()
  }

  /** Cancels a composition whose request hasn't been sent yet. */
  override beforeRemove() {
    this.end()
  }

  // --- choosing

  private choose(_: string, { gem: { id } }: GemComp) {
    const pool = GData.myGemDataPool
    const level = pool.getHeChengLevel()
    if (pool.isInAllFangAn(id)) return void GFun.showMessageNotice(notices.gemIsSet)
    // While no gem is chosen the level is 0, so the first gem may have any level and decides it
    // for the other two.
    if (level && level !== pool.getGemLevel(id)) return void GFun.showMessageNotice(notices.gemsOfOneLevel)
    if (pool.isInHeCheng(id)) return void GFun.showMessageNotice(notices.gemChosenAlready)
    // Takes the first empty slot, which may be the middle one if the player has emptied it. With
    // three gems chosen, the tap has no effect.
    const empty = places.find(place => !pool.getHeCheng(place))
    if (empty !== undefined) this.put(empty, id)
  }

  private put(place: number, gem: number) {
    GData.myGemDataPool.setHeCheng(place, gem)
    this.redraw()
  }

  private redraw() {
    const pool = GData.myGemDataPool
    for (const [place, slot] of this.slots.entries()) slot.setInfo(pool.getHeCheng(place))
    this.baseui.lbl_rate.text = chanceFor(pool.getHeChengLevel())
    // The tiles show which gems are in a slot, so they must follow each change.
    this.baseui.nd_bag.refresh()
  }

  private showAllButton() {
    // Index 0, all levels, keeps the button visible too.
    this.baseui.btn_yjhecheng.visible = this.baseui.nd_bag.level <= GemLevelType.GAOJI
  }

  // --- composing

  /** Blocks everything except the close button until the result has been shown. */
  private rest() {
    // Also serves as the sign that a composition is running, which `endIfLost` checks.
    this.baseui.nd_all.touchable = false
  }

  /** Ends the composition, and empties its three slots. */
  private end() {
    this.effect?.release()
    this.effect = undefined
    this.baseui.nd_all.touchable = true
    for (const place of places) GData.myGemDataPool.setHeCheng(place, 0)
    this.redraw()
  }

  /** A request that was refused or lost has no result to show. The player may have chosen other gems meanwhile. */
  private async endIfLost(wish: Promise<unknown>) {
    // If the panel is touchable again, the composition has already ended, and another `end` would
    // empty slots that the player has filled since.
    if (!(await wish) && !this.baseui.nd_all.touchable) this.end()
  }

  private play(name: string, onEnd: () => void) {
    this.effect = GAnim.playSpineAnimOnce(name, this.baseui.nd_effect, 0, 0, Handler.create(this, onEnd))
    this.effect.setScale(0.8)
  }

  private compose() {
    const pool = GData.myGemDataPool
    const ids = places.map(place => pool.getHeCheng(place))
    // An empty slot holds 0.
    if (ids.includes(0)) return void GFun.showMessageNotice(notices.threeGemsFirst)
    const level = pool.getHeChengLevel()
    this.rememberLevels()
    this.rest()
    // Level and ids were read before the animation, so the request holds the gems that were in the
    // slots at the tap.
    this.play('juji', () => this.endIfLost(GemProxy.reqGemCompose(level, ids)))
  }

  private showResult(_: string, { result, id, dels }: RespGemCompose) {
    const pool = GData.myGemDataPool
    // Skips ids that the pool doesn't know.
    const gems = id.flatMap(id => pool.getGem(id) ?? [])
    const lost = this.lostBy(dels, id)
    this.rest()
    this.play(result ? 'hechengchenggong' : 'hechengshibai', () => {
      // Ends first, so that the slots are empty and the panel can be used again once the messages
      // close.
      this.end()
      // The text is empty if nothing was lost, and then no message appears.
      if (lost) GFun.showMessage(noticeText(notices.composeFailed, { value: lost }))
      if (gems.length) GView.showUI('GemRewardPanel', { param: gems })
    })
  }

  /** Each new gem has used up three gems of the level below. All other used gems are lost. */
  private lostBy(used: readonly number[], won: readonly number[]) {
    const pool = GData.myGemDataPool
    return gemGrades
      .flatMap((grade, index) => {
        const gone = used.filter(id => this.levels.get(id) === index + 1).length
        // Nine used gems of level 1 and two new ones of level 2 give 9 - 3 * 2 = 3 lost gems of
        // level 1. If nothing was lost, the grade is left out of the text.
        const lost = gone - 3 * won.filter(id => pool.getGemLevel(id) === index + 2).length
        return lost > 0 ? fillTemplate('{lost}颗{grade}宝石', { lost, grade }) : []
      })
      .join('、')
  }

  private rememberLevels() {
    const pool = GData.myGemDataPool
    this.levels = new Map(pool.getGemList(GemBagType.HECHENG).map(({ id }) => [id, pool.getGemLevel(id)]))
  }

  private composeAll() {
    const pool = GData.myGemDataPool
    const { level } = this.baseui.nd_bag
    // Covers all pages of the bag, not just the visible one, but leaves out gems that are set in a
    // scheme.
    const free = this.baseui.nd_bag.getShowList().filter(({ id }) => !pool.isInAllFangAn(id))
    const levels = [GemLevelType.CHUJI, GemLevelType.ZHONGJI, GemLevelType.GAOJI]
    // Three gems of the same level are needed. With 4, 2 and 3 free gems of the three levels, the
    // first and the third are ready. This `level` hides the outer one, which is the choice in the
    // box.
    const ready = levels.filter(level => free.filter(({ id }) => pool.getGemLevel(id) === level).length >= 3)
    if (!ready.length) return void GFun.showMessageNotice(notices.threeGemsNeeded)
    const value = ready
      .map(level =>
        fillTemplate('{grade}（成功率{chance}）', { grade: gradeOf(level), chance: chanceFor(level) }),
      )
      .join('、')
    GFun.ask(noticeText(notices.composeAllQuestion, { value }), () => {
      this.rememberLevels()
      this.rest()
      // Sends the level that the box showed at the tap, 0 for all levels, and not the list in
      // `ready`.
      void this.endIfLost(GemProxy.reqGemComposeAuto(level))
    })
  }
}
