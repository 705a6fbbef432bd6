/*
 * Runs a small dice game for one place on the seal floor. The player picks a prize, which unlocks
 * the guess; the guess goes to the server, and its answer drives the die, the text and the delayed
 * closing. The page of `c1` is also the state of the game, and `guess` relies on it to refuse taps
 * at the wrong time.
 */
import { FYYWGuessPanelUI } from '#gen/ui/FYYW'
import { noticeText } from '../../common/notice'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GTime } from '../../core/GTime'
import { configItems, notices } from '../../tables'
import { FYYWProxy } from './FYYWProxy'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { SealEventPanel } from './SealEventPanel'

/** Pages of `c1`. */
const Page = { choose: 0, guess: 1, result: 2, thrown: 3 } as const

const faces = 3
/**
 * Both times count from the throw, so the result page is visible for 2200 - 1700 = 500 ms before
 * the panel closes.
 */
const resultMs = 1700
const closeMs = 2200

/** The player chooses a prize and guesses the die: 0 for small, 1 for big. */
export class FYYWGuessPanel extends SealEventPanel<FYYWGuessPanelUI> {
  static view = FYYWGuessPanelUI
  /** Index in the list of prizes; -1 for none. */
  private prize = -1
  private die?: AnimationNode

  override initView() {
    const { nd_anim1, nd_anim2 } = this.baseui
    GAnim.playSpineAnimLoop('anniuxia', nd_anim1)
    GAnim.playSpineAnimLoop('anniushang', nd_anim2)
  }

  override addListeners() {
    super.addListeners()
    const { btn_close, btn_small, btn_big } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_small, () => this.guess(0))
    this.onTap(btn_big, () => this.guess(1))
  }

  override beforeAdd(place: SealFloorSlot) {
    super.beforeAdd(place)
    this.clearDie()
    this.baseui.lbl_say.text = noticeText(notices.diceInvitation)
    this.choose(-1)
  }

  override onRemoved() {
    super.onRemoved()
    this.clearDie()
  }

  private clearDie() {
    this.die?.release()
    this.die = undefined
  }

  /**
   * Redraws the whole list, as the mark has to leave the old prize as well. -1 matches no index
   * and returns to the first page.
   */
  private choose(prize: number) {
    const { c1, ls_reward } = this.baseui
    this.prize = prize
    c1.page = prize < 0 ? Page.choose : Page.guess
    ls_reward.show(configItems('sealDice'), (cell, item, index) =>
      cell.setInfo(item, index === prize, () => this.choose(index)),
    )
  }

  private async guess(side: 0 | 1) {
    const { place, prize } = this
    const { c1 } = this.baseui
    // Refuses a guess without a prize and a second tap, because the page changes to `thrown`
    // before the request is sent.
    if (c1.page !== Page.guess) return
    c1.page = Page.thrown
    this.isMet = true
    const result = await FYYWProxy.reqSealEvent(place.slot, prize, side)
    // During the wait the panel may have been removed or shown again for another place; the late
    // answer must then not touch it.
    if (!this.layer || place !== this.place) return
    this.isMet = !!result
    if (result) this.throwDie(result.param, side)
    else if (this.isOpen) this.choose(prize)
    else this.removeSelf()
  }

  /** The server only tells whether the die is small or big, so the face is a random one of that side. */
  private throwDie(thrown: number, guessed: number) {
    const { nd_anim, lbl_result, c1, c2 } = this.baseui
    // For small, 3 * (0 + random) gives faces 1 to 3; for big, 3 * (1 + random) gives 4 to 6. With
    // big and a random 0.5, it is 1 + floor(4.5) = 5.
    const face = 1 + Math.floor(faces * (thrown + Math.random()))
    this.die = GAnim.playSpineAnimOnceNoRecover('shaizi', nd_anim)
    this.die.show(`animation${face}`)
    lbl_result.text = noticeText(thrown === guessed ? notices.guessedRight : notices.guessedWrong)
    c2.page = thrown
    GTime.once(resultMs, this, () => {
      c1.page = Page.result
    })
    this.closeIn(closeMs)
  }
}
