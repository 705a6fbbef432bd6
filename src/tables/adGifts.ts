import { type Row, StaticDataManager } from './StaticDataManager'

/** What the next watched ad brings. `watched`: how many the player has watched in all, by row of AD. */
export function adGift(watched: (ad: number) => number): Row<'ActDailyBenefits'> {
  const rows = StaticDataManager.instance.sActDailyBenefitsDataPool.getLines()
  const last = rows.at(-1)
  if (!last) throw new Error('The table of ad gifts is empty')
  return rows.find(({ ad_id, time }) => watched(ad_id) < time) ?? last
}
