import { GData } from '../../core/GData'
import { AdType, configGroups } from '../../tables'

/** The next of a list of prices, which rise with each try; none behind the last. */
function offerOf(name: 'legionBossPrices' | 'legionSnipePrices', bought = 0) {
  const prices = configGroups(name)[0]!
  return { price: prices[bought], left: Math.max(0, prices.length - bought), max: prices.length }
}

/** One more challenge: for diamonds, or for an ad as long as there are some. */
export function challengeOffer() {
  const bought = GData.myMoLongDataPool.molongBossInfo?.fight?.num_bought
  return { ...offerOf('legionBossPrices', bought), ads: GData.myAdsDataPool.leftOf(AdType.XIELONG_NUM_AD) }
}

export const snipeOffer = () =>
  offerOf('legionSnipePrices', GData.myMoLongDataPool.molongBossInfo?.hunt?.num_bought)
