/** What a player says, as the text that a line of the chat carries: the client writes it, the server checks it. */
export enum MessageType {
  text,
  emoj,
  /** Asks the legion for help. */
  help,
  /** A line of the system; never sent. */
  buy,
}

export interface ChatMsg {
  typ: MessageType
  /** What was typed, or the number of the legion's assistance. */
  pS: string
  /** The place of the emoji in their list. */
  pN: number
}

export const writeChatMsg = ({ typ, pS, pN }: ChatMsg) => JSON.stringify({ typ, pS, pN })

/** Nothing when it is not what a player can say: it came from a client of somebody's own making. */
export function readChatMsg(content: string): ChatMsg | undefined {
  try {
    const { typ, pS, pN } = JSON.parse(content) as Record<string, unknown>
    const isSaid = typ === MessageType.text || typ === MessageType.emoj || typ === MessageType.help
    if (isSaid && typeof pS === 'string' && Number.isInteger(pN)) return { typ, pS, pN: pN as number }
  } catch {}
}
