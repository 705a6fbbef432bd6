/*
 * Checks that `setVar` keeps the template's own markup, escapes inserted values and falls back to
 * the defaults written after `=`.
 */
import { expect, test } from 'vitest'
import { UiKitTool } from './UiKitTool'

test('a template takes values as plain text, and its defaults for the rest', () => {
  const notice = '[b]{name=谁}[/b]: {value=1}'
  expect(UiKitTool.setVar(notice, ['value'], [5])).toBe('[b]谁[/b]: 5')
  expect(UiKitTool.setVar(notice, ['name'], ['小王'])).toBe('[b]小王[/b]: 1')
  // Otherwise a player's name could change the text size.
  expect(UiKitTool.setVar(notice, ['name'], ['[size=99]'])).not.toContain('[size')
  expect(UiKitTool.parseTemplate(notice)).toBe('[b]谁[/b]: 1')
})
