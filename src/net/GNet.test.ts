/*
 * Exercises the network layer from the socket up to the request kinds of BaseProxy, with
 * FakeSocket in place of the browser's WebSocket and fake timers in place of real time. The tests
 * open a socket, play the server by handing it frames, and then look at what was sent, which
 * handlers ran and how requests were settled. GNet, GEvent and the waiting requests are shared
 * state that outlives a test, so the setup steps before each test have to reset them.
 */
import { afterEach, beforeEach, describe, expect, it, type MockInstance, vi } from 'vitest'
import type { RespErr } from '#gen/proto'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLog } from '../core/GLog'
import { GView } from '../core/GView'
import { Handler } from '../core/Handler'
import { clock } from '../engine/clock'
import { encodePackage, PackageType } from '../proto/frames'
import { BaseProxy } from './BaseProxy'
import { CommonProxy } from './CommonProxy'
import { GNet } from './GNet'
import { FakeSocket, message, pass } from './testing'

/**
 * Listeners on these events are removed before each test. Otherwise a listener of an earlier test,
 * such as the one that starts reconnecting, would also react to later sockets.
 */
const socketEvents = [
  'EVENT_CONNECT_SUCCESS',
  'EVENT_CONNECT_CLOSE',
  'EVENT_CONNECT_ERROR',
  'EVENT_CONNECT_DISSCONNECT',
  'EVENT_RECEIVE_DATA',
  'EVENT_HEARTBEAT',
  'EVENT_REFUSED',
] as const

const heartbeat = encodePackage(PackageType.heartbeat)
const hex = (bytes: Uint8Array[]) => bytes.map(item => Buffer.from(item).toString('hex'))
let errors: string[]
let success: () => void
let failure: () => void

/**
 * Without acceptance the socket stays at its very beginning, so that a test can go through opening
 * and handshake step by step.
 */
function connect(accepted = true) {
  GNet.connect('game', 900, '?psid=web1', Handler.create(null, success), Handler.create(null, failure))
  if (accepted) FakeSocket.last.accept()
  return FakeSocket.last
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  FakeSocket.all = []
  errors = []
  success = vi.fn()
  failure = vi.fn()
  vi.spyOn(GLog, 'logE').mockImplementation(text => void errors.push(text))
  for (const kind of ['log', 'warn', 'info', 'error'] as const) vi.spyOn(console, kind).mockReturnValue()
  for (const event of socketEvents) GEvent.removeAll(event)
  // Comes after the removal of the listeners, so that anything it registers on those events stays.
  GNet.init()
})

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

