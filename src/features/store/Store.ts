/*
 * Registers the store's panels by name.
 */
import { StoreBinder } from '#gen/ui/StoreBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { StoreDetailPanel } from './StoreDetailPanel'
import { StorePanel } from './StorePanel'

export class Store extends ModuleBase {
  override init() {
    // Binds the generated UI classes before any panel that uses them is registered.
    StoreBinder.bindAll()
    this.regUI('StorePanel', StorePanel)
    this.regUI('StoreDetailPanel', StoreDetailPanel)
    super.init()
  }
}
