import type { RespChat } from '#gen/proto'
import { ChatContentCompUI } from '#gen/ui/Chat'
import type { ChatChannel } from '../../common/chat'
import { GData } from '../../core/GData'
import { GTime } from '../../core/GTime'

/** Shortest time between two redraws, as nobody reads faster. */
const drawMs = 250

/** The lines of one channel. New lines don't scroll the list of a player who is reading older ones. */
export class ChatContentComp extends ChatContentCompUI {
  private channel!: ChatChannel
  private lines: readonly RespChat[] = []
  private drawnAt = 0
  private isDue = false

  show(channel: ChatChannel) {
    this.rest()
    this.channel = channel
    this.draw()
    this.ls_content.scrollToEnd()
  }

  refresh() {
    if (this.isDue) return
    this.isDue = true
    GTime.once(Math.max(1, this.drawnAt + drawMs - performance.now()), this, this.draw)
  }

  /** Cancels the pending redraw, as nobody sees the channel any more. */
  rest() {
    GTime.clearAll(this)
    this.isDue = false
  }

  redraw() {
    this.ls_content.show(this.lines, (row, line) => row.setInfo(line))
  }

  private draw() {
    const lines = GData.myChatDataPool.linesOf(this.channel)
    const gone = this.lines.indexOf(lines[0]!)
    if (gone > 0) this.ls_content.removeFirst(gone)
    const lastDrawn = lines.lastIndexOf(this.lines.at(-1)!)
    const hasSpoken = lastDrawn >= 0 && lines.slice(lastDrawn + 1).some(isOwn)
    this.lines = lines
    this.isDue = false
    this.drawnAt = performance.now()
    this.lbl_none.visible = !lines.length
    this.redraw()
    // Shows the player his own new line.
    if (hasSpoken) this.ls_content.scrollToEnd()
  }
}

const isOwn = ({ sender }: RespChat) => sender?.uid === GData.myUserInfoPool.uid
