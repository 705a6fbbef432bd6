import type { MineData, RespMineData, RespMineRefreshData, Servitor } from '#gen/proto'
import type { Hurry } from '../../../common/timedLevel/timedLevel'
import { GData } from '../../../core/GData'
import { GServer } from '../../../core/GServer'
import { configItem, configNumber, type Row } from '../../../tables'
import { EventPool } from '../template/EventPool'

/** A mine, and what kind it is. */
export interface MineInfo {
  data: MineData
  cfg: Row<'Ore'>
}

/** The mine, as the server has told it. */
export class MyActShimoDataPool extends EventPool {
  /** By slot. */
  mineInfo: MineInfo[] = []
  /** Refreshes of today. */
  flushNum = 0

  constructor() {
    super('mine')
  }

  override init() {
    super.init()
    this.mineInfo = []
    this.flushNum = 0
  }

  /** Mines that the message leaves out stay as they are. */
  onRespMineData({ mines }: RespMineData) {
    for (const data of mines) {
      const cfg = GData.aaa.sOreDataPool.getLine(data.mine_id)
      if (cfg) this.mineInfo[data.slot] = { data, cfg }
    }
  }

  onRespMineRefreshData({ today_num }: RespMineRefreshData) {
    this.flushNum = today_num
  }

  get isFlushFree() {
    return this.flushNum < configNumber('mineFreeRefreshes')
  }

  get idleMines() {
    return this.mineInfo.filter(({ data }) => !data.finish_time)
  }

  /** Whom the player can send, the best first. Who is borrowed has to go home at midnight. */
  get unDispatchedShimoList(): Servitor[] {
    const atWork = this.mineInfo.flatMap(({ data }) => data.servitors)
    return GData.myShiMoDataPool.allShiMoInfo
      .filter(({ pid, share_info }) => !share_info && !atWork.includes(pid))
      .sort((a, b) => qualityOf(b) - qualityOf(a))
  }

  /** Servitors who feel at home in a mine bring more from there. */
  countFitting(servitors: readonly Servitor[], { servitor_quality }: Row<'Ore'>) {
    return servitors.filter(servitor => qualityOf(servitor) >= servitor_quality).length
  }

  /** Something is done, or a horn could hurry it. */
  get hasWork() {
    const { held } = this.horn()
    return this.mineInfo.some(({ data }) => {
      const left = GServer.getCountDown(data.finish_time)
      return data.servitors.length > 0 && (left < 0 || (left > 0 && held > 0))
    })
  }

  /** What shortens the work. */
  horn(): Hurry {
    const item = configItem('mineHurrying')
    const { count: held } = GData.myUserInfoPool.getRes(item.itemid)
    return { item, held, seconds: configNumber('mineHornSeconds') }
  }
}

const qualityOf = ({ conf_id }: Servitor) => GData.aaa.sServitorDataPool.getLine(conf_id)?.quality ?? 0
