import { GData } from '../../core/GData'
import { AdType, configGroups } from '../../tables'

/**
 * The price of the next try, and how many can still be bought. Prices rise; after the last one, `price` is undefined.
 */
function offerOf(name: 'legionBossPrices' | 'legionSnipePrices', bought = 0) {
  const prices = configGroups(name)[0]!
  return { price: prices[bought], left: Math.max(0, prices.length - bought), max: prices.length }
}

/** Another challenge: for diamonds, or for an ad while some are left today. */
export function challengeOffer() {
  const bought = GData.myMoLongDataPool.molongBossInfo?.fight?.num_bought
  return { ...offerOf('legionBossPrices', bought), ads: GData.myAdsDataPool.leftOf(AdType.XIELONG_NUM_AD) }
}

export const snipeOffer = () =>
  offerOf('legionSnipePrices', GData.myMoLongDataPool.molongBossInfo?.hunt?.num_bought)
