import type { NoticeId } from '#gen/names'
import { type Component, escapeMarkup, fillTemplate, type Point } from '../engine/ui'
import { GData } from './GData'

interface Effects {
  showMessageAnim(text: string, side: number, point?: Point, style?: number): Component
  showScrollAnim(from: number, to: number): Component
  showHorn(text: string, hornType: number, times: number): void
}

/** Toasts and running lines, available as functions of `GFun`. */
export class GMessage {
  /** Their implementation. Set by the module Common. */
  static readonly effects: Partial<Effects> = {}

  /** Shows a toast in the upper middle. A negative side moves it to the left. */
  static showMessage(text: string, side = 0) {
    return GMessage.effects.showMessageAnim?.(text, side)
  }

  static showPointMessage(text: string, side = 0, point?: Point, style = 0) {
    return GMessage.effects.showMessageAnim?.(text, side, point, style)
  }

  static showMessageNotice(id: NoticeId) {
    return this.showMessage(GData.aaa.sNoticeDataPool.getLine(id)!.notice)
  }

  static showScrollNumberMessage(from: number, to: number) {
    return GMessage.effects.showScrollAnim?.(from, to)
  }

  /** Horn type 1 is the player's own line, 2 that of others. */
  static showRaceMessage(text: string, hornType = 1, times = 1) {
    GMessage.effects.showHorn?.(text, hornType, times)
  }

  /** Fills `{value1}`, `{value2}` and so on. Players' texts stay plain text. */
  static showAllRaceMessage(id: number, values: (string | number)[]) {
    const names = Object.fromEntries(values.map((value, index) => [`value${index + 1}`, value]))
    const { notice } = GData.aaa.sNoticeLoopDataPool.getLine(id)!
    this.showRaceMessage(fillTemplate(notice, names, escapeMarkup))
  }
}
