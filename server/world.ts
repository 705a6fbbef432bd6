import { type Draft, encode, type MessageName, type Messages } from '../src/proto'
import { homeOf, idOn, numberOf } from '../src/tables'
import { Changes, type Kept } from './changes'
import { clockOf, dayEnd, daySeconds, sendClock } from './clock'
import type { Feature } from './feature'
import type { Files, Head } from './files'
import { Inhabitant, isInhabitant, namesOf } from './inhabitants'
import { firstName, isFirstName } from './names'
import { type Line, Player, type Role, roleFrom } from './player'
import { Realm, SharedPart } from './realm'
import { gameServers, ServerStatus } from './servers'
import { acknowledged, ended, missedAfter, newSession, opens, restored, type Session } from './session'
import { isSystemFailure } from './systemFailure'
import { Turns } from './turns'

export const LoginCode = { ok: 0, fault: 5, wrongToken: 8, full: 10, damaged: 11 } as const
export const ReconnectCode = { ok: 0, refused: 1, wrongToken: 2 } as const
export const KickCode = { loggedInElsewhere: 1, banned: 2, loggedOut: 3 } as const

/** How long a session can be resumed after a lost connection, in seconds. */
const sessionLife = 30 * 60
const started = Date.now() / 1000
/** Maximum number of sessions that are ended per second. */
const endedAtOnce = 20

/** All players of this process: those online, and the files of all others. */
export class World {
  readonly changes = new Changes(this)
  readonly turns = new Turns()
  readonly requests: NonNullable<Feature['requests']>
  private readonly heads: Map<number, Head>
  /** The uids of all roles of an account. */
  private readonly roles = new Map<string, number[]>()
  private readonly online = new Map<number, Player>()
  /** All players who are still in memory, so that none is loaded twice. */
  private readonly loaded = new Map<number, WeakRef<Player>>()
  /** Players whose file turned out to be gone or damaged. */
  private readonly unreadable = new Set<number>()
  /** Players who have left, with the time at which their session ends, earliest first. */
  private readonly leaving = new Map<number, number>()
  private ending?: NodeJS.Timeout
  /** The last uid that was given to a player, by server. */
  private readonly lastUids = new Map<number, number>()
  readonly realms: ReadonlyMap<number, Realm>

  constructor(
    readonly features: readonly Feature[],
    readonly files: Files,
    readonly debug: boolean,
    /** New players skip the tutorial. */
    readonly isTaught = false,
  ) {
    const answered = features.flatMap(feature => Object.keys(feature.requests ?? {}))
    const twice = answered.find((name, at) => answered.indexOf(name) < at)
    if (twice) throw new Error(`Two features handle ${twice}`)
    this.requests = Object.assign({}, ...features.map(feature => feature.requests))
    this.heads = new Map(files.heads().map(head => [head.uid, { ...head, role: roleFrom(head.role) }]))
    for (const head of this.heads.values()) this.addRole(head)
    this.realms = new Map(gameServers.map(({ id }) => [id, new Realm(this, id)]))
    for (const realm of this.realms.values()) realm.catchUp()
    const heads = [...this.heads.values()]
    const last = heads.reduce((last, { seen }) => Math.max(last, seen), 0)
    for (const { uid, seen } of heads) if (seen > last - daySeconds) this.endLater(uid)
  }

  private endLater(uid: number) {
    this.leaving.delete(uid)
    this.leaving.set(uid, Date.now() / 1000 + sessionLife)
    this.ending ??= setTimeout(this.endSessions, 1000).unref()
  }

  /** Ends sessions that have expired, and removes their messages from the players' files. */
  private readonly endSessions = () => {
    this.changes.saveNow()
    const over = [...this.leaving].slice(0, endedAtOnce).filter(([, end]) => end < Date.now() / 1000)
    for (const [uid] of over) {
      this.leaving.delete(uid)
      try {
        const player = this.online.has(uid) ? undefined : this.load(uid)
        if (player?.session?.kept.length) this.endSession(player, player.session)
      } catch (error) {
        console.error(`The session of player ${uid} ends later:`, error)
        this.endLater(uid)
      }
    }
    this.ending = this.leaving.size ? setTimeout(this.endSessions, 1000).unref() : undefined
  }

