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

/** Shows the summon button to whoever does nothing at home. */
const idleHint = 1
const idleMs = 10_000
/** Teaches auto-summon. */
const autoSummonLesson = 70

/**
 * The tutorial. Each step is a guide: a row of the Guide table. One that is due while its panel does not show waits
 * until it does.
 */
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

  /** It may have loaded after the quests came. */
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

  /** Begins a guide that the player has not done, now or as soon as he can follow it. */
  checkGuideData(id: number): boolean {
    const pool = GData.myGuideDataPool
    if (!pool.areDoneKnown || pool.isGuideDone(id)) return false
    this.showGuide(id)
    return true
  }

  /** The same for any guide, done or not. */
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

  /** As if the player had done what the guide asks for; also while the debug console covers it. */
  forceGuideDone() {
    const { gid, guideTodoList } = GData.myGuideDataPool
    if (guideTodoList.includes(gid)) GEvent.dispatch('EVENT_GUIDE_DONE', { gid, panelName: '' })
    else this.overlay?.onGuideDone()
  }

  // --- what begins a guide

  private onPanel(_: string, panelName: string) {
    for (const { id, condition2 } of GData.myGuideDataPool.getGuideAttchList(GuideAttchType.OPEN_PANEL))
      if (condition2 === panelName) this.checkGuideData(id)
    this.showWaiting()
    this.checkWeakGuide()
  }

  /** A lesson that the player has left in the middle, by a new login, goes on where it was. */
  private onTask() {
    const pool = GData.myGuideDataPool
    const quest = GData.myTaskDataPool.getMainTaskInfo()
    if (!quest) return
    for (const { id, condition1 } of pool.getGuideAttchList(GuideAttchType.TASK_DONE))
      if (condition1[0] === quest.id && (pool.isGuideDone(id) || !isKnown(quest)))
        this.checkGuideData(nextOf(id))
  }

  /** A player who has bought auto-summon knows it before its lesson. One that shows now ends by the same tap. */
  private onAutoSummon() {
    const pool = GData.myGuideDataPool
    if (pool.areDoneKnown && !pool.showingForceGuide && !pool.isGuideDone(nextOf(autoSummonLesson)))
      this.endLesson(autoSummonLesson)
  }

  /** A tap may have opened the tab or the menu that a guide waits for. */
  private onTap() {
    if (GData.myGuideDataPool.guideTodoList.length) GTime.nextFrame(this, this.showWaiting, null, true)
    this.checkWeakGuide()
  }

  /** Of those that wait and can be followed now, the one that was due last. */
  private showWaiting() {
    const pool = GData.myGuideDataPool
    if (pool.showingForceGuide) return
    const next = pool.guideTodoList.findLast(id => canFollow(GData.aaa.sGuideDataPool.getLine(id)!))
    if (next) this.showGuide(next)
  }

  // --- what follows it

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
    // The tap that ended it also does what the control does.
    GTime.nextFrame(this, this.showWaiting, null, true)
  }

  /** This step and all that follow: none of them comes back. */
  private endLesson(gid: number) {
    const pool = GData.myGuideDataPool
    for (let id = gid; id > 0; id = GData.aaa.sGuideDataPool.getLine(id)!.guide_line) pool.addGuideDone(id)
    this.removeAllGuide()
    pool.saveGuideData()
    GTime.nextFrame(this, this.showWaiting, null, true)
  }

  // --- the hint for whoever does nothing

  /** Waits anew, from the last panel or tap. */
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

/** The first step of a lesson that is still to come, or its last one. */
function nextOf(id: number): number {
  const following = GData.aaa.sGuideDataPool.getLine(id)!.guide_line
  return following > 0 && GData.myGuideDataPool.isGuideDone(id) ? nextOf(following) : id
}

/** Who has done already what a quest asks for needs no lesson in it. His level says nothing about that. */
const isKnown = (quest: Quest) => isReached(quest) && taskRow(quest)!.condition !== Goal.level
