import type { RespFuncReward } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import type { Row } from '../../tables'

/** The state of a feature in the list. The list is sorted in this order, except that `TO_COME` counts as `LOCKED`. */
export enum StopState {
  CLAIMABLE,
  LOCKED,
  CLAIMED,
  /** The feature is announced, but not available yet. */
  TO_COME,
}

/** The features in the order in which they unlock, and the gifts that the player has claimed. */
export class MyJourneyDataPool implements PlayerPool {
  /** `Unlock` rows of the features whose gifts have been claimed. Claims are never undone. */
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
    // Announced features are sorted among the locked ones, by id.
    const place = (state: StopState) => (state === StopState.TO_COME ? StopState.LOCKED : state)
    return stops.sort((a, b) => place(a.state) - place(b.state) || a.row.id - b.row.id)
  }

  hasFuncReward() {
    return this.stops.some(({ state }) => state === StopState.CLAIMABLE)
  }
}