  private endSession(player: Player, session: Session) {
    player.session = ended(session)
    try {
      this.save([player])
    } catch (error) {
      player.session = session
      throw error
    }
  }

  realm(sid: number) {
    return this.realms.get(sid)!
  }

  private addRole({ uid, account }: Head) {
    this.roles.set(account, [...(this.roles.get(account) ?? []), uid])
  }

  /** The roles of an account, the last played one first. */
  rolesOf(account: string): Head[] {
    const heads = (this.roles.get(account) ?? []).map(uid => this.heads.get(uid)!)
    return heads.sort((a, b) => b.seen - a.seen)
  }

  /** All players of a server, online or away, as they were saved last. */
  playersOf(sid: number): Head[] {
    return [...this.heads.values()].filter(head => head.sid === sid && !this.unreadable.has(head.uid))
  }

  /** Whether `find` finds this uid. False if the player's file is gone, or while he logs in for the first time. */
  has(uid: number) {
    return (this.heads.has(uid) && !this.unreadable.has(uid)) || isInhabitant(uid)
  }

  /** All players who are online. */
  get present(): Player[] {
    return [...this.online.values()]
  }

  findPresent(uid: number) {
    return this.online.get(uid)
  }

  hasName(sid: number, name: string) {
    return (
      isFirstName(name) ||
      namesOf(sid).includes(name) ||
      this.playersOf(sid).some(({ role }) => role.name === name)
    )
  }

  /** Handles `ReqLogin`, whose token has been checked. The answer is sent once the login is saved. */
  login(line: Line, login: Messages['ReqLogin'], mayBegin = () => true): Player | undefined {
    const { account, sid } = login
    const known = this.rolesOf(account).find(head => head.sid === sid)
    const isFull = gameServers.find(server => server.id === sid)?.status === ServerStatus.full
    const refused = (code: number) => void line.send('RespLogin', 1, encode('RespLogin', { code }))
    if (!known && this.files.damagedOf(account, sid)) return refused(LoginCode.damaged)
    if (!known && (isFull || !mayBegin())) return refused(LoginCode.full)
    if (known) this.kick(known.uid, KickCode.loggedInElsewhere)
    const player = known ? this.load(known.uid) : this.create(account, sid)
    if (!player) return refused(LoginCode.damaged)
    // Sends the messages that still wait for the old session. The new one starts with the full state.
    if (player.outgoing.length) this.changes.saveNow()
    const lastLogout = known ? this.heads.get(known.uid)!.seen + player.state.ahead : 0
    player.session = undefined
    const failed = (error: unknown) => {
      player.report(error, 'ReqLogin')
      player.session = player.line = undefined
      player.stopWaiting()
      this.online.delete(player.uid)
      refused(LoginCode.fault)
      line.close()
    }
    // Settles the state while there is no session, so that the client doesn't get old changes as news.
    if (known)
      this.changes.runSoon(
        () => {},
        player,
        () => {},
      )
    else player.run(() => {})
    player.proceed()

    const { session, token } = newSession()
    player.session = session
    player.line = line
    const greet = () => {
      sendClock(player)
      player.send('RespReToken', { reToken: token })
      for (const feature of this.features) player.attempt(() => feature.login?.(player, login))
      player.send('RespLogin', {
        code: LoginCode.ok,
        last_logout_time: Math.floor(lastLogout),
        create_role: known ? 0 : 1,
      })
    }
    try {
      this.changes.runSoon(greet, player, failed)
    } catch (error) {
      player.session = player.line = undefined
      throw error
    }
    // Maybe the save has failed already.
    if (!player.line) return undefined
    this.online.set(player.uid, player)
    return player
  }

