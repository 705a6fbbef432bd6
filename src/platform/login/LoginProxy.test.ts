/*
 * Checks the time limits of a login and that an abandoned attempt stays silent. Fake timers and a
 * fake socket let the test decide when each connection opens and completes its handshake, while
 * toasts and sent requests are recorded for comparison.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GNet } from '../../net/GNet'
import { FakeSocket, pass } from '../../net/testing'
import { LoginProxy } from './LoginProxy'

const toasts: string[] = []
const logIn = (account: string) =>
  LoginProxy.reqLogin({ account, sid: 2, token: '', userToken: '', ip: 'game', port: 0 })
const accounts = ({ requests }: FakeSocket) =>
  requests.map(([name, fields]) => [name, (fields as { account: string }).account])

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  vi.spyOn(GFun, 'showMessage').mockImplementation(text => void toasts.push(text))
  for (const kind of ['log', 'warn', 'info', 'error'] as const) vi.spyOn(console, kind).mockReturnValue()
  Object.assign(GData, { myUserInfoPool: {} })
  GNet.init()
  // In the game the login panel registers this listener; no panel exists here.
  GEvent.on('EVENT_CONNECT_DISSCONNECT', null, LoginProxy.giveUp)
})

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

it('a login has time for its answer, however slow the connection was; one that was given up does nothing later', () => {
  logIn('ann')
  const first = FakeSocket.last
  pass(19_000)
  first.open()
  pass(9000)
  first.shake()
  expect(accounts(first)).toEqual([['ReqLogin', 'ann']])
  // The wait for an answer counts from the handshake: 28 seconds have already passed, yet the
  // toast comes only between 7.9 and 8.1 seconds later.
  pass(7900)
  expect(toasts).toEqual([])
  pass(200)
  expect(toasts.splice(0)).toEqual(['当前服务器爆满，请更换区服后重试'])

  logIn('ann')
  const second = FakeSocket.last
  pass(20_100)
  expect(toasts.splice(0)).toEqual(['网络异常，请稍后重试'])
  logIn('bob')
  const third = FakeSocket.last
  // The abandoned sockets come alive late. Ann's second login must still send nothing, and ending
  // her sockets must not disturb Bob's wait.
  for (const socket of [first, second, third]) {
    socket.open()
    socket.shake()
    if (socket !== third) socket.end()
  }
  expect([first, second, third].map(accounts)).toEqual([[['ReqLogin', 'ann']], [], [['ReqLogin', 'bob']]])
  expect([toasts, LoginProxy.isWaiting]).toEqual([[], true])
})
