import { ChatBuyCompUI } from '#gen/ui/Chat'
import { CommonFunction } from '../../common/CommonFunction'
import { GData } from '../../core/GData'
import { JumpType } from '../../tables/ids'

/** A system message about a card that somebody has bought, with a button that leads to the same offer. */
export class ChatBuyComp extends ChatBuyCompUI {
  private way = 0

  override onCreate() {
    this.btn_buy.on('tap', () => CommonFunction.gotoFunction(JumpType.OPEN_PANEL, this.way))
  }

  setInfo(id: number) {
    const { notice, picture, jump } = GData.aaa.sShowTxtDataPool.getLine(id)!
    this.way = jump
    this.lbl_desc.text = notice
    this.img_icon.url = `ui://Chat/${picture}`
  }
}
