import { adventure, type Stage } from '../fights/adventure'
import { type Pack, pack } from '../goods'
import { experienceOfLevel, round } from '../growth'

/** Besides gold and star sand, the stages of a chapter give these in turn. The last one gives all of them. */
const extras: Pack[] = [{ starCandy: 2 }, { fireFeather: 5 }, { starCandy: 2 }, { hourglass: 1 }]

function reward({ order, level }: Stage) {
  const sand = 5 + Math.floor(level / 8)
  const extra = order === 10 ? Object.assign({}, ...extras) : extras[(order - 1) % extras.length]!
  return pack({
    experience: round(0.012 * experienceOfLevel(Math.floor(level))),
    gold: round(300 + 160 * (level - 1)),
    starSand: order === 10 ? 3 * sand : sand,
    ...extra,
  })
}

export default Object.fromEntries(
  adventure.flatMap(group =>
    group.stages.map(stage => [
      `${group.id}_${stage.id}`,
      {
        chapter: stage.chapter,
        order: stage.order,
        cid: stage.id,
        bg: stage.fight.ground,
        battle_id: stage.fight.id,
        reward: reward(stage),
      },
    ]),
  ),
)
