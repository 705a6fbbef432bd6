import { WujinBanIconCompUI } from '#gen/ui/Wujin'
import { GView } from '../../core/GView'
import type { Row } from '../../tables'
import { trophyPicture } from './WujinIconComp'

/** A group of trophies that is excluded this week. Its first trophy stands for it. */
export class WujinBanIconComp extends WujinBanIconCompUI {
  private trophy?: Row<'EndlessTrophy'>

  override onCreate() {
    this.on('tap', () => GView.showUI('WujinBanTipsPanel', { param: this.trophy! }))
  }

  setInfo(trophy: Row<'EndlessTrophy'>) {
    this.trophy = trophy
    this.lbl_name.setVar('value', trophy.name).flushVars()
    this.img_icon.url = trophyPicture(trophy)
  }
}
