/*
 * Plays logins of a real server world into the client's message handlers, without network or
 * screen. The set-up fills the same registries as the client's start, then replaces what would
 * send, log or show a tutorial. `logIn` records the encoded messages, and `take` resets the
 * client, handles them and returns a comparable copy of its state. The test compares the copies
 * for two orders of the same messages.
 */
import { expect, it, vi } from 'vitest'
import { features as rules } from '../../server/features'
import { loadTables } from '../../server/tables'
import { enter, newPlayer } from '../../server/testing'
import { GData } from '../core/GData'
import { GLog } from '../core/GLog'
import { GStage } from '../core/GStage'
import type { Component } from '../engine/ui'
import { GRedPoint } from '../hud/GRedPoint'
import { Guide } from '../hud/guide/Guide'
import { RedPoint } from '../hud/RedPoint'
import { commonHub } from '../net/commonHub'
import { GNet } from '../net/GNet'
import { type Draft, decode, encode, type MessageName, type Messages, type RequestName } from '../proto'
import { features } from './features'

const pools = Object.assign({}, ...features.map(feature => feature.pools)) as object
const hub = Object.assign({}, commonHub, ...features.map(feature => feature.hub)) as Record<
  string,
  (message: object) => void
>

loadTables()
GData.addPools(pools)
for (const { redPoints } of features) if (redPoints) GRedPoint.add(redPoints)
GLog.LOG_ENABLE = false
for (const log of ['logFramework', 'logSDK'] as const) vi.spyOn(GLog, log).mockReturnValue()
vi.spyOn(GNet, 'sendMsg').mockReturnValue(true)
GNet.init()
GRedPoint.init()
GStage.stage = { on: () => {} } as unknown as Component
const begun: number[] = []
// Records the lesson's id in place of starting it, so that the lessons begun can be compared too.
vi.spyOn(Guide.prototype, 'showGuide').mockImplementation(id => begun.push(id))
new Guide().init()

const { world } = newPlayer(...rules)

/** All messages that the server sends at a login, sorted by name. */
function logIn(account: string) {
  const sent = new Map<MessageName, Uint8Array[]>()
  // Bodies are grouped by name, so messages of one name keep their order even when the names are
  // reversed.
  const send = (name: MessageName, _: number, body: Uint8Array) =>
    void sent.set(name, [...(sent.get(name) ?? []), body])
  const player = enter(world, account, { send, close: () => {} })
  return { player, sent: [...sent] }
}

/** The client's state after these messages. */
function take(sent: [MessageName, Uint8Array[]][]) {
  GData.initDynamicData()
  // Emptied in place, as the mock of `showGuide` pushes to this very array.
  begun.length = 0
  for (const [name, bodies] of sent) for (const body of bodies) hub[name]?.(decode(name, body))
  const redPoints = Object.values(RedPoint).map(key => [key, GRedPoint.getRedPointCnt(key)])
  const plain = (name: string, value: unknown) => {
    // `summons` refers back to its pool and changes during the test.
    if (name === 'summons') return
    // JSON would turn each map and set into `{}` and hide differences. Sets are sorted because the
    // order of insertion may depend on that of the messages.
    return value instanceof Map ? Object.fromEntries(value) : value instanceof Set ? [...value].sort() : value
  }
  return { redPoints, begun: [...begun], pools: JSON.parse(JSON.stringify(pools, plain)) }
}

it('a login leads to the same state whatever the order of its messages', () => {
  const { player } = logIn('ann')
  // The message is encoded and decoded again, so the handler gets it in the form that it has after
  // transport.
  const ask = <N extends RequestName>(name: N, message: Draft<Messages[N]>) =>
    player.run(() => world.requests[name]!(player, decode(name, encode(name, message)) as never))
  for (const gmCmd of [
    ...['level 90', 'unlock', 'circle 8', 'servitor 3 1', 'seal 5', 'stonescore 900', 'wing 9', 'gem 1 9'],
    ...['fairy 2 26', 'fairy 3 3', 'fairy 8 1', 'mineevent', 'gardenevent', 'digevent'],
  ])
    ask('ReqGmCmd', { gmCmd })
  // The client must know the fairies before the next line can pick two of them by id.
  take(logIn('ann').sent)
  const [beside, atWork] = GData.myFairyDataPool.fairyOwnList.map(({ msg }) => msg.id)
  ask('ReqFairySetOut', { id: beside })
  ask('ReqFairyLaborSet', { index: 0, fairy_id: atWork })
  ask('ReqClientDataSet', { data: [{ key: 'GUIDE', value: '{"guidedone":[10,11,12,13,14]}' }] })

  // `ann` has stored lessons 10 to 14 as done and begins none, while a new account begins lesson
  // 10.
  for (const [account, lessons] of Object.entries({ ann: [], new: [10] })) {
    const { sent } = logIn(account)
    // The last name stays last in both runs, so the order is free just for those before it.
    const end = sent.pop()!
    const expected = take([...sent, end])
    expect(expected.begun).toEqual(lessons)
    expect(take([...sent.reverse(), end])).toEqual(expected)
  }
})
