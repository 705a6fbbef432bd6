/*
 * Creates one offer per battle pass level, under the id that `passGift` assigns.
 */
import { goodsOf } from '../../gifts'
import { adLevel, passAd, passAdsADay, passGift, passLevels } from '../../pass'

/** Each level unlocks an offer: every fifth for money, one for an ad, the others free. */
function offer(level: number) {
  // Tested first, so the ad level stays an ad offer even if it is a multiple of five.
  if (level === adLevel)
    return { name: '每日战令补给', yuan: 0, contents: { starSand: 15, gold: 3000 }, limit: passAdsADay }
  // Level 7 gives 17 star sand and 7000 gold.
  if (level % 5) return { name: '战令补给', yuan: 0, contents: { starSand: 10 + level, gold: 1000 * level } }
  const isFeast = level % 10 === 0
  // Level 5 costs 6 yuan and holds 125 star sand; level 10 costs 18 and holds 150.
  return {
    name: '战令珍藏',
    yuan: isFeast ? 18 : 6,
    contents: { diamond: isFeast ? 180 : 60, summons: isFeast ? 6 : 2, starSand: 100 + level * 5 },
    look: 1,
  }
}

export default Object.fromEntries(
  Array.from({ length: passLevels }, (_, index) => index + 1).map(level => [
    passGift(level),
    { ...goodsOf({ id: passGift(level), ...offer(level) }), ad_id: level === adLevel ? passAd : 0 },
  ]),
)
