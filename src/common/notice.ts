import type { NoticeId } from '#gen/names'
import { GData } from '../core/GData'
import { UiKitTool } from '../core/UiKitTool'

/** What buttons of gifts say: rows of Notice. */
export const [take, taken] = [247, 289] as const

/** A text of the Notice table, with its variables filled: `noticeText(120, { value: 3 })`. */
export const noticeText = (id: NoticeId, values: Record<string, string | number> = {}) =>
  UiKitTool.setVar(GData.aaa.sNoticeDataPool.getLine(id)!.notice, Object.keys(values), Object.values(values))