  /** The uid for a new player. Skips those of inhabitants, and those of players whose file is gone. */
  private nextUid(sid: number) {
    let uid = this.lastUids.get(sid) ?? sid
    if (uid === sid)
      for (const used of [...this.heads.keys(), ...this.files.numbers])
        if (homeOf(used) === sid) uid = Math.max(uid, used)
    do uid = idOn(sid, numberOf(uid) + 1)
    while (isInhabitant(uid) || this.files.has(uid))
    this.lastUids.set(sid, uid)
    return uid
  }

  private create(account: string, sid: number) {
    const uid = this.nextUid(sid)
    const role = roleFrom({
      name: firstName(uid),
      created: Math.floor(Date.now() / 1000),
    })
    const player = new Player(this, uid, account, JSON.stringify({ role, ahead: 0, lastId: 0 }))
    this.loaded.set(uid, new WeakRef(player))
    return player
  }

  /**
   * Loads a player. If his file is gone or damaged, he is missing until it is repaired, and it isn't overwritten. Throws
   * if the system fails.
   */
  private load(uid: number) {
    const known = this.loaded.get(uid)?.deref()
    if (known) return known
    try {
      const { head, state, session } = this.files.read(uid)
      const player = new Player(this, uid, head.account, state)
      try {
        player.session = session ? restored(JSON.parse(session)) : undefined
      } catch (error) {
        player.report(error)
      }
      this.loaded.set(uid, new WeakRef(player))
      this.unreadable.delete(uid)
      return player
    } catch (error) {
      console.error(`Player ${uid} cannot be read:`, error)
      if (isSystemFailure(error)) throw error
      this.unreadable.add(uid)
      return undefined
    }
  }

  /** Whether a token fits a player's saved session. Doesn't load the player, as anybody can send any token. */
  private isExpectedWith(uid: number, token: string) {
    try {
      const { session } = this.files.read(uid)
      return !!session && opens(JSON.parse(session), token)
    } catch (error) {
      if (isSystemFailure(error)) throw error
      return false
    }
  }

  /** Handles `ReqReconnect`. The session continues after the last message that the client has handled. */
  reconnect(line: Line, { uid, token, commit_id }: Messages['ReqReconnect']): Player | undefined {
    const answer = (code: number, index = 1) =>
      line.send('RespReconnect', index, encode('RespReconnect', { code }))
    this.changes.saveNow()
    const isKnown = this.heads.has(uid) && (this.loaded.get(uid)?.deref() || this.isExpectedWith(uid, token))
    if (!isKnown) return void answer(ReconnectCode.wrongToken)
    const player = this.load(uid)
    if (!player) return void answer(ReconnectCode.refused)
    const { session } = player
    if (!session || !opens(session, token)) return void answer(ReconnectCode.wrongToken)
    const missed = missedAfter(session, commit_id)
    if (!missed || !this.expects(player)) return void answer(ReconnectCode.refused)
    const old = player.line
    const wasGone = !this.online.has(uid)
    player.line = line
    old?.close()
    this.online.set(uid, player)
    player.session = { ...session, index: missed.at(-1)?.[0] ?? commit_id, connected: true }
    // Comes first, as the device may have slept, and what follows is compared with the time.
    line.send('RespSysConf', commit_id, encode('RespSysConf', clockOf(player)))
    answer(ReconnectCode.ok, commit_id)
    for (const [index, name, body] of missed) line.send(name, index, Buffer.from(body, 'base64'))
    player.catchUp()
    if (!wasGone) return player
    try {
      player.run(() => {
        for (const feature of this.features) player.attempt(() => feature.reconnect?.(player))
      })
    } catch (error) {
      this.leave(player)
      throw error
    }
    return player
  }

  /** Whether a player is online, or can still resume his session. */
  expects({ uid, line, session }: Player) {
    const goneSince = session?.connected ? started : (this.heads.get(uid)?.seen ?? 0)
    return !!line || (!!session && Date.now() / 1000 - goneSince <= sessionLife)
  }

