import { mainLine, mainQuestId } from '../../progress'
import { type Items, quest } from '../../quests'

/** Every tenth quest gives something to grow with; the others keep the circle turning. */
const special: Items[] = [
  [[1, 13, 5]],
  [[1, 19, 10]],
  [[1, 17, 50]],
  [[1, 6, 60]],
  [[1, 51, 30]],
  [[1, 16, 10]],
  [[1, 25, 200]],
  [[1, 14, 10]],
  [[1, 7, 20]],
  [[1, 15, 5]],
]

function reward(place: number): Items {
  const step = Math.floor(place / 10)
  const sand = 30 + step * 10
  const extra: Items = place % 10 ? [[1, 1, 500 * (step + 1)]] : (special[(step - 1) % special.length] ?? [])
  return [[1, 4, sand], [1, 2, place % 5 ? 20 : 50], ...extra]
}

export default Object.fromEntries(
  mainLine.map(({ goal, count, param }, index) => {
    const place = index + 1
    const row = quest('main', goal, count, reward(place), param)
    // Without a panel to jump to, a finger shows the summon button.
    const guide_id = row.getway.length ? -1 : 1
    return [
      mainQuestId(place),
      { ...row, order: place, pre_task: place > 1 ? mainQuestId(index) : 0, guide_id },
    ]
  }),
)
