import type { RespLegionBossData } from '#gen/proto'
import { askForFight } from '../../common/fights'
import { GData } from '../../core/GData'
import { BaseProxy } from '../../net/BaseProxy'

export class MoLongProxy extends BaseProxy {
  static reqLegionBossFight() {
    askForFight(() => this.send('ReqLegionBossFight'))
  }

  /** `refresh` 0 for those whom he can snipe now, 1 for others. */
  static reqLegionBossHuntList(refresh: number) {
    return this.once('ReqLegionBossHuntList', 'RespLegionBossHuntList', { refresh })
  }

  static reqLegionBossHunt(uid: number) {
    askForFight(() => this.send('ReqLegionBossHunt', { uid }))
  }

  /** So many rows, or with 0 all that the server lists. */
  static reqLegionBossRank(num = 0) {
    this.send('ReqLegionBossRank', { num })
  }

  static reqLegionBossLegionRank(num = 0) {
    this.send('ReqLegionBossLegionRank', { num })
  }

  /** `hunt` 0 for attacks on the player, 1 for his own. */
  static reqLegionBossRecord(hunt: number) {
    this.send('ReqLegionBossRecord', { hunt })
  }

  static reqLegionBossRevenge(record_id: number) {
    askForFight(() => this.send('ReqLegionBossRevenge', { record_id }))
  }

  /** Buys a challenge, or with 1 a snipe. Each costs more than the last one: the next is only sold once that is known. */
  static reqLegionBossBuyNum(hunt: number) {
    const boughtOf = (data?: RespLegionBossData) => (hunt ? data?.hunt : data?.fight)?.num_bought
    const known = boughtOf(GData.myMoLongDataPool.molongBossInfo)
    return this.ask('ReqLegionBossBuyNum', 'RespLegionBossData', { hunt }, data => boughtOf(data) !== known)
  }
}
