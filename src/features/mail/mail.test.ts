/*
 * Checks the order of the mails in the pool, and how their texts are made from templates,
 * parameters and translations.
 */
import { expect, test } from 'vitest'
import type { Mail } from '#gen/proto'
import { GData } from '../../core/GData'
import { setTranslations } from '../../engine/ui/translations'
import { MyMailDataPool } from './MyMailDataPool'
import { contentOf, titleOf } from './mailTexts'

/**
 * By default a mail is unread and has no attachments. The cast hides omitted fields, so a test
 * must pass those that its code reads.
 */
const mail = (fields: Partial<Mail>) =>
  ({ readed: 0, extract: 0, attachment: [], params: [], ...fields }) as unknown as Mail

test('unread mails come first, and newer mails before older ones', () => {
  const pool = new MyMailDataPool()
  const sent = [100, 200, 300, 400]
  pool.onRespMails({
    mails: sent.map((send_at, index) => mail({ mail_id: index, send_at, readed: index % 2 })),
  })
  // Odd indexes are read, so 300 and 100 form the unread group, and 400 and 200 the read one.
  expect(pool.mails.map(({ send_at }) => send_at)).toEqual([300, 100, 400, 200])
  // A known id replaces the stored mail, which moves 300 to the read group. Removing the unknown
  // id 99 has no effect.
  pool.onRespMails({ mails: [mail({ mail_id: 2, send_at: 300, readed: 1 })] })
  pool.onRespMailRemoved({ mail_id: [3, 99] })
  expect(pool.mails.map(({ send_at }) => send_at)).toEqual([100, 300, 200])
  expect(pool.unread).toHaveLength(1)
})

test('a template inserts each parameter once, as plain text; a mail without a template shows its own text', () => {
  // Escaping inserts an invisible word joiner, which is made visible as | here.
  const shown = (fields: Partial<Mail>) => contentOf(mail(fields)).replaceAll('\u2060', '|')
  GData.aaa.sMailDataPool.init({ 7: { id: 7, _title: '排名', _content: '[b]{name}[/b] 第{rank}名，{name}' } })
  const params = [
    { param_name: '{name}', param_value: '$& [i]{rank}' },
    { param_name: '{rank}', param_value: '1' },
  ]
  // The inserted name contains {rank}, which comes first and is therefore the one replaced, so the
  // template's own {rank} stays. $& remains as it is because the replacement is a function's
  // result, not a pattern.
  expect(shown({ mail_tid: 7, params })).toBe('[b]$& [|i]1[/b] 第{|rank}名，{|name}')
  expect(shown({ content: '[b]你好' })).toBe('[|b]你好')
  setTranslations({ 勇者挖宝: '勇者挖寶' })
  expect(shown({ mail_tid: 7, params: [{ param_name: '{name}', param_value: '勇者挖宝' }] })).toContain(
    '[b]勇者挖寶[/b]',
  )
  // Translations are shared state, so they are cleared after use.
  setTranslations({})
  expect(titleOf(mail({ title: '来信' }))).toBe('来信')
})
