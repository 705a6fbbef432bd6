import type { RespFuncReward } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { Row } from '../../tables'

/** How it stands with a stop, in the order in which they are listed. */
export enum StopState {
  CLAIMABLE,
  LOCKED,
  CLAIMED,
  /** A feature that is announced. */
  TO_COME,
}

/** The features in the order in which the player meets them, and the gifts that he has taken. */
export class MyJourneyDataPool implements PlayerPool {
  /** By the ids that open the features. None of them is ever taken back. */
  dealed: readonly number[] = []

  init() {
    this.dealed = []
  }

  onRespFuncReward({ dealed }: RespFuncReward) {
    this.dealed = [...new Set([...this.dealed, ...dealed])]
  }

  stateOf({ unlock, staytuned }: Row<'Journey'>): StopState {
    if (staytuned) return StopState.TO_COME
    if (this.dealed.includes(unlock)) return StopState.CLAIMED
    return GData.myUserInfoPool.getFunctionUnlock(unlock) ? StopState.CLAIMABLE : StopState.LOCKED
  }

  get stops() {
    const stops = GData.aaa.sJourneyDataPool.getLines().map(row => ({ row, state: this.stateOf(row) }))
    // What is announced stands where it will come: behind the locked ones.
    const place = (state: StopState) => (state === StopState.TO_COME ? StopState.LOCKED : state)
    return stops.sort((a, b) => place(a.state) - place(b.state) || a.row.id - b.row.id)
  }

  hasFuncReward() {
    return this.stops.some(({ state }) => state === StopState.CLAIMABLE)
  }
}
