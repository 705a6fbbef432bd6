import type { Quest } from '#gen/proto'
import { GuideForcePanelUI } from '#gen/ui/Guide'
import { GuideBinder } from '#gen/ui/GuideBinder'
import { GData } from '../../core/GData'
import { type EventData, type EventName, GEvent } from '../../core/GEvent'
import { GLog } from '../../core/GLog'
import { GStage } from '../../core/GStage'
import { GTime } from '../../core/GTime'
import { ModuleBase } from '../../core/ModuleBase'
import { configNumber } from '../../tables'
import { Goal } from '../../tables/goals'
import { isReached, taskRow } from '../task/MyTaskDataPool'
import { GuideAttchType, GuideType } from './GuideConst'
import type { GuideForcePanel } from './GuideForcePanel'
import { canFollow } from './guidePlace'

/** The hint that points at the summon button after a while without a tap. */
const idleHint = 1
const idleMs = 10_000
/** The guide that teaches auto-summon. */
const autoSummonLesson = 70

/** The tutorial. Each step is a guide, a row of the `Guide` table. A guide whose panel is not visible waits for it. */
export class Guide extends ModuleBase {
  private overlay?: GuideForcePanel

  private readonly listeners = Object.entries({
    EVENT_GUIDE_KNOWN: this.onTask,
    EVENT_GUIDE_DONE: this.guideEnd,
    EVENT_GUIDE_REMOVE_ALL: this.removeAllGuide,
    EVENT_GUIDE_REFRESH: this.showWaiting,
    EVENT_TASK_UPDATE: this.onTask,
    EVENT_AUTOZHAOHUAN: this.onAutoSummon,
    UI_OPEN: this.onPanel,
    UI_REOPEN: this.onPanel,
    UI_CLOSE: this.showWaiting,
  }) as [EventName, () => void][]

  override init() {
    GuideBinder.bindAll()
    for (const [event, listener] of this.listeners) GEvent.on(event, this, listener)
    GStage.stage.on('tap', this.onTap, this)
    super.init()
  }

  /** The module may have loaded after the quests arrived. */
  override start() {
    this.onTask()
  }

  override dispose() {
    for (const [event, listener] of this.listeners) GEvent.off(event, this, listener)
    GStage.stage.off('tap', this.onTap, this)
    GTime.clearAll(this)
    this.removeAllGuide()
    this.overlay?.dispose()
    super.dispose()
  }

  /** Starts a guide that the player has not done yet, now or as soon as its panel shows. */
  checkGuideData(id: number): boolean {
    const pool = GData.myGuideDataPool
    if (!pool.areDoneKnown || pool.isGuideDone(id)) return false
    this.showGuide(id)
    return true
  }

  /** Like `checkGuideData`, also for guides that are done. */
  showGuide(id: number) {
    const row = GData.aaa.sGuideDataPool.getLine(id)
    if (!row) return GLog.logE(`引导异常:找不到引导配置${id}`)
    if (this.overlay?.gid === id) return
    if (!canFollow(row)) return GData.myGuideDataPool.addGuideTodo(id)
    this.removeAllGuide()
    this.overlay ??= GuideForcePanelUI.create()
    GStage.getLayer('pop').addChild(this.overlay)
    this.overlay.refresh(id)
  }

  removeGuide(type: GuideType) {
    if (GData.myGuideDataPool.showingForceGuide === (type === GuideType.GUIDE_FORCE))
      this.overlay?.removeFromParent()
  }

  removeAllGuide() {
    this.overlay?.removeFromParent()
  }

  /** Completes the current guide as if the player had followed it, also while the debug console covers it. */
  forceGuideDone() {
    const { gid, guideTodoList } = GData.myGuideDataPool
    if (guideTodoList.includes(gid)) GEvent.dispatch('EVENT_GUIDE_DONE', { gid, panelName: '' })
    else this.overlay?.onGuideDone()
  }

  // --- starting a guide

