import { ChatEmojItemCompUI } from '#gen/ui/Chat'

export class ChatEmojItemComp extends ChatEmojItemCompUI {
  /** Lines of the chat name an emoji by its place. */
  index = 0

  setInfo(icon: string, index: number) {
    this.index = index
    this.img_emoj.url = `ui://Chat/${icon}`
  }
}
