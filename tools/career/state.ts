import { mainLine, mainQuestId } from '../../assets/config/progress'
import { tables } from '../../server/tables'
import type { FYYWEvent } from '../../src/tables'
import { ask, hero } from './hero'

/** Parts of his state that features don't export. */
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
/** Some parts exist only once he has used the feature. */
export const own = <Name extends keyof Parts>(name: Name) => hero.state[name] as Parts[Name]

export const questRow = (id: number) => tables.sTaskDataPool.getLine(id)!
/** His quests that are still in the tables, as his state may come from an earlier run. */
export const quests = () => own('quests').list.filter(({ id }) => questRow(id))
/** Number of his current main quest, counted from 1. Once all are done, it is one higher than the last. */
export const mainPlace = () => {
  const [quest] = quests().filter(({ id, rewarded }) => questRow(id).typp === 2 && !rewarded)
  return quest ? quest.id - mainQuestId(0) : mainLine.length + 1
}
/** Once all main quests are done, he goes on as if he had the last one. */
export const mainQuest = () => mainLine[Math.min(mainPlace(), mainLine.length) - 1]!

export const buy = (id: number) => ask('ReqStoreBuy', { id, num: 1 })
export const indices = (count: number) => Array.from({ length: count }, (_, index) => index)

/** The hero's results since the last report. */
export const newTally = () => ({
  summons: 0,
  stages: 0,
  Arena: { won: 0, lost: 0 },
  CrossArena: { won: 0, lost: 0 },
  /** Rivals whom he has fought in the arena. */
  names: new Set<number>(),
})
export type Tally = ReturnType<typeof newTally>
export const tally = { now: newTally() }
