/*
 * Supplies the red points on the two tabs of ActCardPanel, both from one check that differs only
 * in the card's id.
 */
import { GData } from '../../core/GData'
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { CardType, FunctionUnLockType } from '../../tables'

/** On while today's gift of an active card is unclaimed. */
const check = (card: number): RedPointCheck => ({
  gate: FunctionUnLockType.ACT_CARD,
  // Without a running card the optional chain gives undefined, which isn't 0, so the point stays
  // off.
  isOn: () => GData.myAdsDataPool.runningCard(card)?.today_dealed === 0,
})

export const cardRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTGIFT_CARD1_MON]: check(CardType.MONTH),
  [RedPoint.MODULE_ACTGIFT_CARD2_FOR]: check(CardType.FOREVER),
}
