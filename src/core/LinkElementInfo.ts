import { Pool } from './Pool'

/** Keys of the text form. */
export const ChatLinkAttrs = {
  LINK_ATTR_TYPE: 'type',
  LINK_ATTR_PLAYER: 'player',
  LINK_EQUIP: 'equip',
  LINK_GOTO: 'goto',
  LINK_TEAM: 'team',
  LINK_ATTR_TEXT: 'text',
} as const

const sign = 'LinkElementInfo'

/** The field for each key. */
const records = {
  [ChatLinkAttrs.LINK_ATTR_PLAYER]: 'playerinfo',
  [ChatLinkAttrs.LINK_EQUIP]: 'equipinfo',
  [ChatLinkAttrs.LINK_GOTO]: 'gotoinfo',
  [ChatLinkAttrs.LINK_TEAM]: 'teaminfo',
} as const

/**
 * The target of a link in the chat: a player, a piece of equipment, a screen or a team. Its text form is a row of
 * `key::value;`, so values that contain ";" or "::" are cut.
 */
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
    const entries = Object.entries(records).map(([key, field]) => [key, JSON.stringify(this[field])])
    return [['event', ''], [ChatLinkAttrs.LINK_ATTR_TYPE, this.type], ...entries]
      .map(([key, value]) => `${key}::${value};`)
      .join('')
  }

  /** Values that can't be parsed keep their defaults. */
  static decode(text: string): LinkElementInfo {
    const info = Pool.getItemByClass(sign, LinkElementInfo)
    for (const [key = '', value] of text.split(';').map(entry => entry.split('::'))) {
      if (value === undefined) continue
      if (key === ChatLinkAttrs.LINK_ATTR_TYPE) info.type = Number(value) || 0
      else if (Object.hasOwn(records, key))
        Object.assign(info[records[key as keyof typeof records]], parse(value))
    }
    return info
  }
}

function parse(value: string): object {
  try {
    return Object(JSON.parse(value))
  } catch {
    return {}
  }
}
