/*
 * Checks the typing of dialogues and the geometry of hole and hand. Plain objects stand in for
 * label and arrow, and only `clock` moves time, so the order of the steps matters.
 */
import { expect, it } from 'vitest'
import { clock } from '../../engine/clock'
import type { Component, Label } from '../../engine/ui'
import { ChatEffect } from './ChatEffect'
import { holeAt, sideOfHand } from './guidePlace'

it('types a text letter by letter; a tap completes it, the next one continues', () => {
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

  // The tag is no letter of its own, so the first text has three steps. '𠮷' takes two UTF-16 units
  // but must appear as one letter.
  say('ab[c]d', '𠮷2')
  expect([after(99), after(1), after(100), after(100)]).toEqual(['', 'a[c]', 'ab[c]', 'ab[c]d'])
  // Two quick taps count as one.
  chat.onSystemChatUITap()
  // All letters show at 300 ms, but the text is done only one interval later, so this tap doesn't
  // continue.
  expect([label.markup, next.visible]).toEqual(['ab[c]d', false])
  after(100)
  expect(next.visible).toBe(true)
  chat.onSystemChatUITap()
  expect([label.markup, after(100)]).toEqual(['', '𠮷'])
  chat.onSystemChatUITap()
  expect(label.markup).toBe('𠮷2')
  after(100)
  // The first tap passes the last text and ends the dialogue; the second finds `onEnd` already
  // cleared, so it ran once.
  chat.onSystemChatUITap()
  chat.onSystemChatUITap()
  expect(ends).toEqual(['𠮷2'])

  // A cancelled dialogue types nothing more.
  say('abc')
  chat.cancel()
  after(1000)
  chat.onSystemChatUITap()
  expect([label.markup, ends.length]).toEqual(['', 1])
})

it('leaves a control free, and points at it from the side with room', () => {
  const control = { x: 100, y: 200, width: 300, height: 80 }
  // The four numbers are added to x, y, width and height: 100 - 5 = 95, 300 + 10 = 310.
  expect(holeAt(control, [-5, -5, 10, 10])).toEqual({ x: 95, y: 195, width: 310, height: 90 })
  // The exact middle, 375 of 750, still gives 1.
  expect([sideOfHand(375, 750), sideOfHand(700, 750)]).toEqual([1, -1])
})
