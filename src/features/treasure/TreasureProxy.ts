import type { RespTreasureFind, RespTreasureLib } from '#gen/proto'
import { GData } from '../../core/GData'
import { wishFor } from '../../net/answers'
import { BaseProxy } from '../../net/BaseProxy'
import { GNet } from '../../net/GNet'

/** Whether it answers a search. The answer to a decision is empty. */
export const hasResult = ({ artifact, result }: RespTreasureFind) =>
  result === 1 || result === 2 || (!result && !!artifact)

/** Recognises an answer by the house's progress, as the server sends the same message when map pieces have regrown. */
function hasGrown() {
  const { exp, next_exp_time } = GData.myTreasureDataPool.TreasureLib ?? {}
  return (house: RespTreasureLib) => house.exp !== exp || house.next_exp_time !== next_exp_time
}

export class TreasureProxy extends BaseProxy {
  /** Allows one search at a time, as a second one would also cost something. */
  static reqTreasureFind(probe_id: number) {
    return wishFor({
      request: 'ReqTreasureFind',
      contents: '',
      answer: 'RespTreasureFind',
      isAnswer: hasResult,
      isFree: true,
      send: () => GNet.sendMsg('ReqTreasureFind', { probe_id }),
    })
  }

  // --- finds

  /** Sells the find, or an artifact from the house. */
  static reqTreasureArtifactSell(artifact_id: number) {
    const answers = ['RespTreasureFind', 'RespTreasureArtifactRemove'] as const
    return this.once('ReqTreasureArtifactSell', answers, { artifact_id }, answer =>
      'artifact_id' in answer ? answer.artifact_id === artifact_id : !hasResult(answer),
    )
  }

  static reqTreasureArtifactPutin(artifact_id: number, slot: number) {
    this.once('ReqTreasureArtifactPutin', 'RespTreasureArtifact', { artifact_id, slot })
  }

  /** Hands in the find for the first order that asks for it. */
  static reqTreasureOrderCommit() {
    return this.once('ReqTreasureOrderCommit', 'RespTreasureOrder')
  }

  // --- orders

  static reqTreasureOrderReward(slot: number) {
    this.once('ReqTreasureOrderReward', 'RespTreasureOrder', { slot })
  }

  /** `slot` -1 resets all orders. */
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
