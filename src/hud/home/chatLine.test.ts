import { expect, test } from 'vitest'
import { MessageType } from '../../common/chat'
import { chatLineText, readChatLine } from './chatLine'

const line = (content: string, sys_id = 0) => ({ send_time: 0, sys_id, data: { channel: 1, content } })

test('content that is no chat record counts as a system line without a text', () => {
  const nothing = { typ: MessageType.buy, pS: '', pN: 0 }
  for (const content of ['', 'hello', 'null', '5', '[]', '{"typ":0,"pN":0}', '{"typ":0,"pS":7}'])
    expect(readChatLine(line(content)), content).toEqual(nothing)
  expect(chatLineText(nothing)).toBe('')
  expect(readChatLine(line('{"typ":0,"pS":"hi","pN":0}', 2))).toEqual({ ...nothing, pN: 2 })
})

test('a long line is cut, and breaks do not show', () => {
  const text = (pS: string) => chatLineText({ typ: MessageType.text, pS, pN: 0 })
  expect(text('一二三四五六七八九十一二三四五六七八')).toBe('一二三四五六七八九十一二三四五六七八')
  expect(text('一二三四五六七八九十一二三四五六七八九')).toBe('一二三四五六七八九十一二三四五六七八...')
  expect(text('a\r\n\nb')).toBe('ab')
})
