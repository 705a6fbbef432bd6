import type { Mail } from '#gen/proto'
import { GData } from '../../core/GData'
import { escapeMarkup } from '../../engine/ui'
import { translated } from '../../engine/ui/translations'

const templateOf = (mail: Mail) =>
  mail.mail_tid ? GData.aaa.sMailDataPool.getLine(mail.mail_tid) : undefined

export const titleOf = (mail: Mail) => templateOf(mail)?.title ?? mail.title

/**
 * The text of a mail, with markup. A mail without a template may come from a player, so its own markup is shown as
 * plain text. In a template, each parameter replaces the first occurrence of its name. Braces that remain are plain
 * text, too, not variables.
 */
export function contentOf(mail: Mail) {
  const template = templateOf(mail)
  if (!template) return escapeMarkup(mail.content)
  return mail.params
    .reduce(
      (text, { param_name, param_value }) =>
        text.replace(param_name, () => translated(param_value).replaceAll('[', escapeMarkup('['))),
      template.content,
    )
    .replaceAll('{', escapeMarkup('{'))
}
