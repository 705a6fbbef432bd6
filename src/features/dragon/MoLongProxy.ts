import type { RespLegionBossData } from '#gen/proto'
import { FightProxy } from '../../common/fights'
import { GData } from '../../core/GData'

export class MoLongProxy extends FightProxy {
  static reqLegionBossFight() {
    this.fight('ReqLegionBossFight')
  }

  /** `refresh` 0 requests the current targets, 1 new ones. */
  static reqLegionBossHuntList(refresh: number) {
    return this.once('ReqLegionBossHuntList', 'RespLegionBossHuntList', { refresh })
  }

  static reqLegionBossHunt(uid: number) {
    this.fight('ReqLegionBossHunt', { uid })
  }

  /** Requests the top `num` rows; 0 requests all. */
  static reqLegionBossRank(num = 0) {
    this.send('ReqLegionBossRank', { num })
  }

  static reqLegionBossLegionRank(num = 0) {
    this.send('ReqLegionBossLegionRank', { num })
  }

  /** `hunt` 0 requests the snipes against the player, 1 his own. */
  static reqLegionBossRecord(hunt: number) {
    this.send('ReqLegionBossRecord', { hunt })
  }

  static reqLegionBossRevenge(record_id: number) {
    this.fight('ReqLegionBossRevenge', { record_id })
  }

  /** Buys a challenge (0) or a snipe (1). As prices rise, the next purchase waits for the answer to this one. */
  static reqLegionBossBuyNum(hunt: number) {
    const boughtOf = (data?: RespLegionBossData) => (hunt ? data?.hunt : data?.fight)?.num_bought
    const known = boughtOf(GData.myMoLongDataPool.molongBossInfo)
    return this.ask('ReqLegionBossBuyNum', 'RespLegionBossData', { hunt }, data => boughtOf(data) !== known)
  }
}
