import type { NoticeId } from '#gen/names'
import { GData } from '../core/GData'
import { UiKitTool } from '../core/UiKitTool'

/** A text of the `Notice` table with its variables filled: `noticeText(notices.opensAfterQuests, { value: 3 })`. */
export const noticeText = (id: NoticeId, values: Record<string, string | number> = {}) =>
  UiKitTool.setVar(GData.aaa.sNoticeDataPool.getLine(id)!.notice, Object.keys(values), Object.values(values))
