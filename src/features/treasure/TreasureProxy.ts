import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

/** What pays for a step or a throw of the dice is asked: the next one waits for the answer to the last. */
export class TreasureProxy extends BaseProxy {
  /** One search at a time: a second one would be paid as well. */
  static reqTreasureFind(probe_id: number) {
    const pool = GData.myTreasureDataPool
    if (pool.isAsked) return
    pool.isAsked = true
    this.send('ReqTreasureFind', { probe_id })
  }

  // --- what becomes of a find

  static reqTreasureArtifactSell(artifact_id: number) {
    this.send('ReqTreasureArtifactSell', { artifact_id })
  }

  static reqTreasureArtifactPutin(artifact_id: number, slot: number) {
    this.send('ReqTreasureArtifactPutin', { artifact_id, slot })
  }

  /** For the first order that asks for it. */
  static reqTreasureOrderCommit() {
    this.send('ReqTreasureOrderCommit')
  }

  // --- orders

  static reqTreasureOrderReward(slot: number) {
    this.send('ReqTreasureOrderReward', { slot })
  }

  /** All of them with -1. */
  static reqTreasureOrderReset(slot: number) {
    this.ask('ReqTreasureOrderReset', 'RespTreasureOrder', { slot })
  }

  // --- house, maps, handbook

  static reqTreasureLibLevelUp() {
    this.ask('ReqTreasureLibLevelUp', 'RespTreasureLib')
  }

  static reqTreasureLibSpeedUp(item: number, num: number) {
    this.send('ReqTreasureLibSpeedUp', { item, num })
  }

  static reqTreasureUnlockMap(map_id: number) {
    this.send('ReqTreasureUnlockMap', { map_id })
  }

  static reqTreasureChangeMap(map_id: number) {
    this.send('ReqTreasureChangeMap', { map_id })
  }

  static reqTreasureBookActive(id: number) {
    this.send('ReqTreasureBookActive', { id })
  }

  // --- tools

  static reqTreasureStaffUpgrade(staff_id: number) {
    this.ask('ReqTreasureStaffUpgrade', 'RespTreasureStaff', { staff_id })
  }

  static reqTreasureStaffBreak(staff_id: number) {
    this.send('ReqTreasureStaffBreak', { staff_id })
  }

  static reqTreasureStaffReforge(staff_id: number, withDiamonds: boolean) {
    this.ask('ReqTreasureStaffReforge', 'RespTreasureStaff', { staff_id, use_diamond: withDiamonds ? 1 : 0 })
  }

  static reqTreasureStaffReforgeApply(staff_id: number) {
    this.send('ReqTreasureStaffReforgeApply', { staff_id })
  }
}
