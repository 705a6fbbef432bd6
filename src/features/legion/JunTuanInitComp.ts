/*
 * Opens the list of legions or the founding dialog, and shows how long the player must still wait
 * after quitting a legion.
 */
import { JunTuanInitCompUI } from '#gen/ui/JunTuan'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { TimeTool } from '../../core/TimeTool'
import { ListMode } from './JunTuanListItemComp'

/** For a player without a legion: buttons for joining or founding one. */
export class JunTuanInitComp extends JunTuanInitCompUI {
  override onCreate() {
    this.btn_jiaru.on('tap', () => GView.showUI('JunTuanListPanel', { param: ListMode.JOIN }))
    this.btn_create.on('tap', () => GView.showUI('JunTuanCreatePanel', { param: 0 }))
  }

  showCooldown() {
    // Without legion info the end time counts as 0. Each call draws the time left just once, so a
    // running countdown needs repeated calls.
    const left = GServer.getCountDown(GData.myJunTuanDataPool.myJunTuanInfo?.quit_cooldown_time ?? 0)
    this.lbl_countdown.visible = left > 0
    this.lbl_countdown.setVar('value', TimeTool.formatTime(left)).flushVars()
  }
}
