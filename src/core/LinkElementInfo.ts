import { GLog } from './GLog'
import { Pool } from './Pool'

export const ChatLinkAttrs = {
  LINK_ATTR_TYPE: 'type',
  LINK_ATTR_PLAYER: 'player',
  LINK_EQUIP: 'equip',
  LINK_GOTO: 'goto',
  LINK_TEAM: 'team',
  LINK_ATTR_TEXT: 'text',
} as const

const sign = 'LinkElementInfo'

/** Something in a chat text that can be tapped: a player, a piece of equipment, a place to go to, a team. */
export class LinkElementInfo {
  type = 0
  playerinfo = { pid: 0, nickname: '' }
  equipinfo = { onlyid: 0, equipid: 0 }
  gotoinfo = { gototype: 0, gotoparams: '' }
  teaminfo = { cfgid: 0, teamid: 0 }

  reset() {
    Object.assign(this, new LinkElementInfo())
  }

  encode(): string {
    const entries = [
      ['event', ''],
      [ChatLinkAttrs.LINK_ATTR_TYPE, this.type],
      [ChatLinkAttrs.LINK_ATTR_PLAYER, json(this.playerinfo)],
      [ChatLinkAttrs.LINK_EQUIP, json(this.equipinfo)],
      [ChatLinkAttrs.LINK_GOTO, json(this.gotoinfo)],
      [ChatLinkAttrs.LINK_TEAM, json(this.teaminfo)],
    ]
    return entries.map(([key, value]) => `${key}::${value};`).join('')
  }

  static decode(text: string): LinkElementInfo {
    const info = Pool.getItemByClass(sign, LinkElementInfo)
    const records: Record<string, object> = {
      [ChatLinkAttrs.LINK_ATTR_PLAYER]: info.playerinfo,
      [ChatLinkAttrs.LINK_EQUIP]: info.equipinfo,
      [ChatLinkAttrs.LINK_GOTO]: info.gotoinfo,
      [ChatLinkAttrs.LINK_TEAM]: info.teaminfo,
    }
    for (const entry of text.split(';')) {
      const [key = '', value] = entry.split('::')
      if (value === undefined) continue
      if (key === ChatLinkAttrs.LINK_ATTR_TYPE) info.type = Number(value)
      else if (Object.hasOwn(records, key)) read(value, records[key]!)
    }
    return info
  }
}

/** The marks between entries may also stand in what players typed: there they are written as escapes. */
const json = (record: object) =>
  JSON.stringify(record).replaceAll(';', '\\u003b').replaceAll('::', ':\\u003a')

/** The text comes from other players: what cannot be read leaves the record as it is. */
function read(text: string, into: object) {
  try {
    Object.assign(into, JSON.parse(text))
  } catch (error) {
    GLog.logE('聊天链接无法解析', error)
  }
}
