/*
 * Ties the life of one auto-hunt to that of the module.
 */
import { ModuleBase } from '../../core/ModuleBase'
import { AutoHunt } from './AutoHunt'

export class Treasure extends ModuleBase {
  private readonly autoHunt = new AutoHunt()

  override dispose() {
    this.autoHunt.dispose()
    super.dispose()
  }
}
