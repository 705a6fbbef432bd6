/*
 * Plays one hero through the server's own request handlers until it is rich and equipped, then
 * closes the world and copies the hero's saved file once per player. Only the id, the account and,
 * if wanted, the legion differ between the copies. Legions are made likewise, with the hero's own
 * legion as the template.
 */
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { features } from '../server/features'
import { Files } from '../server/files'
import { loadTables } from '../server/tables'
import { enter } from '../server/testing'
import { World } from '../server/world'
import { type Draft, decode, encode, type Messages, type RequestName } from '../src/proto'
import { idOn, numberOf } from '../src/tables'

const membersOfLegion = 30

/**
 * Writes the files of many equal players who have played for two weeks. Their accounts are `player0` and so on. With
 * `inLegions`, they are members of legions.
 */
export function settle(data: string, count: number, inLegions = false) {
  loadTables()
  const world = new World(features, new Files(data), true, true)
  const hero = enter(world, 'hero')
  // Encodes and decodes the draft first, so that the handler gets a message in decoded form, as if
  // it had been sent.
  const ask = <N extends RequestName>(name: N, message: Draft<Messages[N]>) =>
    hero.run(() => world.requests[name]!(hero, decode(name, encode(name, message)) as never))
  const worn = Array.from({ length: 12 }, (_, slot) => `piece ${slot + 1} 5`)
  const gems = Array.from({ length: 20 }, (_, index) => `gem ${1 + (index % 4)} 1`)
  for (const gmCmd of [...wealth, ...gems]) ask('ReqGmCmd', { gmCmd })
  // Each piece is put on before the next is requested, so the first waiting entry is the one to
  // equip.
  for (const gmCmd of worn) {
    ask('ReqGmCmd', { gmCmd })
    const { waiting } = hero.state.circle as { waiting: { equip: { id: number } }[] }
    ask('ReqSummonGateSummonReplace', { equip_id: waiting[0]!.equip.id })
  }
  if (inLegions) ask('ReqLegionCreate', { name: '第一团' })
  world.close()

  const path = (uid: number) => join(data, 'players', `${uid}.jsonl`)
  const [head, state] = readFileSync(path(hero.uid), 'utf8')
    .split('\n')
    .map(line => line && JSON.parse(line))
  // The added 1 keeps place 0 from overwriting the hero's own file.
  const uidAt = (place: number) => idOn(hero.sid, numberOf(hero.uid) + place + 1)
  for (let place = 0; place < count; place++) {
    const uid = uidAt(place)
    if (inLegions) state.legion.id = legionAt(hero.sid, place)
    const own = JSON.stringify({ ...head, uid, account: `player${place}` })
    writeFileSync(path(uid), `${own}\n${JSON.stringify(state)}\n\n`)
  }
  if (!inLegions) return
  const file = join(data, 'servers', String(hero.sid), 'legions.json')
  const legions = JSON.parse(readFileSync(file, 'utf8'))
  // The hero's legion, taken from the end of the list before others are pushed.
  const first = legions.list.at(-1)
  // With a count of 70, this makes legions of 30, 30 and 10 members, numbered 1000 to 1002 on this
  // server. The member ids match the files written above, whose legion ids come from the same
  // function.
  for (let place = 0; place < count; place += membersOfLegion) {
    const size = Math.min(membersOfLegion, count - place)
    const members = Array.from({ length: size }, (_, index) => ({
      uid: uidAt(place + index),
      position: index ? 0 : 2,
    }))
    const id = legionAt(hero.sid, place)
    legions.list.push({ ...first, id, name: `团${id}`, members })
  }
  writeFileSync(file, JSON.stringify(legions))
}

/** An id above those of legions that players have founded. */
const legionAt = (sid: number, place: number) => idOn(sid, 1000 + Math.floor(place / membersOfLegion))

/**
 * Split into one command per entry, in the order in which they are sent.
 */
const wealth = [
  'unlock, level 40, stage 90, circle 10, house 6, wing 3, vip 3, item 1 4 100000, item 1 2 5000',
  'servitor 3 10, servitor 3 8, servitor 4 9, servitor 2 10, servitor 2 3, servitor 2 5',
  'fairy 2 14, fairy 3 12, fairy 5 9, rune 1 5, rune 2 5, rune 5 3, treasures',
].flatMap(line => line.split(', '))