  private onPanel(_: string, panelName: string) {
    for (const { id, condition2 } of GData.myGuideDataPool.getGuideAttchList(GuideAttchType.OPEN_PANEL))
      if (condition2 === panelName) this.checkGuideData(id)
    this.showWaiting()
    this.checkWeakGuide()
  }

  /** Also resumes a lesson that a new login has interrupted. */
  private onTask() {
    const pool = GData.myGuideDataPool
    const quest = GData.myTaskDataPool.getMainTaskInfo()
    if (!quest) return
    for (const { id, condition1 } of pool.getGuideAttchList(GuideAttchType.TASK_DONE))
      if (condition1[0] === quest.id && (pool.isGuideDone(id) || !isKnown(quest)))
        this.checkGuideData(nextOf(id))
  }

  /**
   * A player who has bought auto-summon may use it before its lesson. A visible guide of the lesson is ended by the
   * same tap.
   */
  private onAutoSummon() {
    const pool = GData.myGuideDataPool
    if (pool.areDoneKnown && !pool.showingForceGuide && !pool.isGuideDone(nextOf(autoSummonLesson)))
      this.endLesson(autoSummonLesson)
  }

  /** The tap may have opened the tab or menu that a guide waits for. */
  private onTap() {
    if (GData.myGuideDataPool.guideTodoList.length) GTime.nextFrame(this, this.showWaiting, null, true)
    this.checkWeakGuide()
  }

  /** Shows the latest of the waiting guides that can be followed now. */
  private showWaiting() {
    const pool = GData.myGuideDataPool
    if (pool.showingForceGuide) return
    const next = pool.guideTodoList.findLast(id => canFollow(GData.aaa.sGuideDataPool.getLine(id)!))
    if (next) this.showGuide(next)
  }

  // --- after a guide

  private guideEnd(_: string, { gid, isSkipped }: EventData<'EVENT_GUIDE_DONE'>) {
    if (isSkipped) return this.endLesson(gid)
    const pool = GData.myGuideDataPool
    const { graph_type, key, guide_line } = GData.aaa.sGuideDataPool.getLine(gid)!
    GLog.logD(`完成引导:${gid}`)
    if (graph_type === GuideType.GUIDE_FORCE) pool.addGuideDone(gid)
    else pool.removeGuideTodo(gid)
    this.removeAllGuide()
    if (key === 1) pool.saveGuideData()
    if (guide_line > 0) pool.addGuideTodo(guide_line)
    // The tap that ended the guide also works on the control.
    GTime.nextFrame(this, this.showWaiting, null, true)
  }

  /** Marks this guide and all following ones of the lesson as done. */
  private endLesson(gid: number) {
    const pool = GData.myGuideDataPool
    for (let id = gid; id > 0; id = GData.aaa.sGuideDataPool.getLine(id)!.guide_line) pool.addGuideDone(id)
    this.removeAllGuide()
    pool.saveGuideData()
    GTime.nextFrame(this, this.showWaiting, null, true)
  }

  // --- the hint for an idle player

  /** Restarts the delay at each new panel and each tap. */
  private checkWeakGuide() {
    GTime.clear(this, this.showHint)
    if (GData.myUserInfoPool.isLogin && GData.myUserInfoPool.level <= configNumber('idleHintLevel'))
      GTime.once(idleMs, this, this.showHint)
  }

  private showHint() {
    const pool = GData.myGuideDataPool
    const row = GData.aaa.sGuideDataPool.getLine(idleHint)!
    const isBusy = pool.showingForceGuide || GData.myMoFaZhenDataPool.summons.isAuto
    if (!isBusy && !pool.isGuideDone(idleHint) && canFollow(row)) this.showGuide(idleHint)
  }
}

/** The first guide of a lesson that has not begun, or its last one. */
function nextOf(id: number): number {
  const following = GData.aaa.sGuideDataPool.getLine(id)!.guide_line
  return following > 0 && GData.myGuideDataPool.isGuideDone(id) ? nextOf(following) : id
}

/** Skips lessons for quests whose goal is already reached, except level goals, which teach something else. */
const isKnown = (quest: Quest) => isReached(quest) && taskRow(quest)!.condition !== Goal.level
