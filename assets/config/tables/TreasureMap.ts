/*
 * Describes each treasure map: the quests that unlock it, the weights of its finds, its possible
 * orders and two previews. Map ids must start at 1, as they pick the entry in `opening`.
 */
import { treasureMaps } from '../finds'
import { questIds, questLists } from '../questLists'
import { ordersOf } from '../treasureOrders'

/** Quests that unlock each map. */
const opening = [
  [],
  questLists.secondMap,
  questLists.thirdMap,
  questLists.fourthMap,
  questLists.fifthMap,
  questLists.sixthMap,
].map(questIds)

export default Object.fromEntries(
  treasureMaps.map(map => {
    // The comparison with 4 is evaluated first, then matched against `rare`: quality 5 goes to
    // preview_1, quality 3 to preview_2.
    const of = (rare: boolean) => map.finds.filter(({ quality }) => quality >= 4 === rare).map(({ id }) => id)
    return [
      map.id,
      {
        name: map.name,
        icon: String(map.id),
        unlock: opening[map.id - 1],
        // Each quality is found half as often as the one below.
        treasures: map.finds.map(({ id, quality }) => [id, 640 / 2 ** quality]),
        order: ordersOf(map),
        preview_1: of(true),
        preview_2: of(false),
      },
    ]
  }),
)