describe('connection', () => {
  it('shakes hands, then reports success', () => {
    const socket = connect(false)
    expect(socket.address).toBe('ws://game:900/ser?psid=web1')
    socket.open()
    // An open socket is not yet a connection: success is reported only after the server has
    // answered the handshake.
    expect(success).not.toHaveBeenCalled()
    socket.shake()
    expect(hex(socket.sent)).toEqual(['01000000', '02000000'])
    expect(success).toHaveBeenCalledOnce()
    socket.end()
    expect(failure, 'it had succeeded').not.toHaveBeenCalled()
  })

  it('is encrypted when the page is', () => {
    vi.stubGlobal('location', { protocol: 'https:' })
    // Port 0 leaves the port out of the address altogether.
    GNet.connect('game', 0, '')
    expect(FakeSocket.last.address).toBe('wss://game/ser')
  })

  // Code 200 alone is refused as well, since the reply lacks the `sys` part that an accepted
  // handshake carries in the tests below.
  it.each([{ code: 501 }, { code: 500 }, { code: 200 }, null])('%j refuses it', reply => {
    const lost = vi.fn()
    GEvent.on('EVENT_CONNECT_DISSCONNECT', null, lost)
    const socket = connect(false)
    socket.open()
    socket.shake(reply!)
    expect(GNet.isConnect()).toBe(false)
    // The refusal has already ended the connection, so the later end of the socket must not report
    // the failure or the loss a second time.
    socket.end()
    expect([failure, lost, success].map(mock => vi.mocked(mock).mock.calls.length)).toEqual([1, 1, 0])
  })

  it('ignores reports of the previous socket', () => {
    const old = connect()
    GNet.clearNet()
    const socket = connect()
    const lost = vi.fn()
    GEvent.on('EVENT_CONNECT_DISSCONNECT', null, lost)
    old.end()
    expect(GNet.isConnect()).toBe(true)
    // The latest socket still reports its own end after clearNet, whereas the one it replaced
    // stays silent both before and after.
    GNet.clearNet()
    old.end()
    expect(lost).not.toHaveBeenCalled()
    socket.end()
    expect(lost).toHaveBeenCalledOnce()
  })

  it('ends when the server is silent for two heartbeats', () => {
    const lost = vi.fn()
    GEvent.on('EVENT_CONNECT_DISSCONNECT', null, lost)
    const socket = connect()
    socket.receive(heartbeat)
    expect(hex(socket.sent)).toEqual(['03000000'])
    pass(15_000)
    // Any message restarts the wait, not just a heartbeat. The limit of 20 s counts from here, so
    // the line is still up 19.8 s later, which is 34.8 s after the heartbeat, and is down at 35 s.
    socket.receive(message('RespMails'))
    pass(19_800)
    expect(GNet.isConnect()).toBe(true)
    pass(200)
    expect(GNet.isConnect()).toBe(false)
    expect(errors).toContain('server heartbeat timeout')
    expect(lost, 'long before the transport notices').toHaveBeenCalledOnce()
    socket.end()
    expect(lost).toHaveBeenCalledOnce()
  })

  it('neither lives nor ignores repeated requests any longer when the device has set its clock back', () => {
    const socket = connect()
    // Measured by the device's clock, a whole day would have to pass before any limit is reached.
    // The repeat after 1 s must still go out, and the silent line must still end after 1 + 1 +
    // 18.1 s, just over the 20 s limit.
    vi.setSystemTime(Date.now() - 86_400_000)
    pass(1000)
    CommonProxy.reqGmCmd('on')
    pass(1000)
    CommonProxy.reqGmCmd('on')
    expect(socket.requests).toHaveLength(2)
    pass(18_100)
    expect(GNet.isConnect()).toBe(false)
  })

  it('sends no heartbeat when the server wants none', () => {
    const socket = connect(false)
    socket.open()
    // This handshake names no heartbeat interval. The client then neither answers the heartbeat
    // nor ends the line after ten silent minutes.
    socket.shake({ code: 200, sys: { dict: { RespMails: 6 } } })
    socket.receive(heartbeat)
    pass(600_000)
    expect(hex(socket.sent)).toEqual(['01000000', '02000000'])
    expect(GNet.isConnect()).toBe(true)
  })
})

describe('reconnection', () => {
  beforeEach(() => {
    // The stub connects at once, so the number of its calls is the number of attempts. The
    // listener below starts them whenever a connection is lost.
    GNet.reqReconnect = vi.fn(() => GNet.reconnect('game', 900, ''))
    GEvent.on('EVENT_CONNECT_DISSCONNECT', null, () => GNet.needReconnecting() && GNet.startReconnect())
    GNet.setNeedReconnect(true)
  })

  const attempts = () => vi.mocked(GNet.reqReconnect).mock.calls.length

  it('is tried every 5 s without a limit', () => {
    connect().end()
    expect(attempts()).toBe(1)
    // The first attempt follows the loss immediately. Each later one has not begun after 4.9 s but
    // has after 5.1 s.
    for (const expected of [2, 3, 4, 5]) {
      FakeSocket.last.end()
      pass(4900)
      expect(attempts()).toBe(expected - 1)
      pass(200)
      expect(attempts()).toBe(expected)
    }
  })

  it('gives up an attempt that hangs', () => {
    connect().end()
    // A socket that never opens gets 20 s, and one that opens but gets no handshake gets 10 s. In
    // both cases the next attempt has begun 0.1 s after the limit.
    for (const [hang, patience] of [
      [() => {}, 20_000],
      [() => FakeSocket.last.open(), 10_000],
    ] as const) {
      const before = attempts()
      hang()
      pass(patience - 200)
      expect(attempts()).toBe(before)
      pass(300)
      expect(attempts()).toBe(before + 1)
    }
  })

  it('succeeds on a slow line, where the socket and the handshake take some seconds each', () => {
    connect().end()
    const socket = FakeSocket.last
    // Together the two steps take 25 s, more than either limit. This works only because the
    // handshake has a limit of its own that starts when the socket opens.
    pass(18_000)
    socket.open()
    pass(7000)
    socket.shake()
    expect([GNet.isConnect(), attempts()]).toEqual([true, 1])
  })

  it('stops at the login screen', () => {
    connect().end()
    FakeSocket.last.end()
    // A retry is already due within 5 s at this point, and leaving must cancel it as well as the
    // wish to reconnect.
    GFun.clearNet?.()
    pass(60_000)
    expect([attempts(), GNet.needReconnecting()]).toEqual([1, false])
  })

  it('continues after the last handled message', () => {
    GNet.on('RespMails', null, () => {})
    const socket = connect()
    socket.receive(message('RespMails', 7))
    socket.end()
    // The index survives the loss and the failed attempt, so that the server can continue after
    // message 7. Only a fresh connect sets it back to 0.
    expect(GNet.getCurProtoIdx()).toBe(7)
    FakeSocket.last.end()
    connect()
    expect(GNet.getCurProtoIdx(), 'a new login starts anew').toBe(0)
  })
})

