import { expect, it } from 'vitest'
import { clock } from '../../engine/clock'
import type { Component, Label } from '../../engine/ui'
import { ChatEffect } from './ChatEffect'
import { fingerHole, pointerHole } from './guidePlace'

it('types a text letter by letter; a tap completes it, the next one goes on', () => {
  const label = { markup: '' }
  const next = { visible: true }
  const chat = new ChatEffect(label as Label, next as Component)
  const ends: string[] = []
  const paragraph = { chatspeed: 100, needplayercheck: 1, paragraphchangespeed: 200 }
  const say = (...texts: string[]) =>
    chat.play(
      texts.map(chatstr => ({ ...paragraph, chatstr })),
      () => ends.push(label.markup),
    )
  const after = (milliseconds: number) => {
    clock.advance(milliseconds)
    return label.markup
  }

  say('ab[c]d', '𠮷2')
  expect([after(99), after(1), after(100), after(100)]).toEqual(['', 'a[c]', 'ab[c]', 'ab[c]d'])
  // Two quick taps are one.
  chat.onSystemChatUITap()
  expect([label.markup, next.visible]).toEqual(['ab[c]d', false])
  after(100)
  expect(next.visible).toBe(true)
  chat.onSystemChatUITap()
  expect([label.markup, after(100)]).toEqual(['', '𠮷'])
  chat.onSystemChatUITap()
  expect(label.markup).toBe('𠮷2')
  after(100)
  chat.onSystemChatUITap()
  chat.onSystemChatUITap()
  expect(ends).toEqual(['𠮷2'])

  // Who is cut short says nothing more.
  say('abc')
  chat.cancel()
  after(1000)
  chat.onSystemChatUITap()
  expect([label.markup, ends.length]).toEqual(['', 1])
})

it('leaves a square free for a finger, and all of the control for a pointer', () => {
  const wide = { x: 100, y: 200, width: 300, height: 80 }
  expect(fingerHole({ ...wide, width: 40, height: 40 }, [0, 0, 10, 10])).toMatchObject({
    width: 50,
    height: 50,
  })
  expect(fingerHole(wide, [])).toEqual({ x: 175, y: 165, width: 150, height: 150 })
  expect(pointerHole(wide, [-5, -5, 10, 10])).toEqual({ x: 95, y: 195, width: 310, height: 90 })
})
