import { BaseProxy } from '../../net/BaseProxy'

/** The two rows of candidates. */
export enum RecruitPool {
  NORMAL = 1,
  HIGH,
}

/** What costs something waits for the answer to the last one. */
export class ShiMoProxy extends BaseProxy {
  static reqServitorEquip(pid: number) {
    this.send('ReqServitorEquip', { pid })
  }

  static reqServitorUnequip(pid: number) {
    this.send('ReqServitorUnequip', { pid })
  }

  static reqServitorExpUp(pid: number, food: readonly { itemid: number; useCount: number }[]) {
    this.ask('ReqServitorExpUp', 'RespServitor', {
      pid,
      items: food.map(({ itemid, useCount }) => ({ id: itemid, num: useCount })),
    })
  }

  static reqServitorRankUp(pid: number, cost_pid: number[]) {
    this.send('ReqServitorRankUp', { pid, cost_pid })
  }

  static reqServitorBanish(pid: number) {
    this.send('ReqServitorBanish', { pid })
  }

  static reqServitorRecruit(id: RecruitPool, pid: number) {
    this.send('ReqServitorRecruit', { id, pid })
  }

  static reqServitorRecruitRefresh(id: RecruitPool) {
    this.ask('ReqServitorRecruitRefresh', 'RespServitorRecruitInfo', { id })
  }

  static reqServitorShare(servitor_id: number) {
    this.send('ReqServitorShare', { servitor_id })
  }

  static reqServitorShareGain(params: string) {
    this.send('ReqServitorShareGain', { params })
  }

  static reqServitorRename(servitor_id: number, name: string) {
    this.send('ReqServitorRename', { servitor_id, name })
  }
}
