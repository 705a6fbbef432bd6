/*
 * Sends the servitor requests of this feature, turning the callers' arguments into the fields of
 * each message. Where an answer is awaited, its message name is given along with the request.
 * `RespServitor` answers several of them, so those requests also pass a test for the servitor
 * concerned.
 */
import type { RespServitor } from '#gen/proto'
import { BaseProxy } from '../../net/BaseProxy'

/** The two rows of candidates. New ones are free in the normal row, and cost an item or an ad in the high one. */
export enum RecruitPool {
  /**
   * These numbers are sent as `id` and also serve as keys of the recruiting rules and of the
   * candidates in the data pool, so they can't be renumbered here alone.
   */
  NORMAL = 1,
  HIGH,
}

/**
 * Accepts an answer if at least one of its servitors has this `pid`, whatever else it lists.
 */
const isAbout =
  (pid: number) =>
  ({ servitors }: RespServitor) =>
    servitors.some(servitor => servitor.pid === pid)

export class ShiMoProxy extends BaseProxy {
  static reqServitorEquip(pid: number) {
    this.send('ReqServitorEquip', { pid })
  }

  static reqServitorUnequip(pid: number) {
    this.send('ReqServitorUnequip', { pid })
  }

  static reqServitorExpUp(pid: number, food: readonly { itemid: number; useCount: number }[]) {
    // Kinds of food that were not chosen are sent too, with `num` 0.
    const items = food.map(({ itemid, useCount }) => ({ id: itemid, num: useCount }))
    this.ask('ReqServitorExpUp', 'RespServitor', { pid, items }, isAbout(pid))
  }

  static reqServitorRankUp(pid: number, cost_pid: number[]) {
    // Returned, unlike the feeding request, so that the caller can wait for the rank-up.
    return this.ask('ReqServitorRankUp', 'RespServitor', { pid, cost_pid }, isAbout(pid))
  }

  static reqServitorBanish(pid: number) {
    this.once('ReqServitorBanish', 'RespServitorBanish', { pid })
  }

  static reqServitorRecruit(id: RecruitPool, pid: number) {
    return this.buy('ReqServitorRecruit', 'RespServitorRecruitInfo', { id, pid })
  }

  static reqServitorRecruitRefresh(id: RecruitPool) {
    return this.buy('ReqServitorRecruitRefresh', 'RespServitorRecruitInfo', { id })
  }

  static reqServitorShare(servitor_id: number) {
    this.once('ReqServitorShare', 'RespServitorShare', { servitor_id })
  }

  static reqServitorShareGain(params: string) {
    this.once('ReqServitorShareGain', 'RespServitorShareGain', { params })
  }

  static reqServitorRename(servitor_id: number, name: string) {
    // `servitor_id` is matched against `pid` in the answer: both are the same id here.
    return this.ask('ReqServitorRename', 'RespServitor', { servitor_id, name }, isAbout(servitor_id))
  }
}
