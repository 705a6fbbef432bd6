import { type Pack, pack, one } from '../../goods'
import { mainLine, mainQuestId } from '../../progress'
import { type Items, quest } from '../../quests'

/** Items for the first steps in a feature, given by the quest that unlocks it. */
const starters: Record<number, Pack> = {
  4: { honeyCake: 2 },
  5: { arenaTicket: 5 },
  6: { fireFeather: 60 },
  8: { goldLeaf: 20 },
  11: { emberPiece: 30 },
  12: { stoneFire: 10 },
  /** Pays for the second rank of a fairy. */
  13: { fairyStone: 50 },
  16: { hourglass: 3 },
  /** Pays for the second trophy slot. */
  19: { endlessBreath: 100 },
  20: { gemBag: 5, gemDust: 300 },
  21: { fairyBell: 10, dragonScale: 40 },
  25: { mapPiece: 30 },
  26: { thunderCharm: 2, dewPiece: 30 },
}

/** Once all features are unlocked, every tenth quest gives material for training. */
const treats: Pack[] = [
  { phoenixFeather: 20 },
  { honeyCake: 20 },
  { dragonScale: 50 },
  { summons: 3 },
  { feast: 5 },
  { dropStone: 100 },
]
const firstTreat = 70

/**
 * At first, the main quests pay for half of the summons that they require. Stages and their rewards provide the rest.
 */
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