describe('messages', () => {
  it('reach their handler in order; every tenth is acknowledged', () => {
    const seen: number[] = []
    GNet.on('RespCoin', null, ({ coins }) => seen.push(coins[0]!.num))
    const socket = connect()
    const coin = (index: number) => message('RespCoin', index, { coins: [{ id: 1, num: index }] })
    // Indexes 0 and 10 are multiples of ten and are acknowledged. RespMails has no handler here,
    // so its index 20 is neither acknowledged nor remembered, and the current index stays at 11.
    socket.receive(coin(0), coin(9), coin(10), coin(11), message('RespMails', 20))
    expect(seen).toEqual([0, 9, 10, 11])
    expect(socket.acknowledged).toEqual([0, 10])
    expect(GNet.getCurProtoIdx()).toBe(11)
  })

  it('count as handled when their handler throws, and stop no other', () => {
    const next = vi.fn()
    GNet.on('RespCoin', null, () => {
      throw new Error('no such coin')
    })
    GNet.on('RespMails', null, next)
    const socket = connect()
    // With logging switched off, the handler's error must still reach the console, which is
    // checked below.
    GLog.LOG_ENABLE = false
    socket.receive(message('RespCoin', 10), message('RespMails', 11))
    GLog.LOG_ENABLE = true
    expect(next).toHaveBeenCalledOnce()
    expect(socket.acknowledged).toEqual([10])
    expect(vi.mocked(console.error).mock.calls.flat()).toContainEqual(new Error('no such coin'))
  })

  it('wait while the connection is paused', () => {
    const seen = vi.fn()
    GNet.on('RespMails', null, seen)
    const socket = connect()
    GNet.pause()
    socket.receive(message('RespMails', 1), message('RespMails', 2))
    // Waiting messages do not move the index, because it stands for what has been handled and not
    // for what has arrived.
    expect([seen.mock.calls.length, GNet.getCurProtoIdx()]).toEqual([0, 0])
    GNet.resume()
    expect([seen.mock.calls.length, GNet.getCurProtoIdx()]).toEqual([2, 2])
  })

  it('are dropped alone when they are malformed', () => {
    const seen = vi.fn()
    GNet.on('RespMails', null, seen)
    const socket = connect()
    const data = (...bytes: number[]) => encodePackage(PackageType.data, Uint8Array.from(bytes))
    const unknownRoute = data(7, 99, 99, 0, 0, 0, 1)
    const brokenBody = data(7, 0, 6, 0, 0, 0, 1, 0x0a, 50)
    // The good message comes last in the same batch, so it is seen only if none of the bad frames
    // before it stops the loop.
    socket.receive(data(7, 0), unknownRoute, brokenBody, encodePackage(9), message('RespMails'))
    socket.receive(Uint8Array.of(4, 0, 0, 9, 1))
    expect(seen).toHaveBeenCalledOnce()
  })

  it('of a refused request show the reason to the player, and release what waits for the answer', () => {
    vi.spyOn(GData.aaa.sNoticeDataPool, 'getLine').mockImplementation(id =>
      id === 161 ? { id, notice: '所需道具不足' } : null,
    )
    const toast = vi.spyOn(GFun, 'showMessage').mockReturnValue(undefined)
    const routes: string[] = []
    GEvent.on('EVENT_REFUSED', null, (_, { route }: RespErr) => routes.push(route))
    // Code 3 has a fixed text and 161 a row in the notice table. Code 7 has neither, and 9999 has
    // no row, so both stay silent. The event is raised for all four, as whatever waits for the
    // answer must be released even when there is nothing to tell the player.
    connect().receive(
      message('RespErr', 1, { code: 3, route: 'ReqRename' }),
      message('RespErr', 2, { code: 7, route: 'ReqQuestGetReward' }),
      message('RespErr', 3, { code: 161, route: 'ReqUnlockAbility' }),
      message('RespErr', 4, { code: 9999 }),
    )
    expect(toast.mock.calls).toEqual([['名称已存在'], ['所需道具不足']])
    expect(routes).toEqual(['ReqRename', 'ReqQuestGetReward', 'ReqUnlockAbility', ''])
  })
})

