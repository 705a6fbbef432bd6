import { ladder, pack } from '../goods'
import { round } from '../growth'

const ranks = 8

export default ladder(ranks, rank => ({
  level: rank * 20,
  /** Each rank after the first brings a talent. */
  talent: rank - 1,
  attr_rank: [1000 * (rank - 1)],
  cost_rank: pack({ gold: round(8000 * rank ** 1.8) }),
  desc: [`等级上限提升至${rank * 20}级`, `四项属性加成${(rank - 2) * 10}% → ${(rank - 1) * 10}%`, '领悟一个新天赋'],
}))
