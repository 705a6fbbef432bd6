import { type Pack, pack, one } from '../../goods'
import { mainLine, mainQuestId } from '../../progress'
import { type Items, quest } from '../../quests'

/** What the first steps in a feature take: paid by the quest that opens it. */
const starters: Record<number, Pack> = {
  4: { honeyCake: 2 },
  5: { arenaTicket: 5 },
  6: { fireFeather: 60 },
  8: { goldLeaf: 20 },
  11: { emberPiece: 30 },
  12: { stoneFire: 10 },
  /** Opens the second rank of a pet. */
  13: { fairyStone: 50 },
  16: { hourglass: 3 },
  /** Opens the second place for trophies. */
  19: { endlessBreath: 100 },
  20: { gemBag: 5, gemDust: 300 },
  21: { fairyBell: 10, dragonScale: 40 },
  25: { mapPiece: 30 },
  26: { thunderCharm: 2, dewPiece: 30 },
}

/** Every tenth quest gives something to grow with, once all features are open. */
const treats: Pack[] = [
  { phoenixFeather: 20 },
  { honeyCake: 20 },
  { dragonScale: 50 },
  { summons: 3 },
  { feast: 5 },
  { dropStone: 100 },
]
const firstTreat = 70

/** The line pays for half of the summons that it asks for at first: stages and their rewards bring the rest. */
const sandOf = (step: number) => 12 + 3 * Math.min(step, 9) + Math.max(0, step - 9)

function reward(place: number, opens: number[]): Items {
  const step = Math.floor(place / 10)
  const treat = place % 10 || place < firstTreat ? undefined : treats[((place - firstTreat) / 10) % treats.length]
  const extra = opens.map(feature => starters[feature]).find(Boolean) ?? treat ?? { gold: 500 * (step + 1) }
  return pack({ starSand: sandOf(step), diamond: place % 5 ? 20 : 50, ...extra })
}

export default Object.fromEntries(
  mainLine.map(({ goal, count, param, opens = [], frame }, index) => {
    const place = index + 1
    const special: Items = frame ? one({ frame }) : []
    const row = quest('main', goal, count, [...special, ...reward(place, opens)], param)
    // Without a panel to jump to, a finger shows the summon button.
    const guide_id = row.getway.length ? -1 : 1
    const pre_task = index ? mainQuestId(index) : 0
    return [mainQuestId(place), { ...row, order: place, pre_task, guide_id }]
  }),
)
