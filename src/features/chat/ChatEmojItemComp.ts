import { ChatEmojItemCompUI } from '#gen/ui/Chat'

export class ChatEmojItemComp extends ChatEmojItemCompUI {
  /** Index in the list of emojis, by which chat messages refer to it. */
  index = 0

  setInfo(icon: string, index: number) {
    this.index = index
    this.img_emoj.url = `ui://Chat/${icon}`
  }
}
