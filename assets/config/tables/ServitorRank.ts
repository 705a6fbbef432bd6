import { ladder, pack } from '../goods'
import { round } from '../growth'

/** Talent places that the ranks up to this one have added. */
const talents = [0, 1, 1, 2, 2, 3, 3, 4]

export default ladder(talents.length, rank => {
  const learns = (talents[rank - 1] ?? 0) > (talents[rank - 2] ?? 0)
  return {
    level: rank * 20,
    talent: talents[rank - 1],
    attr_rank: [1000 * (rank - 1)],
    cost_rank: pack({ gold: round(8000 * rank ** 1.8) }),
    desc: [
      `等级上限提升至${rank * 20}级`,
      `四项属性提升${(rank - 1) * 10}%`,
      learns ? '领悟一个新天赋' : '原有天赋效果增强',
    ],
  }
})
