/*
 * Turns calls from the legion windows into messages to the server. Requests made with `send` hand
 * nothing back: their outcome shows up through the handlers in `legionHub`, which update the data
 * pool and dispatch events. The other helpers also name the response that belongs to the request,
 * and most methods using them return the result to the caller.
 */
import { BaseProxy } from '../../net/BaseProxy'
import type { JunTuanPos } from './MyJunTuanDataPool'

export class JunTuanProxy extends BaseProxy {
  static reqMyLegion() {
    this.send('ReqMyLegion')
  }

  // `alone` drops the second request of a double tap. The server would refuse it, as the player already has a legion.

  static reqLegionCreate(name: string) {
    return this.alone('ReqLegionCreate', 'RespLegionCreate', { name })
  }

  static reqLegionRename(new_name: string) {
    return this.alone('ReqLegionRename', 'RespLegionRename', { new_name })
  }

  static reqLegionNotice(notice: string) {
    this.send('ReqLegionNotice', { notice })
  }

  /** Opens a daily chest, 1 to 5. */
  static reqLegionReward(id: number) {
    this.once('ReqLegionReward', 'RespLegionReward', { id })
  }

  // --- other legions

  /** Pages count from 1. `param` is 0 for finding a legion to join, 1 for browsing. */
  static reqLegionList(page: number, num_per_page: number, param: number) {
    return this.once('ReqLegionList', 'RespLegionList', { page, num_per_page, param })
  }

  /**
   * The found legions aren't kept in the data pool; they travel with the event
   * `EVENT_JUNTUAN_SEARCH`.
   */
  static reqLegionSearch(target: string) {
    return this.once('ReqLegionSearch', 'RespLegionSearch', { target })
  }

  static reqLegionInfo(legion_id: number) {
    this.send('ReqLegionInfo', { legion_id })
  }

  /**
   * The returned result lets the caller wait for the answer, while the hub separately marks the
   * legion as requested in the stored list.
   */
  static reqLegionJoin(target_legion_id: number) {
    return this.ask('ReqLegionJoin', 'RespLegionJoin', { target_legion_id })
  }

  static reqLegionMerge(target_legion_id: number) {
    return this.ask('ReqLegionMerge', 'RespLegionMerge', { target_legion_id })
  }

  // --- members

  static reqLegionMembers() {
    this.send('ReqLegionMembers')
  }

  /**
   * `position` is the one the target is to have afterwards, so this serves both directions: ELDER
   * raises a member, MEMBER lowers an elder or lets him step down himself.
   */
  static reqLegionPromote(position: JunTuanPos, target_uid: number) {
    this.send('ReqLegionPromote', { position, target_uid })
  }

  static reqLegionKick(target_uid: number) {
    this.send('ReqLegionKick', { target_uid })
  }

  static reqLegionTransfer(target_uid: number) {
    this.send('ReqLegionTransfer', { target_uid })
  }

  static reqLegionQuit() {
    this.send('ReqLegionQuit')
  }

  static reqLegionDismiss() {
    this.send('ReqLegionDismiss')
  }

  // --- requests to join or to merge

  static reqLegionJoinList() {
    this.send('ReqLegionJoinList')
  }

  /**
   * Both conditions travel together, so a caller that changes one has to pass the current value of
   * the other.
   */
  static reqLegionJoinCondition(isAuto: boolean, join_level_limit: number) {
    this.send('ReqLegionJoinCondition', { auto: isAuto ? 1 : 0, join_level_limit })
  }

  /**
   * Takes a list of uids, so several applicants can get the same answer in one message; a single
   * row passes a list of one.
   */
  static reqLegionJoinApprove(isAllowed: boolean, uids: number[]) {
    this.send('ReqLegionJoinApprove', { allow: isAllowed ? 1 : 0, uids })
  }

  static reqLegionMergeList() {
    this.send('ReqLegionMergeList')
  }

  /**
   * The response it waits for is the list of merge requests itself. The hub stores that list and
   * announces it, so the window is redrawn without another request.
   */
  static reqLegionMergeApprove(isAllowed: boolean, target_legion_id: number) {
    return this.ask('ReqLegionMergeApprove', 'RespLegionMergeList', {
      allow: isAllowed ? 1 : 0,
      target_legion_id,
    })
  }
}
