import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import type { Row } from '../../tables'
import type { GuideAttchType } from './GuideConst'

/** The player's finished guides, and those that wait for their panel. */
export class MyGuideDataPool implements PlayerPool {
  /** Whether a forced guide is on the screen. */
  showingForceGuide = false
  /** Id of the current guide, or of the last one. */
  gid = 0
  /** Guides that wait for their panel. */
  guideTodoList: readonly number[] = []
  /** Finished forced guides in order. The server stores them. */
  guidedoneList: readonly number[] = []
  /** Whether the server has sent `guidedoneList`, which is empty for a new player. */
  areDoneKnown = false

  init() {
    this.showingForceGuide = false
    this.gid = 0
    this.guideTodoList = []
    this.guidedoneList = []
    this.areDoneKnown = false
  }

  /** Whether a panel may open during the current guide. */
  checkForceGuidePanelOpen(panelName: string) {
    if (!this.showingForceGuide) return true
    return !GData.aaa.sGuideDataPool.getLine(this.gid)?.shield.includes(panelName)
  }

  /** The guides with this trigger. */
  getGuideAttchList(type: GuideAttchType): Row<'Guide'>[] {
    return GData.aaa.sGuideDataPool.getLines().filter(row => row.attch_type === type)
  }

  isGuideDone(id: number) {
    return this.guidedoneList.includes(id)
  }

  loadGuideData() {
    this.guidedoneList = GData.mySettingDataPool.getCustomCfg(MySettingInfoKey.GUIDE).guidedone ?? []
    this.areDoneKnown = true
    GEvent.dispatch('EVENT_GUIDE_KNOWN')
  }

  saveGuideData() {
    GData.mySettingDataPool.setCustomCfg(MySettingInfoKey.GUIDE, { guidedone: [...this.guidedoneList] })
  }

  /** Restarts the whole tutorial. */
  clearGuideData() {
    this.guideTodoList = []
    this.guidedoneList = []
    this.saveGuideData()
  }

  addGuideDone(id: number) {
    if (!this.isGuideDone(id)) this.guidedoneList = [...this.guidedoneList, id]
    this.removeGuideTodo(id)
  }

  addGuideTodo(id: number) {
    if (!this.guideTodoList.includes(id)) this.guideTodoList = [...this.guideTodoList, id]
  }

  removeGuideTodo(id: number) {
    this.guideTodoList = this.guideTodoList.filter(other => other !== id)
  }
}