  acknowledge(player: Player, index: number) {
    if (player.session) player.session = acknowledged(player.session, index)
  }

  /** Ends a player's session for good. */
  kick(uid: number, code: number) {
    const player = this.online.get(uid)
    if (!player) return
    this.changes.saveNow()
    player.pass('RespKick', encode('RespKick', { code }))
    player.session = undefined
    player.line?.close()
    this.leave(player)
  }

  /** Called when a player's connection has closed. */
  leave(player: Player) {
    this.changes.saveNow()
    this.online.delete(player.uid)
    try {
      player.leave()
    } catch (error) {
      player.report(error)
    }
    if (player.session) this.endLater(player.uid)
  }

  /** Called when the server stops. Sessions can be resumed after its next start. */
  close() {
    for (const player of this.online.values()) {
      player.line?.close()
      this.leave(player)
    }
    for (const realm of this.realms.values()) realm.stopWaiting()
    clearTimeout(this.ending)
    this.files.close()
  }

  /**
   * A player, online or away, or an inhabitant, for reading only. Undefined if the player's file is gone or damaged, so
   * that lists leave him out and everybody else can play on.
   */
  find(uid: number): Player | undefined {
    const known = this.online.get(uid)
    if (known) return known
    return isInhabitant(uid) ? this.meet(uid) : this.heads.has(uid) ? this.load(uid) : undefined
  }

  /** What lists show of a player or an inhabitant. Unlike `find`, this reads no file, so it suits many players. */
  roleOf(uid: number): Role | undefined {
    if (isInhabitant(uid)) return this.meet(uid)?.role
    return this.has(uid) ? this.heads.get(uid)!.role : undefined
  }

  /** An inhabitant as he is today. */
  private meet(uid: number) {
    const realm = this.realms.get(homeOf(uid))
    const known = this.loaded.get(uid)?.deref()
    if (!realm || (known instanceof Inhabitant && known.day === dayEnd(realm))) return known
    const inhabitant = new Inhabitant(realm, uid)
    this.loaded.set(uid, new WeakRef(inhabitant))
    return inhabitant
  }

  /**
   * Runs a rule on another player, online or away, once the running rule has succeeded. If it fails, only its own
   * changes are undone. Does nothing to inhabitants.
   */
  afterwards(uid: number, rule: (player: Player) => void) {
    if (!isInhabitant(uid)) this.changes.follow(uid, rule)
  }

  /** Sends a message to all online players for whom `whom` is true, once the running rule is saved. */
  tell<N extends MessageName>(whom: (player: Player) => boolean, name: N, message: Draft<Messages[N]>) {
    const body = encode(name, message)
    this.changes.tell(() => {
      for (const player of this.online.values()) if (whom(player)) player.pass(name, body)
    })
  }

  private headOf({ uid, sid, account, role, line }: Player): Head {
    const now = Date.now() / 1000
    return { uid, sid, account, seen: line ? now : (this.heads.get(uid)?.seen ?? now), role: { ...role } }
  }

  /** Updates what others can read about these players. Skips those who have never been saved. */
  note(players: Iterable<Player>) {
    for (const player of players) {
      if (this.heads.has(player.uid)) this.heads.set(player.uid, this.headOf(player))
    }
  }

  /** Saves everything or, if it throws, nothing. */
  save(players: readonly Player[], changed: readonly Kept[] = []) {
    const saved = players.map(player => {
      const session = player.nextSession
      return {
        head: this.headOf(player),
        state: player.kept.text,
        session: session ? JSON.stringify(session) : '',
      }
    })
    const parts = changed.filter(kept => kept instanceof SharedPart)
    this.files.write(
      saved,
      parts.map(({ realm, name, text }) => ({ sid: realm.sid, name, text })),
    )
    for (const { head } of saved) {
      if (!this.heads.has(head.uid)) this.addRole(head)
      this.heads.set(head.uid, head)
    }
    for (const realm of new Set(parts.map(({ realm }) => realm))) realm.changed()
  }
}
