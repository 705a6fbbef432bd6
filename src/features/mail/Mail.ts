/*
 * Binds the generated mail UI, registers both mail panels under their names, and then runs the
 * init of the base class.
 */
import { MailBinder } from '#gen/ui/MailBinder'
import { ModuleBase } from '../../core/ModuleBase'
import { MailDetailPanel } from './MailDetailPanel'
import { MailPanel } from './MailPanel'

export class Mail extends ModuleBase {
  override init() {
    MailBinder.bindAll()
    this.regUI('MailPanel', MailPanel)
    this.regUI('MailDetailPanel', MailDetailPanel)
    super.init()
  }
}
