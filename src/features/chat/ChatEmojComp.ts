/*
 * Fills the list with one cell per table row. Each cell gets its index, which ChatMainPanel later
 * sends as the message's pN.
 */
import { ChatEmojCompUI } from '#gen/ui/Chat'
import { GData } from '../../core/GData'

/** The emojis to choose from. */
export class ChatEmojComp extends ChatEmojCompUI {
  setInfo() {
    const emojis = GData.aaa.sEmojiDataPool.getLines()
    this.ls_emoj.show(emojis, (cell, { icon }, index) => cell.setInfo(icon, index))
  }
}
