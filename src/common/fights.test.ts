/*
 * Checks when fights, results and delayed rewards become visible, with the server's messages fed
 * straight to the handlers. `seen` collects in order what is sent and shown; pass moves the clock,
 * then returns that list and empties it. Each expectation therefore covers just what happened
 * since the previous pass.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GModule } from '../core/GModule'
import { clock } from '../engine/clock'
import { hearAnswer, hearHeartbeat, onLineLost } from '../net/answers'
import { GNet } from '../net/GNet'
import { FightType, notices } from '../tables'
import { FightProxy, showFight, showFightResult } from './fights'
import { celebrations } from './rewards/celebrations'
import { startPlayer } from './testing'
import { userHub } from './userHub'

const seen: string[] = []
const see = (what: string) => void seen.push(what)
const gain = (what: string) =>
  celebrations.add(onEnd => {
    see(what)
    onEnd()
  })
const pass = async (milliseconds: number) => {
  for (let ms = 0; ms < milliseconds; ms += 100) {
    clock.advance(100)
    // Promise callbacks, such as the one in FightProxy that ends an unanswered fight, need the
    // test to yield, so each step of the clock gives them nine turns.
    for (let step = 0; step < 9; step++) await undefined
  }
  return seen.splice(0)
}
class Console extends FightProxy {
  static reqFight = (gmCmd: string) => this.fight('ReqGmCmd', { gmCmd })
}
const ask = (what: string) => Console.reqFight(what)
const refuse = () => hearAnswer('RespErr', { route: 'ReqGmCmd' })
const reconnect = () => {
  onLineLost()
  GEvent.dispatch('EVENT_RECONNECT_FINISH')
}
const beat = (count: number) => {
  for (let beats = 0; beats < count; beats++) hearHeartbeat()
}

beforeEach(() => {
  // Id 1 is an ordinary fight, id 9 a boss that comes without a request.
  startPlayer({ BattleId: { 1: { battle_type: FightType.PVE }, 9: { battle_type: FightType.DIGBOSS } } })
  vi.spyOn(GModule, 'call').mockReturnValue()
  vi.spyOn(GFun, 'showMessageNotice').mockReset().mockReturnValue(undefined)
  vi.spyOn(GModule, 'openPanel').mockImplementation((_, panel) => see(panel))
  // Notes the first field, here gmCmd. The new length is never 0, so sending reports true.
  vi.spyOn(GNet, 'sendMsg').mockImplementation((_, message) => !!seen.push(Object.values(message)[0]))
  GEvent.on('EVENT_MAOXIAN_FIGHT', seen, showFight)
  GEvent.on('EVENT_MAOXIAN_CHALLENGE', seen, () => see('next enemy'), true)
  return () => GEvent.removeAll('EVENT_MAOXIAN_CHALLENGE')
})

/** The record of a fight arrives. */
const record = (battle_id: number) => {
  const rounds = [{ round: 1, round_unit: [] }]
  const message = { battle_id, units: [], rounds, result: { win: 1, items: [], sp: [] } }
  userHub.RespFight!(message)
  hearAnswer('RespFight', message)
}

/** Plays a fight: the server's messages, and what the player sees. */
function fight() {
  // Only this one is sent: the second finds a request pending and returns false.
  ask('asked')
  ask('asked twice')
  GEvent.dispatch('EVENT_MAOXIAN_CHALLENGE')
  gain('reward')
}

test('nothing reveals the end of a fight before its result shows', async () => {
  gain('from before')
  fight()
  record(1)
  // An error that comes after the record must not end the fight that is on.
  refuse()
  expect(await pass(30_000)).toEqual(['from before', 'asked', 'PvpFightPanel'])
  showFightResult()
  expect(await pass(2000)).toEqual(['MaoXianResultPanel', 'next enemy', 'reward'])
})

test('a record that arrives after a reconnection is not revealed by the messages around it', async () => {
  ask('asked')
  onLineLost()
  await pass(20_000)
  reconnect()
  GEvent.dispatch('EVENT_MAOXIAN_CHALLENGE')
  record(1)
  beat(1)
  expect(await pass(6000)).toEqual(['PvpFightPanel'])
  showFightResult()
  expect(await pass(100)).toEqual(['MaoXianResultPanel', 'next enemy'])
})

test.each([
  ['refused', refuse],
  [
    'lost with the line',
    () => {
      reconnect()
      beat(1)
    },
  ],
  ['never answered', () => beat(4)],
])('a fight that was %s blocks nothing, even if a boss from the dig came meanwhile', async (_, end) => {
  fight()
  // FightProxy doesn't accept a boss from the dig as the answer, so the request stays open and
  // everything goes on waiting.
  record(9)
  expect(await pass(10_000)).toEqual(['asked'])
  end()
  // Screens resume at once and celebrations a second later. The boss is queued behind the reward,
  // and its panel opens after a warning of 1200 ms.
  expect(await pass(27_000)).toEqual(['next enemy', 'reward', 'PvpFightPanel'])
  showFightResult()
  expect(await pass(2000)).toEqual(['MaoXianResultPanel'])
  ask('asked again')
  refuse()
  expect(await pass(2000)).toEqual(['asked again'])
})

test('a fight requested right after a reconnection is not lost, however slow the line is', async () => {
  onLineLost()
  await pass(2000)
  ask('asked')
  GEvent.dispatch('EVENT_RECONNECT_FINISH')
  beat(1)
  await pass(3000)
  ask('asked again')
  record(1)
  // 'asked again' is missing because the first request was still pending and blocked it.
  expect(await pass(100)).toEqual(['PvpFightPanel'])
  expect(GFun.showMessageNotice).not.toHaveBeenCalledWith(notices.lostWithLine)
  showFightResult()
  expect(await pass(2000)).toEqual(['MaoXianResultPanel'])
})

test.each([
  [9, 1],
  [1, 9],
])('a boss from the dig comes after the finds of that dig, and after any other fight', async (...ids) => {
  const wheel = {}
  // A second holder besides the fight: the reward, and the boss behind it, still wait after the
  // result has shown.
  celebrations.hold(wheel)
  gain('reward')
  ask('asked')
  for (const id of ids) record(id)
  // The record of a boss is stored only when its warning is over, so it can't replace the one on
  // show.
  expect(GData.myUserInfoPool.fightInfo?.battle_id, 'the result belongs to this fight').toBe(1)
  showFightResult()
  expect(await pass(2000)).toEqual(['asked', 'PvpFightPanel', 'MaoXianResultPanel'])
  celebrations.release(wheel)
  gain('from the fight')
  // One second is shorter than the warning, so the boss already blocks other fights and
  // celebrations, but its panel isn't open yet.
  expect(await pass(1000)).toEqual(['reward'])
  // Neither another request nor a lost connection may replace it now.
  ask('asked too late')
  reconnect()
  refuse()
  expect(await pass(1000)).toEqual(['PvpFightPanel'])
  expect(GData.myUserInfoPool.fightInfo?.battle_id).toBe(9)
  showFightResult()
  expect(await pass(2000)).toEqual(['MaoXianResultPanel', 'from the fight'])
})
