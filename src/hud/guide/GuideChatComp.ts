/*
 * Turns ids of `GuideTalk` rows into a dialogue that `ChatEffect` types into the label. Taps
 * arrive through `nextChat`; `stop` drops `onEnd` uncalled.
 */
import { GuideChatCompUI } from '#gen/ui/Guide'
import { GData } from '../../core/GData'
import { ChatEffect } from './ChatEffect'

const msPerLetter = 100

/** The speech bubble of the circle's spirit. */
export class GuideChatComp extends GuideChatCompUI {
  private chat!: ChatEffect

  override onCreate() {
    this.chat = new ChatEffect(this.lbl_chat, this.img_next)
  }

  /** Plays rows of `GuideTalk` one after the other. */
  setInfo(talks: readonly number[], onEnd: () => void) {
    // An unknown id gives an empty text that still needs a tap. As each text waits for one, the
    // 200 never counts.
    const paragraphs = talks.map(id => ({
      chatstr: GData.aaa.sGuideTalkDataPool.getLine(id)?.talk ?? '',
      chatspeed: msPerLetter,
      needplayercheck: 1,
      paragraphchangespeed: 200,
    }))
    this.chat.play(paragraphs, onEnd)
  }

  nextChat() {
    this.chat.onSystemChatUITap()
  }

  stop() {
    this.chat.cancel()
  }
}
