import { ActRechargeCompUI } from '#gen/ui/ActivityDaily'
import { GData } from '../../core/GData'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { configItem } from '../../tables'
import { ActivityDailyProxy } from './ActivityDailyProxy'

/** Rewards for days with a payment: a daily gift for everybody, and more for players who have paid on several days. */
export class ActRechargeComp extends ActRechargeCompUI {
  override onCreate() {
    GRedPoint.show(RedPoint.MODULE_ACTGIFT_RECHARGE_FREE, this.nd_free.img_red)
    this.nd_free.on('tap', () => {
      if (!GData.myActDailyDataPool.isFreeRewardDone()) ActivityDailyProxy.reqPayRewardAccDaily()
    })
  }

  refresh() {
    const pool = GData.myActDailyDataPool
    this.nd_free.setInfo(configItem('rechargeGift'), pool.isFreeRewardDone())
    this.ls_task.show(pool.getRechargeCfg(), (row, quest) => row.setInfo(quest))
  }
}
