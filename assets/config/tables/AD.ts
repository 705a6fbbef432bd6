import { pack } from '../goods'
import { passAd, passAdsADay } from '../pass'
import rules from './Config/common'
import unitRules from './Config/units'

/**
 * Rewarded ads: purpose, limit per day, seconds between two, diamonds for skipping one, uses per day without an ad.
 * Only the screens of the first rows show a pause.
 */
const ad = (purpose: string, daily_limit: number, cd = 0, cost = 10, daily_free = 0) => ({
  function: purpose,
  desc: `是否花费${cost}钻石跳过广告？`,
  daily_limit,
  daily_free,
  cd,
  cost: pack({ diamond: cost }),
})

const levelUpAd = (purpose: string) => ({
  ...ad(purpose, 5, 60),
  desc: `看广告或花费10钻石，等待时间缩短${rules[166][0]![0]! / 60}分钟`,
})

export default {
  1: ad('每日福利', 5, 300),
  3: levelUpAd('魔法阵加速'),
  4: levelUpAd('宝库加速'),
  5: ad('刷新领地资源', 3),
  6: { ...ad('宠物打工加速', 3), desc: `看广告或花费10钻石，立刻获得${unitRules[167][0]![0]!}小时的打工收益` },
  7: ad('刷新精灵招募', 5),
  8: ad('刷新宠物蛋', 5),
  9: ad('自动寻宝试用', 2, 0, 20),
  10: ad('领地补给', 3),
  11: ad('魔龙挑战次数', 2, 0, 20),
  12: ad('商店补给', 3),
  3601: ad('每日补给', 3, 0, 10, 1),
  [passAd]: ad('战令补给', passAdsADay),
}
