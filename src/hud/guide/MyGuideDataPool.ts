import { GData, type PlayerPool } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import type { Row } from '../../tables'
import type { GuideAttchType } from './GuideConst'

/** Which guides the player has behind him, and which wait for their panel. */
export class MyGuideDataPool implements PlayerPool {
  /** A forced guide is on the screen. */
  showingForceGuide = false
  /** The guide that shows, or showed last. */
  gid = 0
  /** They were due while their panel did not show. */
  guideTodoList: readonly number[] = []
  /** Forced guides that have ended, in this order; the server keeps them. */
  guidedoneList: readonly number[] = []
  /** The server has told them. A new player's are none. */
  areDoneKnown = false

  init() {
    this.showingForceGuide = false
    this.gid = 0
    this.guideTodoList = []
    this.guidedoneList = []
    this.areDoneKnown = false
  }

  /** Whether a panel may open now. */
  checkForceGuidePanelOpen(panelName: string) {
    if (!this.showingForceGuide) return true
    return !GData.aaa.sGuideDataPool.getLine(this.gid)?.shield.includes(panelName)
  }

  /** The guides that something of this kind begins. */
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

  /** The whole tutorial begins again. */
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
