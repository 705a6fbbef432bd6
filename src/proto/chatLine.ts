/** A player's chat message as the text that a chat line carries. The client writes it, and the server checks it. */
export enum MessageType {
  text,
  emoj,
  /** A request for help from the legion. */
  help,
  /** A line of the system; clients never send it. */
  buy,
}

export interface ChatMsg {
  typ: MessageType
  /** The typed text, or the id of the legion's assistance. */
  pS: string
  /** Index of the emoji in the list. */
  pN: number
}

export const writeChatMsg = ({ typ, pS, pN }: ChatMsg) => JSON.stringify({ typ, pS, pN })

/** Undefined for content that the game's own client can't produce. */
export function readChatMsg(content: string): ChatMsg | undefined {
  try {
    const { typ, pS, pN } = JSON.parse(content) as Record<string, unknown>
    const isSaid = typ === MessageType.text || typ === MessageType.emoj || typ === MessageType.help
    if (isSaid && typeof pS === 'string' && Number.isInteger(pN)) return { typ, pS, pN: pN as number }
  } catch {}
}
