/*
 * Gives access to the mail panels, and binds the generated mail UI on loading.
 */
import { MailBinder } from '#gen/ui/MailBinder'

export { MailDetailPanel } from './MailDetailPanel'
export { MailPanel } from './MailPanel'

MailBinder.bindAll()
