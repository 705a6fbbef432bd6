import type { RespTreasureLib } from '#gen/proto'
import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

/** The server also tells of the house when probes have grown back. */
function hasGrown() {
  const { exp, next_exp_time } = GData.myTreasureDataPool.TreasureLib ?? {}
  return (house: RespTreasureLib) => house.exp !== exp || house.next_exp_time !== next_exp_time
}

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
    this.once('ReqTreasureArtifactSell', 'RespTreasureFind', { artifact_id })
  }

  static reqTreasureArtifactPutin(artifact_id: number, slot: number) {
    this.once('ReqTreasureArtifactPutin', 'RespTreasureArtifact', { artifact_id, slot })
  }

  /** For the first order that asks for it. */
  static reqTreasureOrderCommit() {
    this.once('ReqTreasureOrderCommit', 'RespTreasureOrder')
  }

  // --- orders

  static reqTreasureOrderReward(slot: number) {
    this.once('ReqTreasureOrderReward', 'RespTreasureOrder', { slot })
  }

  /** All of them with -1. */
  static reqTreasureOrderReset(slot: number) {
    return this.buy('ReqTreasureOrderReset', 'RespTreasureOrder', { slot })
  }

  // --- house, maps, handbook

  static reqTreasureLibLevelUp() {
    return this.ask('ReqTreasureLibLevelUp', 'RespTreasureLib', {}, hasGrown())
  }

  static reqTreasureLibSpeedUp(item: number, num: number) {
    return this.ask('ReqTreasureLibSpeedUp', 'RespTreasureLib', { item, num }, hasGrown())
  }

  static reqTreasureUnlockMap(map_id: number) {
    this.ask('ReqTreasureUnlockMap', 'RespTreasureLib', { map_id }, house =>
      house.unlocked_map.includes(map_id),
    )
  }

  static reqTreasureChangeMap(map_id: number) {
    this.send('ReqTreasureChangeMap', { map_id })
  }

  static reqTreasureBookActive(id: number) {
    this.once('ReqTreasureBookActive', 'RespTreasureBook', { id })
  }

  // --- tools

  static reqTreasureStaffUpgrade(staff_id: number) {
    this.ask('ReqTreasureStaffUpgrade', 'RespTreasureStaff', { staff_id })
  }

  static reqTreasureStaffBreak(staff_id: number) {
    this.ask('ReqTreasureStaffBreak', 'RespTreasureStaff', { staff_id })
  }

  static reqTreasureStaffReforge(staff_id: number, withDiamonds: boolean) {
    return withDiamonds
      ? this.buy('ReqTreasureStaffReforge', 'RespTreasureStaff', { staff_id, use_diamond: 1 })
      : this.ask('ReqTreasureStaffReforge', 'RespTreasureStaff', { staff_id, use_diamond: 0 })
  }

  static reqTreasureStaffReforgeApply(staff_id: number) {
    this.ask('ReqTreasureStaffReforgeApply', 'RespTreasureStaff', { staff_id })
  }
}
