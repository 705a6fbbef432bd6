import { beforeEach, expect, test, vi } from 'vitest'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GModule } from '../core/GModule'
import { clock } from '../engine/clock'
import { FightType } from '../tables'
import { askForFight, onLineBack, onLineLost, onNoFight, showFight, showFightResult } from './fights'
import { celebrations } from './rewards/celebrations'
import { startPlayer } from './testing'

const seen: string[] = []
const see = (what: string) => void seen.push(what)
const gain = (what: string) =>
  celebrations.add(onEnd => {
    see(what)
    onEnd()
  })
const pass = (milliseconds: number) => {
  for (let ms = 0; ms < milliseconds; ms += 100) clock.advance(100)
  return seen.splice(0)
}

beforeEach(() => {
  startPlayer({ BattleId: { 1: { battle_type: FightType.PVE }, 9: { battle_type: FightType.DIGBOSS } } })
  vi.spyOn(GModule, 'call').mockReturnValue()
  vi.spyOn(GFun, 'showMessageNotice').mockReturnValue(undefined)
  vi.spyOn(GModule, 'openPanel').mockImplementation((_, panel) => see(panel))
  GEvent.on('EVENT_MAOXIAN_CHALLENGE', seen, () => see('next enemy'), true)
  return () => GEvent.removeAll('EVENT_MAOXIAN_CHALLENGE')
})

const record = (battle_id: number) =>
  GData.myUserInfoPool.onRespFight({
    battle_id,
    units: [],
    rounds: [],
    result: { win: 1, items: [], sp: [] },
  })

/** Plays a fight: the server's messages, and what the player sees. */
function fight() {
  askForFight(() => see('asked'))
  askForFight(() => see('asked twice'))
  GEvent.dispatch('EVENT_MAOXIAN_CHALLENGE')
  gain('reward')
}

test('nothing reveals the end of a fight before its result shows', () => {
  gain('from before')
  fight()
  record(1)
  showFight()
  onNoFight()
  expect(pass(30_000)).toEqual(['from before', 'asked', 'PvpFightPanel'])
  showFightResult()
  expect(pass(2000)).toEqual(['MaoXianResultPanel', 'next enemy', 'reward'])
})

test('a record that arrives after a reconnection is not revealed by the messages around it', () => {
  askForFight(() => see('asked'))
  onLineLost()
  pass(20_000)
  onLineBack()
  GEvent.dispatch('EVENT_MAOXIAN_CHALLENGE')
  record(1)
  showFight()
  expect(pass(6000)).toEqual(['PvpFightPanel'])
  showFightResult()
  expect(pass(100)).toEqual(['MaoXianResultPanel', 'next enemy'])
})

test.each([
  ['refused', onNoFight],
  ['lost with the line', onLineBack],
  ['lost', () => {}],
])('a fight that was %s blocks nothing', (_, end) => {
  fight()
  end()
  expect(pass(27_000)).toEqual(['asked', 'next enemy', 'reward'])
  askForFight(() => see('asked again'))
  onNoFight()
  expect(pass(2000)).toEqual(['asked again'])
})

test('a boss from the dig comes after the finds of that dig, and after a fight requested earlier', () => {
  const wheel = {}
  celebrations.hold(wheel)
  gain('reward')
  record(9)
  showFight()
  expect(pass(2000)).toEqual([])
  askForFight(() => see('asked'))
  record(1)
  showFight()
  showFightResult()
  expect(pass(2000)).toEqual(['asked', 'PvpFightPanel', 'MaoXianResultPanel'])
  celebrations.release(wheel)
  gain('from the fight')
  expect(pass(1000)).toEqual(['reward'])
  // Neither another request nor a lost connection may replace it now.
  askForFight(() => see('asked too late'))
  onLineLost()
  onLineBack()
  onNoFight()
  expect(pass(1000)).toEqual(['PvpFightPanel'])
  expect(GData.myUserInfoPool.fightInfo?.battle_id).toBe(9)
  showFightResult()
  expect(pass(2000)).toEqual(['MaoXianResultPanel', 'from the fight'])
})
