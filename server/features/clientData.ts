import { type Feature, part } from '../feature'
import type { Player } from '../player'
import { refuse } from '../refusal'
import { tables } from '../tables'

/** Small notes that the client stores on the server, as JSON text by key. */
const notes = part('notes', () => ({}) as Record<string, string>)

const keys = [
  'SHIMO_UNLOCK',
  'GUIDE',
  'DETECTOE_SET',
  'ROLE',
  'TOUXIANG',
  'NEW_EQUIP',
  'NEW_GIFT_POP',
  'WEEKCARD_POP',
]
const longest = 2000

function isNote(value: string) {
  try {
    return value.length <= longest && typeof JSON.parse(value) === 'object'
  } catch {
    return false
  }
}

/** Empty for a note that was never written. If the server skips the tutorial, all of its lessons count as done. */
function noteOf(player: Player, key: string) {
  const lessons = () => JSON.stringify({ guidedone: tables.sGuideDataPool.getLines().map(({ id }) => id) })
  return notes(player)[key] ?? (key === 'GUIDE' && player.world.isTaught ? lessons() : '')
}

function send(player: Player, asked: string[]) {
  const data = keys.filter(key => asked.includes(key)).map(key => ({ key, value: noteOf(player, key) }))
  player.send('RespClientData', { data })
}

export const clientData: Feature = {
  after: ['unlock', 'moFaZhen', 'shiMo', 'treasure'],
  login: (player, { client_keys }) => send(player, client_keys),

  requests: {
    ReqClientDataGet: (player, message) => send(player, message.keys),

    ReqClientDataSet(player, { data }) {
      for (const { key, value } of data) {
        if (!keys.includes(key) || !isNote(value))
          refuse(`Not kept: ${key} is unknown, or its value is invalid`)
        notes(player)[key] = value
      }
    },
  },
}
