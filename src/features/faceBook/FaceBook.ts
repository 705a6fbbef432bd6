/*
 * Binds the generated UI classes and registers the panel before the base class does its own setup.
 */
import { FaceBookBinder } from '#gen/ui/FaceBookBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { FaceBookPanel } from './FaceBookPanel'

export class FaceBook extends ModuleBase {
  override init() {
    FaceBookBinder.bindAll()
    this.regUI('FaceBookPanel', FaceBookPanel)
    super.init()
  }
}
