/*
 * These tests feed chat messages straight into a fresh pool and read back the lines of the world
 * channel and the newest message. The two helpers build a content string and a message around it,
 * so a test states only the fields it cares about. The pool and three small tables are set anew
 * before each test, which keeps the lines of one test out of the next.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { RespChat } from '#gen/proto'
import { ChatChannel } from '../../common/chat'
import { GData } from '../../core/GData'
import { clock } from '../../engine/clock'
import { MyChatDataPool } from './MyChatDataPool'

const text = (pS: unknown, typ: unknown = 0, pN: unknown = 0) => JSON.stringify({ typ, pS, pN })
const line = (content: string, fields: Partial<RespChat> = {}) =>
  ({ sender: { uid: 7 }, data: { channel: 1, content }, send_time: 0, sys_id: 0, ...fields }) as RespChat

let pool: MyChatDataPool
beforeEach(() => {
  pool = new MyChatDataPool()
  GData.aaa.sEmojiDataPool.init({ 1: { id: 1, icon: 'emoji_happy' } })
  GData.aaa.sShowTxtDataPool.init({ 2: { id: 2, _notice: '月卡', picture: '', jump: 1 } })
  GData.aaa.sConfigDataPool.init({ 78: { id: 78, parameter: '5' } })
})

test('invalid lines are ignored, also as the newest line', () => {
  pool.onRespChat(line(text('你好')))
  const forged = [
    ...[
      '',
      'hello',
      'null',
      '5',
      '[]',
      text(7),
      text('x', 3, 1),
      text('x', 9),
      text('', 1, 1),
      text('', 0, 'a'),
    ],
  ].map(content => line(content))
  // The table filled above has a row 2 but no row 9, so `sys_id` 9 is refused here while `sys_id`
  // 2 is accepted further down.
  const strange = [
    line('', { sys_id: 9 }),
    line(text('x'), { data: { channel: 3, content: text('x') } }),
    line(text('x'), { sender: undefined }),
  ]
  for (const other of [...forged, ...strange]) pool.onRespChat(other)
  expect(pool.linesOf(ChatChannel.world)).toHaveLength(1)
  expect(pool.lastMsg?.data?.content).toBe(text('你好'))
  pool.onRespChat(line('', { sys_id: 2 }))
  pool.onRespChat(line(text('', 1, 0)))
  expect(pool.linesOf(ChatChannel.world)).toHaveLength(3)
})

test('a channel keeps 121 lines, or as many as its history has; another account starts with none', () => {
  // Times fall from 200 to 71, so the history comes with its newest line first, and `lastMsg` must
  // be the line sent at 200.
  const chats = Array.from({ length: 130 }, (_, index) =>
    line(text(String(index)), { send_time: 200 - index }),
  )
  pool.onRespChatHistroy({ chats })
  expect(pool.linesOf(ChatChannel.world)).toHaveLength(130)
  expect(pool.lastMsg?.send_time).toBe(200)
  pool.onRespChat(line(text('new')))
  expect(pool.linesOf(ChatChannel.world)).toHaveLength(130)
  pool.init()
  // Of 125 single lines the first four give way, leaving 121; the 130 allowed by the longer
  // history no longer count after `init`.
  for (let count = 0; count < 125; count++) pool.onRespChat(line(text(String(count))))
  expect(pool.linesOf(ChatChannel.world)).toHaveLength(121)
  pool.init()
  expect([pool.lastMsg, pool.linesOf(ChatChannel.world)]).toEqual([undefined, []])
})

test('after a message, the player has to wait some seconds', () => {
  vi.useFakeTimers()
  // The first call is allowed and starts the wait, which is why the second one, made at the same
  // moment, is refused.
  expect([pool.isAllowedSend(), pool.isAllowedSend()]).toEqual([true, false])
  clock.advance(5001)
  expect(pool.isAllowedSend()).toBe(true)
  vi.useRealTimers()
})
