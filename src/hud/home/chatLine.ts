import type { NoticeId } from '#gen/names'
import { type ChatMsg, MessageType } from '../../common/chat'
import { noticeText } from '../../common/notice'
import { GLanguage } from '../../core/GLanguage'

const longest = 18
/** Rows of `Notice`, by the number of the system message. */
const systemTexts: Record<number, NoticeId> = { 1: 316, 2: 317, 3: 315 }

/** The short form of a chat line. */
export function chatLineText({ typ, pS, pN }: ChatMsg): string {
  if (typ === MessageType.emoj) return '[表情]'
  if (typ === MessageType.help) return '[援助信息]'
  if (typ === MessageType.buy) return systemTexts[pN] ? noticeText(systemTexts[pN]) : ''
  const letters = [...GLanguage.replaceMaskWords(pS)]
  const text = [...pS].length > longest ? `${letters.slice(0, longest).join('')}...` : letters.join('')
  return text.replace(/[\r\n]+/g, '')
}
