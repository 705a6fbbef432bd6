import { mainLine, mainQuestId } from '../../assets/config/progress'
import { tables } from '../../server/tables'
import type { FYYWEvent } from '../../src/tables'
import { ask, hero } from './hero'

/** Parts of his state that features keep to themselves. */
export interface Parts {
  quests: { list: { id: number; count: number; rewarded: number }[] }
  mail: { mails: { attachment: unknown[]; extract: number }[] }
  adventure: { chapters: Record<number, number[]>; highStage: number }
  wildBoss: { next: number; sweeps: number }
  recruits: Record<number, { list: { servitor: { pid: number; conf_id: number } }[] }>
  fairyEggs: { eggs: number[]; free: Record<number, boolean> }
  fairyLabor: { slots: number[]; until: number }
  gems: {
    gems: { id: number; conf_id: number; shape: number[] }[]
    drawings: number[]
    schemes: { info: { slot: number; gem: number }[] }[]
  }
  Arena: { rivals: number[] }
  CrossArena: { rivals: number[] }
  runes: { levels: Record<number, number>; worn: number[] }
  dig: { layer: number }
  mine: { mines: { mine_id: number; servitors: number[] }[] }
  journey: { ids: number[] }
  seal: {
    floor: number
    places: { event: FYYWEvent; params: number[] }[]
    store: { store_id: number }[]
  }
  tower: { floor: number; best: number; offer: number[]; trophies: { id: number }[]; places: number }
}
/** Some are there once the feature has been met. */
export const own = <Name extends keyof Parts>(name: Name) => hero.state[name] as Parts[Name]

export const questRow = (id: number) => tables.sTaskDataPool.getLine(id)!
/** Those that the tables still know: he may come from an earlier run. */
export const quests = () => own('quests').list.filter(({ id }) => questRow(id))
/** Of the quest that he is at: one more than there are when all are done. */
export const mainPlace = () => {
  const [quest] = quests().filter(({ id, rewarded }) => questRow(id).typp === 2 && !rewarded)
  return quest ? quest.id - mainQuestId(0) : mainLine.length + 1
}
/** When all are done he goes on as for the last one. */
export const mainQuest = () => mainLine[Math.min(mainPlace(), mainLine.length) - 1]!

export const buy = (id: number) => ask('ReqStoreBuy', { id, num: 1 })
export const indices = (count: number) => Array.from({ length: count }, (_, index) => index)

/** What he has done since it was looked at last. */
export const newTally = () => ({
  summons: 0,
  stages: 0,
  Arena: { won: 0, lost: 0 },
  CrossArena: { won: 0, lost: 0 },
  /** Rivals in the arena. */
  names: new Set<number>(),
})
export type Tally = ReturnType<typeof newTally>
export const tally = { now: newTally() }
