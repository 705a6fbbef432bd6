/*
 * Draws one chat line: the sender on the left or right page, then the part that fits its message
 * type. Text and help requests use pS, while emojis and purchase messages use pN.
 */
import type { RespChat } from '#gen/proto'
import { ChatItemCompUI } from '#gen/ui/Chat'
import { MessageType, readChatLine } from '../../common/chat'
import { GData } from '../../core/GData'
import { GLanguage } from '../../core/GLanguage'

/** Pages of `c1`. */
enum Side {
  OWN,
  OTHER,
}

/** A chat line with its sender. */
export class ChatItemComp extends ChatItemCompUI {
  setInfo(line: RespChat) {
    // Relies on MyChatDataPool, which keeps only lines that have a sender and can be read.
    const { typ, pS, pN } = readChatLine(line)!
    const sender = line.sender!
    this.c1.page = sender.uid === GData.myUserInfoPool.uid ? Side.OWN : Side.OTHER
    this.c2.page = typ
    this.nd_head.setInfo(sender)
    this.lbl_name.text = sender.name
    this.img_tittle.setInfo(sender.title)
    this.img_tittle.visible = sender.title > 0
    if (typ === MessageType.text) this.lbl_msg.text = GLanguage.replaceMaskWords(pS)
    else if (typ === MessageType.emoj)
      this.img_emoj.url = `ui://Chat/${GData.aaa.sEmojiDataPool.getLine(pN + 1)!.icon}`
    else if (typ === MessageType.help) this.nd_aid.setInfo(pS)
    else this.nd_buy.setInfo(pN)
  }
}
