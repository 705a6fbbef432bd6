/*
 * Has separate dots for unread mails and unclaimed attachments, so a mail that has been read can
 * still light the second.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'

export const mailRedPoints: RedPointChecks = {
  [RedPoint.MODULE_MAILITEM]: { isOn: () => GData.myMailDataPool.unread.length > 0 },
  [RedPoint.MODULE_MAILFUJIAN]: { isOn: () => GData.myMailDataPool.claimable.length > 0 },
}
