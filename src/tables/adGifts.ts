import { type Row, StaticDataManager } from './StaticDataManager'

/** The reward of the next ad. `watched` returns how many ads the player has watched for a row of `AD`. */
export function adGift(watched: (ad: number) => number): Row<'ActDailyBenefits'> {
  const rows = StaticDataManager.instance.sActDailyBenefitsDataPool.getLines()
  const last = rows.at(-1)
  if (!last) throw new Error('The table of ad gifts is empty')
  return rows.find(({ ad_id, time }) => watched(ad_id) < time) ?? last
}
