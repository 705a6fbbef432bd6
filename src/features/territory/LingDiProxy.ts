import { askForFight } from '../../common/fights'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { BaseProxy } from '../../net/BaseProxy'

export class LingDiProxy extends BaseProxy {
  /** The map goes to somebody's land. */
  static visit(uid: number) {
    GEvent.dispatch('EVENT_LINGDI_CHANGING', LingDiProxy.reqLandResPanel(uid))
  }

  /** Somebody's land; the map shows it then. */
  static reqLandResPanel(uid: number) {
    return this.once('ReqLandResPanel', 'RespLandResPanel', { uid }, land => land.uid === uid)
  }

  /** Who has fought for a place. */
  static reqLandResRecord(land_id: number) {
    this.send('ReqLandResRecord', { land_id })
  }

  /** Gives all harvests that are ready. */
  static reqLandReward() {
    return this.ask('ReqLandReward', 'RespLandReward')
  }

  /** How many farmers a place is to have; 0 calls them back. */
  static reqLandGather(land_id: number, worker_num: number) {
    this.send('ReqLandGather', { land_id, worker_num })
  }

  /** Something else grows on the player's land. Each time costs more: the next one waits until that is known. */
  static reqLandSpawn() {
    const known = GData.myLingDiDataPool.lingdiInfo?.res_refresh_num
    return this.ask('ReqLandSpawn', 'RespLandInfo', {}, ({ res_refresh_num }) => res_refresh_num !== known)
  }

  /** Lands to visit: 0 for those of the last time, 1 for others, 2 for the steward. */
  static reqLandList(refresh: 0 | 1 | 2) {
    return this.once('ReqLandList', 'RespLandList', { refresh })
  }

  static reqLandMyRecord() {
    this.send('ReqLandMyRecord')
  }

  static reqLandBuyWorker() {
    return this.buy('ReqLandBuyWorker', 'RespLandBuyWorker')
  }

  static reqLandWorkerInWork() {
    this.send('ReqLandWorkerInWork')
  }

  static reqLandGatherCancel(land_id: number) {
    this.send('ReqLandGatherCancel', { land_id })
  }

  /** Drives off whoever gathers on a place of the player's. */
  static reqLandFight(land_id: number) {
    askForFight(() => this.send('ReqLandFight', { land_id }))
  }

  static reqLandAutoTrial() {
    this.send('ReqLandAutoTrial')
  }

  /** One farmer to each of these places. */
  static reqLandGatherBatch(gather_land: number[]) {
    this.send('ReqLandGatherBatch', { gather_land })
  }

  static reqLandCaveReward(cave_id: number) {
    this.once('ReqLandCaveReward', 'RespLandCave', { cave_id })
  }
}
