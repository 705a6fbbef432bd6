import type { Mail } from '#gen/proto'
import { GData } from '../../core/GData'

const templateOf = (mail: Mail) =>
  mail.mail_tid ? GData.aaa.sMailDataPool.getLine(mail.mail_tid) : undefined

export const titleOf = (mail: Mail) => templateOf(mail)?.title ?? mail.title

/** A parameter takes the place of the first occurrence of its name. */
export const contentOf = (mail: Mail) =>
  mail.params.reduce(
    (text, { param_name, param_value }) => text.replace(param_name, () => param_value),
    templateOf(mail)?.content ?? mail.content,
  )