describe('requests', () => {
  it('keep the fields that a later request of the same name leaves out', () => {
    class SessionProxy extends BaseProxy {
      static req = (fields: object) => SessionProxy.send('ReqReconnect', fields)
    }
    const socket = connect()
    SessionProxy.req({ uid: 1, commit_id: 2 })
    SessionProxy.req({ uid: 3 })
    // An explicit undefined overwrites the stored uid, so the field is missing from the request,
    // while commit_id 2 is still kept from the first call.
    SessionProxy.req({ uid: undefined })
    expect(socket.requests).toEqual([
      ['ReqReconnect', { uid: 1, commit_id: 2 }],
      ['ReqReconnect', { uid: 3, commit_id: 2 }],
      ['ReqReconnect', { commit_id: 2 }],
    ])
  })

  it('of a double tap are sent once; the same one is sent again after another request, after a message of the server, or later', () => {
    const socket = connect()
    const tap = (text: string) => {
      CommonProxy.reqGmCmd(text)
      return socket.requests.length
    }
    // Only the last request is compared: after "off", "on" counts as new again, so five taps send
    // three requests.
    expect([tap('on'), tap('on'), tap('off'), tap('on'), tap('on')]).toEqual([1, 1, 2, 3, 3])
    socket.receive(heartbeat)
    expect(tap('on'), 'a heartbeat is no answer').toBe(3)
    socket.receive(message('RespCoin'))
    expect([tap('on'), tap('on')]).toEqual([4, 4])
    pass(1000)
    expect(tap('on')).toBe(5)
  })

  it('are dropped without a connection or a route', () => {
    CommonProxy.reqGmCmd('help')
    // The request made before this connection is dropped for good and not sent later.
    const socket = connect()
    GNet.sendMsg('ReqArenaRecord', {})
    expect(socket.sent).toEqual([])
    expect(errors).toContain('没有找到协议:ReqArenaRecord，当前routeMap包含的协议有：')
  })
})

