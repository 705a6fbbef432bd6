/*
 * Supplies the shared speed-up dialog with the end time of the house's upgrade and sends the
 * chosen items to the server.
 */
import { TreasureSpeedUpPanelUI } from '#gen/ui/Treasure'
import { SpeedUpPanel } from '../../common/dialogs/SpeedUpPanel'
import { GData } from '../../core/GData'
import { TreasureProxy } from './TreasureProxy'

export class TreasureSpeedUpPanel extends SpeedUpPanel<TreasureSpeedUpPanelUI> {
  static view = TreasureSpeedUpPanelUI

  protected getEnd() {
    // Without house data the end is 0.
    return GData.myTreasureDataPool.TreasureLib?.next_exp_time ?? 0
  }

  protected speedUp(item: number, count: number) {
    TreasureProxy.reqTreasureLibSpeedUp(item, count)
  }
}
