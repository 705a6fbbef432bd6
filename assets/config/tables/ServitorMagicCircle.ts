import { pack } from '../goods'
import { round } from '../growth'
import { qualityNames } from '../quests'

const levels = 40
/** Best quality that the circle can summon. It rises every fourth level. */
const best = (level: number) => Math.min(qualityNames.length, 3 + Math.floor(level / 4))

/** Lowest share of pieces, out of 10,000, for a quality to be offered as a filter. */
const oftenEnough = 1500

/** Chances of the qualities in ten-thousandths: the middle rises with the level, and better pieces stay rare. */
function chances(level: number) {
  const middle = 1 + (level - 1) * 0.2
  const weights = qualityNames.map((_, index) => {
    const distance = index + 1 - middle
    return index < best(level) ? Math.exp(distance > 0 ? -1.9 * distance : 1.3 * distance) : 0
  })
  const sum = weights.reduce((total, weight) => total + weight)
  const parts = weights.map(weight => Math.floor((weight / sum) * 10000))
  // The most common quality also gets the rounding remainder.
  const common = parts.indexOf(Math.max(...parts))
  parts[common]! += 10000 - parts.reduce((total, part) => total + part)
  return parts
}

function row(level: number) {
  const parts = chances(level)
  // Auto-summon proposes the fourth choice or the last one. With a rarer quality, it would sell nearly all pieces that
  // make the hero stronger.
  const atLeast = (quality: number) => parts.slice(quality - 1).reduce((sum, part) => sum + part, 0)
  const choices = qualityNames.map((_, index) => index + 1).filter(quality => atLeast(quality) >= oftenEnough)
  return {
    cost: pack({ gold: round(300 * level ** 1.7 + 2 * level ** 3.2) }),
    schedule: 3 + Math.floor(level / 2),
    time: level < 4 ? level * 60 : round(700 * (level - 3) ** 2),
    call_cost: pack({ starSand: 1 }),
    quality_probability: parts.map((part, index) => [index + 1, part]),
    quality_show: [[parts.findIndex(part => part > 0) + 1], [best(level + 1)]],
    upper: Math.min(12, 2 + Math.floor(level / 2)),
    auto: choices.map(quality => [quality]),
    auto_show: choices.map(quality => (quality > 1 ? `${qualityNames[quality - 1]}以上` : '全部')),
  }
}

export default Object.fromEntries(Array.from({ length: levels }, (_, index) => [index + 1, row(index + 1)]))
