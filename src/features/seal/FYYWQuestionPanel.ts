/*
 * Asks the question whose row the place names in its first parameter, and sends the number of the
 * tapped answer. The right answer is known here from the table, so the outcome shows without
 * waiting for the reply. The dialog then closes by itself after `closeMs`.
 */
import { FYYWQuestionPanelUI } from '#gen/ui/FYYW'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import { FYYWProxy } from './FYYWProxy'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { SealEventPanel } from './SealEventPanel'

const letters = ['A', 'B', 'C', 'D'] as const
/**
 * Text of an answer that the question doesn't have; its button is hidden.
 */
const none = '-1'
const closeMs = 1000
const [right, wrong] = ['恭喜您回答正确', '回答错误，请再接再厉'] as const

/** A quiz question. Only the first answer counts. */
export class FYYWQuestionPanel extends SealEventPanel<FYYWQuestionPanelUI> {
  static view = FYYWQuestionPanelUI
  private question!: Row<'DevilQuestion'>

  override addListeners() {
    super.addListeners()
    this.onTap(this.baseui.btn_close, this.removeSelf)
    for (const [index, { button }] of this.answers.entries()) this.onTap(button, () => this.answer(index + 1))
  }

  private get answers() {
    const ui = this.baseui
    return letters.map(letter => ({ button: ui[`btn_${letter}`], mark: ui[`img_${letter}`] }))
  }

  override beforeAdd(place: SealFloorSlot) {
    super.beforeAdd(place)
    this.question = GData.aaa.sDevilQuestionDataPool.getLine(place.params[0]!)!
    const { question, answer1, answer2, answer3, answer4 } = this.question
    this.baseui.c1.page = 0
    this.baseui.lbl_question.text = question
    for (const [index, text] of [answer1, answer2, answer3, answer4].entries()) {
      const { button, mark } = this.answers[index]!
      button.visible = text !== none
      button.title = `${letters[index]}：${text}`
      button.selected = false
      mark.url = ''
    }
  }

  /** Shows whether the answer is right, but only if the request was accepted. */
  private answer(number: number) {
    const { place } = this
    const { c1, lbl_result } = this.baseui
    // Page 1 means answered, so further taps send nothing. A request that isn't taken leaves page
    // 0, and the player can tap again.
    if (c1.page || !FYYWProxy.reqSealEvent(place.slot, number).isTaken) return
    c1.page = 1
    // Keeps the floor refresh from closing the dialog before the outcome has been seen.
    this.isMet = true
    const isRight = number === this.question.right
    const chosen = this.answers[number - 1]!
    chosen.button.selected = true
    if (!isRight) chosen.mark.url = 'ui://FYYW/img_cuowu'
    // `right` counts from 1: a value of 3 marks `answers[2]`, button C. After a wrong choice both
    // marks show.
    this.answers[this.question.right - 1]!.mark.url = 'ui://FYYW/img_zhengque'
    lbl_result.text = isRight ? right : wrong
    this.closeIn(closeMs)
  }
}
