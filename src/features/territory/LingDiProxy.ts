import { FightProxy } from '../../common/fights'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'

export class LingDiProxy extends FightProxy {
  /** Shows a player's land on the map, which rests until then. */
  static visit(uid: number) {
    const wish = this.once('ReqLandResPanel', 'RespLandResPanel', { uid }, land => land.uid === uid)
    GEvent.dispatch('EVENT_LINGDI_CHANGING', wish)
  }

  /** Requests a player's land. The map shows it when it arrives. */
  static reqLandResPanel(uid: number) {
    this.send('ReqLandResPanel', { uid })
  }

  /** Requests the same land as last time, as the answer may have been lost. */
  static askAgainForLand() {
    this.send('ReqLandResPanel')
  }

  /** Requests the list of fights for a place. */
  static reqLandResRecord(land_id: number) {
    this.send('ReqLandResRecord', { land_id })
  }

  /** Collects all harvests that are ready. */
  static reqLandReward() {
    return this.ask('ReqLandReward', 'RespLandReward')
  }

  /** Sets how many farmers work at a place; 0 recalls them. */
  static reqLandGather(land_id: number, worker_num: number) {
    this.send('ReqLandGather', { land_id, worker_num })
  }

  /** Replaces the resources on the player's land. As prices rise, the next request waits for the answer to this one. */
  static reqLandSpawn() {
    const known = GData.myLingDiDataPool.lingdiInfo?.res_refresh_num
    return this.ask('ReqLandSpawn', 'RespLandInfo', {}, ({ res_refresh_num }) => res_refresh_num !== known)
  }

  /** Requests the lands to visit. `refresh` 0 returns the last list, 1 a new one, 2 a new one for the steward. */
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

  /** Starts a fight with the thief at a place on the player's land. */
  static reqLandFight(land_id: number) {
    this.fight('ReqLandFight', { land_id })
  }

  static reqLandAutoTrial() {
    this.send('ReqLandAutoTrial')
  }

  /** Sends one farmer to each of these places. */
  static reqLandGatherBatch(gather_land: number[]) {
    this.send('ReqLandGatherBatch', { gather_land })
  }

  static reqLandCaveReward(cave_id: number) {
    this.once('ReqLandCaveReward', 'RespLandCave', { cave_id })
  }
}
