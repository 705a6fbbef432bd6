/*
 * Draws one place on the map and opens the matching panel when it is tapped. `setInfo` redraws
 * everything from the given place: the resource, the head of whoever works there and a looping
 * figure. `showFigure` starts that figure and `clear` gives it back, so the parent must call
 * `clear` when the map goes away. `effect` names the running animation, which lets an update with
 * the same gatherer leave it alone.
 */
import type { LandRes } from '#gen/proto'
import { LingDiResMainCompUI } from '#gen/ui/LingDi'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { isOwnWork, PlaceState } from './MyLingDiDataPool'

/**
 * The values are page numbers of `c1` as well as keys of `effects`.
 */
enum Gatherer {
  NOBODY,
  THIEF,
  FARMER,
}

const effects = { [Gatherer.NOBODY]: '', [Gatherer.THIEF]: 'qiezei', [Gatherer.FARMER]: 'nongfu' }
const figureScale = 0.68

/** A place on the land: its resource, and the farmers who work there. */
export class LingDiResMainComp extends LingDiResMainCompUI {
  private place?: LandRes
  private figure?: AnimationNode
  private effect = ''

  override onCreate() {
    this.nd_head.c1.page = 1
    this.nd_res.on('tap', this.open, this)
  }

  setInfo(place?: LandRes) {
    this.place = place
    this.visible = !!place && !isGone(place)
    if (!place || !this.visible) return this.clear()
    this.nd_res.setInfo(place)
    const gatherer = gathererOf(place)
    this.c1.page = gatherer
    this.showFigure(gatherer)
    if (gatherer === Gatherer.NOBODY) return
    this.nd_head.setInfo(place.worker ?? GData.myUserInfoPool.getSelfPlayerAvatar())
    this.lbl_worker.text = isOwnWork(place) ? `×${place.worker_num}` : ''
  }

  /** Runs every second. On another player's land, a resource disappears once it has been gathered. */
  showTime() {
    if (!this.place || !this.visible) return
    // Time alone can make a place disappear, without any news from the server. `setInfo` then
    // hides it and releases the figure.
    if (isGone(this.place)) this.setInfo(this.place)
    else this.nd_res.showTime()
  }

  private showFigure(gatherer: Gatherer) {
    const effect = effects[gatherer]
    if (this.effect === effect) return
    this.clear()
    if (!effect) return
    this.effect = effect
    this.figure = GAnim.playSpineAnimLoop(effect, this.nd_anim)
    this.figure.setScale(figureScale)
  }

  /** Removes the farmer's figure. */
  clear() {
    if (this.figure) GAnim.recoverSpine(this.figure)
    this.figure = undefined
    // Without this reset, `showFigure` would take the same effect for still running and show no
    // figure.
    this.effect = ''
  }

  private open() {
    if (!this.place) return
    // A missing `worker` means that the place is free or that the player's own farmers are there.
    if (this.place.worker) GView.showUI('LingDiResFightPanel', { param: this.place })
    else GView.showUI('LingDiResGetPanel', { param: this.place })
  }
}

const isGone = ({ status, owner, finish_time }: LandRes) =>
  status === PlaceState.BARE ||
  (status === PlaceState.AT_WORK && !!owner && GServer.getCountDown(finish_time) <= 0)

/** Farmers on somebody else's land are thieves. */
function gathererOf(place: LandRes): Gatherer {
  const { status, owner, worker } = place
  if (status !== PlaceState.AT_WORK) return Gatherer.NOBODY
  // The player himself is left out of both fields. On his own land with his own farmers, undefined
  // equals undefined, which gives FARMER; an owner with uid 7 and no `worker` gives THIEF.
  return owner?.uid === worker?.uid ? Gatherer.FARMER : Gatherer.THIEF
}
