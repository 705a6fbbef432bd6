/*
 * Gives each region of the adventure a reward for completing it, under a key made of the group's
 * id and the region's position.
 */
import { adventure } from '../fights/adventure'
import { type Pack, pack } from '../goods'

/** Besides diamonds, the chapters give these in turn. */
const extras: Pack[] = [
  { starSand: 50 },
  { honeyCake: 10 },
  { fairyBell: 10 },
  { summons: 2 },
  { phoenixFeather: 15 },
]

/**
 * Both the extras and the diamond steps restart with each group. The third region of group 2 gives
 * 120 + 20 = 140 diamonds and 10 `fairyBell`.
 */
export default Object.fromEntries(
  adventure.flatMap(({ id, regions }) =>
    regions.map((region, index) => [
      `${id}_${index + 1}`,
      {
        cid: index + 1,
        desc: `走出“${region}”`,
        chapter_reward: pack({ diamond: 60 * id + 10 * index, ...extras[index % extras.length] }),
      },
    ]),
  ),
)
