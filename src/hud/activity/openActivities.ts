/*
 * Decides which activity icons are listed and what a tap on one does. Both functions join an
 * `Activity` row to its entry in `activities` by id. Listing only asks whether the gate is
 * unlocked, while a tap hands the gate and the opening step to `checkFunctionUnlock`.
 */
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GLog } from '../../core/GLog'
import { GModule } from '../../core/GModule'
import type { Row } from '../../tables'
import { activities } from './activities'

export type ActivityRow = Row<'Activity'>

/** `type` of an `IconSort` row. */
const Sort = { gated: 1, always: 2 } as const

/** The visible icons in table order. Some stay when the column is folded. */
export function openActivities(isFolded: boolean): ActivityRow[] {
  return GData.aaa.sActivityDataPool.getLines().filter(row => {
    const sort = GData.aaa.sIconSortDataPool.getLine(row.icon_type)
    if (!sort || row.icon_type <= 0 || (isFolded && sort.hide !== 0)) return false
    // A `type` other than these two hides the icon.
    const isListed = sort.type === Sort.always || (sort.type === Sort.gated && isUnlocked(row))
    // Only an explicit false hides it; an entry without `isOpen` counts as open.
    return isListed && activities[row.id]?.isOpen?.() !== false
  })
}

/**
 * Without a gate the row counts as locked here, though `enterActivity` opens such an entry
 * directly.
 */
function isUnlocked({ id }: ActivityRow) {
  const gate = activities[id]?.gate
  if (gate === undefined) GLog.logD('未配置的活动')
  return gate !== undefined && GData.myUserInfoPool.getFunctionUnlock(gate)
}

/** Handles a tap on an icon. */
export function enterActivity(id: number) {
  const activity = activities[id]
  if (!activity) return
  const { gate, refusal, module, panel } = activity
  // Asks for refusal and panel only when it runs, so both reflect that moment. A notice wins over
  // the panel; with neither, nothing happens.
  const enter = () => {
    const notice = refusal?.()
    const name = typeof panel === 'string' ? panel : panel()
    if (notice) GFun.showMessageNotice(notice)
    else if (name) GModule.openPanel(module, name, { page: 0 })
  }
  if (gate === undefined) enter()
  else GData.myUserInfoPool.checkFunctionUnlock(gate, enter)
}
