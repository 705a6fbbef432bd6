import { homeOf, idOn, numberOf } from '../src/tables'
import { dayEnd, daySeconds } from './clock'
import { shared } from './feature'
import type { Head } from './files'
import { callings, homes, legionNames } from './names'
import { Player, roleFrom } from './player'
import { type Dice, dice, roll } from './random'
import type { Realm } from './realm'
import { tables } from './tables'

/**
 * Who else lives on a small server: 200 made-up heroes in eight legions. Everything about them follows from the uid
 * and the day, so that each is the same person wherever he is met; nothing of them is saved.
 */
const count = 200
/** Players who come so far are numbered past these. */
const firstNumber = 100_000

const uidAt = (sid: number, place: number) => idOn(sid, firstNumber + place)
const placeOf = (uid: number) => numberOf(uid) - firstNumber

/** The newest first: the later ones have been here for longer. */
export const uidsOf = (sid: number) => Array.from({ length: count }, (_, place) => uidAt(sid, place))

/** Whether a uid belongs to somebody whom the server makes up. */
export const isInhabitant = (uid: number) => placeOf(uid) >= 0 && placeOf(uid) < count

/** Three servers that follow each other share no name. */
export function nameOf(uid: number) {
  const number = ((placeOf(uid) + count * homeOf(uid)) * 173) % (homes.length * callings.length)
  return homes[number % homes.length]! + callings[Math.floor(number / homes.length)]!
}

/** Of ten people who come one after the other, eight join a legion each: the strongest leads it. */
const legionsPerServer = 8
const joined = 10
/** By rank in the legion, the leader first; the others are members. */
const titles = [2, 1, 1]

const legionAt = (sid: number, index: number) => ({
  id: uidAt(sid, index),
  name: legionNames[(index + sid * legionsPerServer) % legionNames.length]!,
})

/** The legions that they have founded, with their members. Who belongs where later on is kept by the legions. */
export const firstLegions = (sid: number) =>
  Array.from({ length: legionsPerServer }, (_, index) => ({
    ...legionAt(sid, index),
    members: uidsOf(sid)
      .filter(uid => placeOf(uid) % joined === index)
      .reverse()
      .map((uid, rank) => ({ uid, position: titles[rank] ?? 0 })),
  }))

/** The same random numbers for the same person, another row for each purpose. */
export const diceOf = (uid: number, purpose: number): Dice => ({ seed: Math.imul(uid, 0x9e3779b1) + purpose })

/** When the inhabitants of a server began to grow. */
const village = shared('inhabitants', realm => ({ since: realm.now }))

/** The level of a hero after so many days of play, as `tools/career.ts` shows it. */
const levelAfter = (days: number) => Math.floor(19 * days ** 0.4)

/** The first have just come, the last have been here for months; all go on, but few of them as busily as a good player. */
function levelOf(realm: Realm, uid: number) {
  const highest = tables.sRoleUpgradeDataPool.getLines().length || 1
  const days = Math.max(0, (dayEnd(realm) - dayEnd({ now: village(realm).since })) / daySeconds)
  const zeal = (placeOf(uid) / count) ** 5
  const leisure = 0.08 - 0.06 * roll(diceOf(uid, 1))
  return Math.min(highest, levelAfter(0.01 + 60 * zeal + (leisure + 0.75 * zeal ** 3) * days))
}

export class Inhabitant extends Player {
  /** The day on which he is like this. */
  readonly day: number

  constructor(realm: Realm, uid: number) {
    const level = levelOf(realm, uid)
    const heads = tables.sPortraitDataPool.getLines().filter(({ typp }) => typp === 1).length
    const open = Math.min(heads, 1 + Math.max(0, Math.floor((level - 2) / 2)))
    const character = diceOf(uid, 2)
    const role = roleFrom({
      name: nameOf(uid),
      avatar: String(1 + Math.floor(roll(character) * open)),
      level,
      vip: Math.floor(4 * roll(character) ** 3),
      created: village(realm).since,
    })
    super(realm.world, uid, '', JSON.stringify({ role, ahead: 0, lastId: 0 }))
    this.day = dayEnd(realm)
    for (const feature of realm.world.features) {
      // What one feature draws, and whether there is one more, changes nothing for the next.
      Object.assign(dice(this), diceOf(uid, 3))
      feature.fitOut?.(this)
    }
  }

  /** Nothing is undone or saved here. */
  override get state() {
    return this.kept.state
  }

  override send() {}

  override run(): never {
    throw new Error(`${this.role.name} is made up: no rule runs on him`)
  }
}

/** All of them on a server, as they are today. */
export const inhabitantsOf = (realm: Realm): Head[] =>
  uidsOf(realm.sid).map(inhabitant => {
    const { uid, sid, role, day } = new Inhabitant(realm, inhabitant)
    // Each was here at some time of yesterday.
    const seen = day - daySeconds * (1 + roll(diceOf(uid, 0)))
    return { uid, sid, account: '', seen, role: { ...role } }
  })

export const namesOf = (sid: number) => uidsOf(sid).map(nameOf)