describe('a request that expects an answer', () => {
  class Console extends BaseProxy {
    static reqCommand = (gmCmd: string) => this.ask('ReqGmCmd', 'RespGmCmd', { gmCmd })
    /**
     * Takes either of two answers. RespCoin has no code and matches at once, while RespGmCmd
     * matches only if its code equals the uid.
     */
    static reqCoins = (uid: number) =>
      this.ask(
        'ReqReconnect',
        ['RespCoin', 'RespGmCmd'],
        { uid },
        answer => !('code' in answer) || answer.code === uid,
      )
    static purchase = (gmCmd: string) => this.buy('ReqGmCmd', 'RespGmCmd', { gmCmd })
    static claim = (gmCmd: string) => this.once('ReqGmCmd', 'RespGmCmd', { gmCmd })
  }
  let socket: FakeSocket
  let results: unknown[]
  let told: MockInstance

  beforeEach(() => {
    results = []
    told = vi.spyOn(GFun, 'showMessageNotice').mockReturnValue(undefined)
    // Requests still waiting from an earlier test would block or queue those of the next one; a
    // logout drops them without a message to the player.
    GEvent.dispatch('EVENT_LOGIN_OUT')
    socket = connect()
  })

  // Notes at once whether the request was taken, and later how it ended. "nothing" stands for
  // every end without an answer: refused, dropped or lost.
  const wish = (text: string) => {
    const outcome = Console.reqCommand(text)
    if (outcome.isTaken) results.push(`${text} taken`)
    outcome.then(message => results.push(`${text} ${message?.code ?? 'nothing'}`))
  }
  const sent = () => socket.requests.map(([, fields]) => Object.values(fields!)[0])
  const answer = (code: number) => socket.receive(message('RespGmCmd', 1, { code }))
  // Promises settle in microtasks, which fake timers do not run, so a few turns are awaited here.
  // The results are emptied, so each call returns only what is new, and sorted, so the order of
  // settling does not matter.
  const settled = async () => {
    for (let step = 0; step < 9; step++) await undefined
    return results.splice(0).sort()
  }

  // The heartbeats keep the line alive, which would otherwise end after 20 s, so that only the
  // patience for the answer runs out.
  const waitInVain = (heartbeats: number) => {
    for (let beat = 0; beat < heartbeats; beat++) {
      pass(10_000)
      socket.receive(heartbeat)
    }
  }

  /** The server sends the missed messages, and a heartbeat behind them. */
  const reconnect = (...missed: Uint8Array[]) => {
    socket = connect()
    // Requests from an earlier connection are judged lost at the first heartbeat after this event,
    // since the missed messages come before it.
    GEvent.dispatch('EVENT_RECONNECT_FINISH')
    socket.receive(...missed, heartbeat)
  }

  it('is sent once until it is answered; others are queued', async () => {
    for (const text of ['a', 'b', 'a', 'b', 'c']) {
      wish(text)
      // Longer than the 1 s in which a plain double tap is ignored, so the second "a" is held back
      // only because the first is unanswered.
      pass(1200)
    }
    expect(sent()).toEqual(['a'])
    expect(await settled()).toEqual(['a taken', 'b taken', 'c taken'])
    answer(7)
    expect(sent()).toEqual(['a', 'b'])
    // The repeated tap was not taken, yet it ends only now, together with the request that it
    // repeated.
    expect(await settled()).toEqual(['a 7', 'a nothing'])
    wish('a')
    socket.receive(message('RespErr', 2, { code: 7, route: 'ReqGmCmd' }))
    expect(sent(), 'a refusal is an answer').toEqual(['a', 'b', 'c'])
    answer(8)
    expect(sent()).toEqual(['a', 'b', 'c', 'a'])
    answer(9)
    expect(await settled()).toEqual(['a 9', 'a taken', 'b nothing', 'b nothing', 'c 8'])
    expect(told).not.toHaveBeenCalled()
  })

  it('is dropped if it is still queued when the connection is lost, the player leaves or the answer is too late; the player gets one message', async () => {
    // Each row gives the way it ends, whether the sent "a" is still waiting afterwards, and how
    // many messages the player gets. Losing the line drops only the queued "b", because the answer
    // to "a" may still come. A logout is the player's own doing and needs no message.
    for (const [end, left, tells] of [
      [() => socket.end(), 1, 1],
      [() => GEvent.dispatch('EVENT_LOGIN_OUT'), 0, 0],
      [() => waitInVain(4), 0, 1],
    ] as const) {
      wish('a')
      pass(1000)
      wish('b')
      await settled()
      end()
      expect(await settled()).toEqual(left ? ['b nothing'] : ['a nothing', 'b nothing'])
      expect(sent()).toEqual(['a'])
      reconnect()
      expect(await settled()).toEqual(left ? ['a nothing'] : [])
      expect(told).toHaveBeenCalledTimes(tells)
      told.mockClear()
    }
    socket.end()
    wish('a')
    expect(await settled(), 'without a line').toEqual(['a nothing'])
  })

  it('is not given up while the connection is lost, as its answer may be among the missed messages', async () => {
    wish('a')
    socket.end()
    pass(60_000)
    expect(await settled()).toEqual(['a taken'])
    reconnect(message('RespGmCmd', 1, { code: 7 }))
    expect(await settled()).toEqual(['a 7'])
    expect(told).not.toHaveBeenCalled()
  })

  it('with a cost ignores stray taps, and an expensive one can be repeated only once its result could be seen', async () => {
    const isRead = vi.spyOn(GView, 'isRead', 'get').mockReturnValue(false)
    const renewTapped = vi.spyOn(GView, 'renewTapped')
    wish('a')
    Console.purchase('b')
    // Claims do not depend on whether the button was read, so this is the only one of the three
    // that is sent.
    Console.claim('c')
    expect(await settled()).toEqual(['a nothing'])
    expect(sent()).toEqual(['c'])
    isRead.mockRestore()
    wish('a')
    Console.purchase('b')
    // One call for two requests: the purchase makes it, the plain `ask` does not.
    expect(renewTapped).toHaveBeenCalledOnce()
    renewTapped.mockRestore()
    // Three requests are open by now, "c", "a" and "b", and each needs an answer of its own.
    for (const code of [1, 2, 3]) answer(code)
    await settled()
  })

  it('ends with its own answer: the first matching one, and none that came unasked', async () => {
    wish('a')
    for (const uid of [5, 6])
      Console.reqCoins(uid).then(message => results.push(Object.values({ ...message })))
    // Code 5 would suit both "a" and the first reqCoins, but one message settles one request, and
    // "a" was made first. The 4 suits nobody, and the second 5 then ends reqCoins.
    answer(5)
    expect(await settled()).toEqual(['a 5', 'a taken'])
    answer(4)
    expect(await settled()).toEqual([])
    answer(5)
    expect(await settled()).toEqual([[5]])
    // Uid 6 had to wait behind uid 5, as both use the same request name. It now ends with the
    // other kind of answer, which needs no matching code.
    socket.receive(message('RespCoin'))
    expect(await settled()).toHaveLength(1)
  })

  it('for something that can be had once is sent without queueing', () => {
    for (const text of ['a', 'b', 'a']) {
      Console.claim(text)
      pass(1200)
    }
    expect(sent()).toEqual(['a', 'b'])
    // The answer goes to the older claim, "a", which can then be sent again although "b" is still
    // open.
    answer(1)
    Console.claim('a')
    expect(sent()).toEqual(['a', 'b', 'a'])
  })

  it('is lost only with the connection that it was sent on', async () => {
    wish('a')
    Console.claim('sold').then(message => results.push(`sold ${message?.code ?? 'nothing'}`))
    socket.end()
    socket = connect()
    // The answer to the reconnection is still on its way, as is everything else on a slow line.
    Console.reqCoins(5).then(() => results.push('coins'))
    // A heartbeat before the reconnection is finished proves nothing about the missed messages, so
    // no request may be given up here.
    waitInVain(1)
    socket.end()
    // The connection is lost once more before all missed messages have arrived.
    socket = connect()
    GEvent.dispatch('EVENT_RECONNECT_FINISH')
    socket.end()
    expect(await settled()).toEqual(['a taken'])
    socket = connect()
    // Sent on the newest connection, so the heartbeat below, which ends the three older requests,
    // must leave this one waiting for its answer.
    Console.claim('next').then(message => results.push(`next ${message?.code ?? 'nothing'}`))
    GEvent.dispatch('EVENT_RECONNECT_FINISH')
    socket.receive(heartbeat)
    answer(6)
    expect(await settled()).toEqual(['a nothing', 'coins', 'next 6', 'sold nothing'])
    waitInVain(4)
    // Three requests were lost, but the player is told once, and waiting on adds no further
    // message.
    expect(told).toHaveBeenCalledOnce()
  })

  it('is not given up on a silent line, or after a sleep of the device, before the answer could be read', async () => {
    wish('a')
    waitInVain(2)
    // The clock jumps by an hour, far beyond any patience. The request must still count as open,
    // so the repeated tap is not sent.
    clock.advance(3_600_000)
    wish('a')
    expect(sent()).toEqual(['a'])
    // The heartbeat is read just before the answer in the same batch, so giving up at the
    // heartbeat would lose an answer that has already arrived.
    socket.receive(heartbeat, message('RespGmCmd', 1, { code: 7 }))
    expect(await settled()).toEqual(['a 7', 'a nothing', 'a taken'])
    expect(told).not.toHaveBeenCalled()
  })

  it('is lost after a while, too, if the server sends no heartbeats', async () => {
    socket.end()
    socket = connect(false)
    socket.open()
    socket.shake({ code: 200, sys: { dict: { ReqGmCmd: 5 } } })
    wish('a')
    // With no heartbeats to go by, time alone decides: the request still waits after 35 s and has
    // been given up by 45 s.
    pass(35_000)
    expect(await settled()).toEqual(['a taken'])
    pass(10_000)
    expect(await settled()).toEqual(['a nothing'])
  })

  it('is not sent before the handshake, which the server would ignore', async () => {
    socket.end()
    GNet.connect('game', 900, '')
    // The socket is open but the handshake is not done, so the request must end at once instead of
    // waiting for an answer that cannot come.
    FakeSocket.last.open()
    wish('a')
    expect(await settled()).toEqual(['a nothing'])
    FakeSocket.last.shake()
    wish('a')
    expect(await settled()).toEqual(['a taken'])
  })
})
