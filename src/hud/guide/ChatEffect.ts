import { GTime } from '../../core/GTime'
import type { Component, Label } from '../../engine/ui'

/** One text of a dialogue. */
interface Paragraph {
  /** May contain markup. */
  chatstr: string
  /** Milliseconds per character; -1 shows everything at once. */
  chatspeed: number
  /** 1 waits for a tap at the end. */
  needplayercheck: number
  /** Milliseconds until the next text, if no tap is needed. */
  paragraphchangespeed: number
}

const timer = 'TIMER_SYSTEM_CHAT'

/** Types a dialogue into a label. A tap completes the current text, the next tap continues. */
export class ChatEffect {
  private dialogue: readonly Paragraph[] = []
  private onEnd?: () => void
  private index = 0
  private steps: string[] = []
  private shown = 0
  private isDone = false
  /** Milliseconds since the last character. */
  private waited = 0

  constructor(
    private readonly label: Label,
    /** A sign that the next tap continues. */
    private readonly next?: Component,
  ) {}

  play(dialogue: readonly Paragraph[], onEnd?: () => void) {
    this.dialogue = dialogue
    this.onEnd = onEnd
    this.begin(0)
  }

  /** Ends the dialogue. */
  stop() {
    const { onEnd } = this
    this.cancel()
    onEnd?.()
  }

  /** Stops without calling `onEnd`. */
  cancel() {
    GTime.removeTimerEvent(timer)
    this.steps = []
    this.onEnd = undefined
  }

  onSystemChatUITap() {
    if (this.isDone) this.begin(this.index + 1)
    else if (this.steps.length) this.showStep(this.steps.length)
  }

  private begin(index: number) {
    const paragraph = this.dialogue[index]
    if (!paragraph) return this.stop()
    const { chatstr, chatspeed } = paragraph
    this.index = index
    this.steps = chatspeed < 0 ? [chatstr] : typingSteps(chatstr)
    this.showStep(0)
    this.setDone(false)
    this.waited = 0
    GTime.addTimerEvent(timer, 1, this, this.tick)
  }

  private showStep(count: number) {
    this.shown = count
    this.label.markup = this.steps[count - 1] ?? ''
  }

  private setDone(isDone: boolean) {
    this.isDone = isDone
    if (this.next) this.next.visible = isDone
  }

  private tick(elapsed: number) {
    const { chatspeed, needplayercheck, paragraphchangespeed } = this.dialogue[this.index]!
    this.waited += elapsed
    if (this.isDone) {
      if (this.waited >= paragraphchangespeed) this.begin(this.index + 1)
    } else if (this.waited >= chatspeed) {
      this.waited -= Math.max(0, chatspeed)
      if (this.shown < this.steps.length) return this.showStep(this.shown + 1)
      this.setDone(true)
      if (needplayercheck) GTime.removeTimerEvent(timer)
    }
  }
}

/** The visible text after each character. All tags are present from the start, so that colours apply. */
function typingSteps(text: string): string[] {
  const parts = text.match(/\[[^\]]+\]|./gsu) ?? []
  const isTag = (part: string) => part.length > 1 && part.startsWith('[')
  const letters = parts.flatMap((part, at) => (isTag(part) ? [] : [at]))
  return letters.map(last => parts.filter((part, at) => at <= last || isTag(part)).join(''))
}
