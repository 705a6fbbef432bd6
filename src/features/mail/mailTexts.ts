import type { Mail } from '#gen/proto'
import { GData } from '../../core/GData'
import { escapeMarkup } from '../../engine/ui'
import { translated } from '../../engine/ui/translations'

const templateOf = (mail: Mail) =>
  mail.mail_tid ? GData.aaa.sMailDataPool.getLine(mail.mail_tid) : undefined

export const titleOf = (mail: Mail) => templateOf(mail)?.title ?? mail.title

/**
 * Marked-up text. A free mail may be a player's: it is shown as it is typed. In a template each parameter takes
 * the place of the first occurrence of its name; what is in braces then is no variable.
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
