import { GLog } from './GLog'
import { Handler } from './Handler'
import { type LayerName, SFLayer } from './SFLayer'

/** From bottom to top. */
const layerNames: LayerName[] = ['bg', 'env', 'scene', 'gui', 'top', 'pop', 'loading', 'topmax']

/** The layers of the stage, and the handlers for taps on their empty parts. */
export class SFScene {
  private readonly layers = new Map(layerNames.map(name => [name, new SFLayer(name)]))
  private readonly taps = new Map<LayerName, Handler>()

  getLayer(name: LayerName): SFLayer {
    return this.layers.get(name)!
  }

  getAllLayer(): ReadonlyMap<LayerName, SFLayer> {
    return this.layers
  }

  /** Sets the handler for taps beside the panels of a layer. On layer "gui" the dark mask takes such taps. */
  setMaskClickFun(layer: LayerName, callback: () => void, context: unknown) {
    if (layer !== 'gui') this.taps.set(layer, Handler.create(context, callback, null, false))
  }

  tapCommonMask(layer: LayerName) {
    GLog.logD(`点击${layer}层背景遮罩！`)
    this.taps.get(layer)?.run()
  }
}
