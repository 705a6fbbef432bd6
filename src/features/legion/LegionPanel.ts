import { GData } from '../../core/GData'
import { PanelBase } from '../../core/PanelBase'
import type { Component } from '../../engine/ui'
import { JunTuanPos } from './MyJunTuanDataPool'

/** A window for members of a legion from the position `least` upwards. Closes when the player loses that position. */
export abstract class LegionPanel<View extends Component> extends PanelBase<View> {
  protected readonly least: JunTuanPos = JunTuanPos.MEMBER

  override addListeners() {
    this.onEvent('EVENT_JUNTUAN_MYINFO', () => {
      const { isJoinJunTuan, myPosition } = GData.myJunTuanDataPool
      if (!isJoinJunTuan || myPosition < this.least) this.removeSelf()
    })
  }
}
