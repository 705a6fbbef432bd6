import { ActDigDetialCompUI } from '#gen/ui/ActDig'
import { markPrice } from '../../../common/icons/pictures'
import type { AnimationNode } from '../../../core/AnimationNode'
import { GAnim } from '../../../core/GAnim'
import { configItem, type Row } from '../../../tables'

/** The position of a layer relative to the current one. */
export enum Layer {
  FAR,
  CURRENT,
  NEXT,
  PASSED,
}

/** Every tenth layer hides a chest of the old kings. */
const chestEvery = 10

/** A layer of earth with its items. */
export class ActDigDetialComp extends ActDigDetialCompUI {
  /** Runs on a tap on the layer's button. */
  onDig?: () => void
  private rays?: AnimationNode

  override onCreate() {
    this.btn_buy.on('tap', () => this.onDig?.())
  }

  /** `left` are the indexes of the items that are still there. */
  setInfo({ id, cost, show_box, reward }: Row<'Caving'>, layer: Layer, left: readonly number[]) {
    this.c1.page = layer
    this.img_earth.url = `ui://ActDig/layer${layer}`
    this.img_chest.visible = id % chestEvery === 0
    this.lbl_name.setVar('value', id).flushVars()
    this.lbl_cost.setVar('value', cost).flushVars()
    markPrice(this.lbl_cost, { ...configItem('dig'), count: cost })
    this.btn_buy.title = layer === Layer.NEXT ? '下一层' : '挖 掘'
    const isFresh = layer === Layer.NEXT || layer === Layer.FAR
    this.ls_item.show([...show_box, ...reward], (place, item, index) =>
      place.setInfo(item, isFresh || left.includes(index)),
    )
    this.light()
  }

  /** Lights up these places. Without places, turns the light off and shows the button again. */
  light(lit?: readonly number[]) {
    this.c2.page = lit ? 1 : 0
    if (!lit) this.rays?.release()
    this.rays = lit && (this.rays ?? GAnim.playSpineAnimLoop('teichang', this.nd_anim))
    for (const [index, place] of this.ls_item.rows.entries()) place.light(!!lit?.includes(index))
  }

  /** A grey button still takes taps, to say why it is grey. While an answer is pending, it takes none. */
  showButton(isGrey: boolean, isWaiting: boolean) {
    this.btn_buy.grayed = isGrey || isWaiting
    this.btn_buy.touchable = !isWaiting
  }
}
