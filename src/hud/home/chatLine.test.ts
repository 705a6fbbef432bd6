/*
 * Pins the cut at 18 characters: a text of exactly 18 stays whole, and one of 19 gets three dots.
 */
import { expect, test } from 'vitest'
import { MessageType } from '../../common/chat'
import { chatLineText } from './chatLine'

test('a long line is cut, and line breaks become spaces', () => {
  const text = (pS: string) => chatLineText({ typ: MessageType.text, pS, pN: 0 })
  expect(text('一二三四五六七八九十一二三四五六七八')).toBe('一二三四五六七八九十一二三四五六七八')
  expect(text('一二三四五六七八九十一二三四五六七八九')).toBe('一二三四五六七八九十一二三四五六七八...')
  expect(text('a\r\n\nb')).toBe('ab')
})
