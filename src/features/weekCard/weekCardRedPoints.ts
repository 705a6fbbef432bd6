/*
 * Decides when the week card's red points are lit: one for owners who haven't claimed today's
 * reward, one for the gift that needs no purchase.
 */
import { GData } from '../../core/GData'
import type { RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'

const gate = FunctionUnLockType.YUANSHI
const card = () => GData.myWeekCardDataPool.weekCardData

/**
 * Without card data both stay off. The free gift is compared with 0 for this reason, as a missing
 * card gives undefined.
 */
export const weekCardRedPoints: RedPointChecks = {
  [RedPoint.MODULE_YUANSHI_WEEKCARD_PAY]: { gate, isOn: () => !!card()?.bought && !card()!.today_reward },
  [RedPoint.MODULE_YUANSHI_WEEKCARD_FREE]: { gate, isOn: () => card()?.daily_reward === 0 },
}
