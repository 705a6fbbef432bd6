import { type Draft, encode, type MessageName, type Messages } from '../src/proto'
import { homeOf, idOn, numberOf } from '../src/tables'
import { Changes, type Kept } from './changes'
import { dayEnd, daySeconds, sendClock } from './clock'
import type { Feature } from './feature'
import type { Files, Head } from './files'
import { Inhabitant, isInhabitant, namesOf } from './inhabitants'
import { firstName, isFirstName } from './names'
import { type Line, Player, roleFrom } from './player'
import { Realm, SharedPart } from './realm'
import { gameServers, ServerStatus } from './servers'
import { acknowledged, ended, missedAfter, newSession, opens, restored } from './session'
import { Turns } from './turns'

export const LoginCode = { ok: 0, fault: 5, wrongToken: 8, full: 10, damaged: 11 } as const
export const ReconnectCode = { ok: 0, refused: 1, wrongToken: 2 } as const
export const KickCode = { loggedInElsewhere: 1, banned: 2, loggedOut: 3 } as const

/** How long a player who dropped out may take up the session again, in seconds. */
const sessionLife = 30 * 60
const started = Date.now() / 1000
/** So many of them end in a second. */
const endedAtOnce = 20

/** All players of this process: those online, and where the others lie on disk. */
export class World {
  readonly changes = new Changes(this)
  readonly turns = new Turns()
  readonly requests: NonNullable<Feature['requests']>
  private readonly heads: Map<number, Head>
  /** The roles of each account, by uid. */
  private readonly roles = new Map<string, number[]>()
  private readonly online = new Map<number, Player>()
  /** Whoever is in memory still: nobody may be there twice. */
  private readonly loaded = new Map<number, WeakRef<Player>>()
  /** Players whose file turned out to be gone or damaged. */
  private readonly unreadable = new Set<number>()
  /** Who is gone, and when his session ends; the first to end first. */
  private readonly leaving = new Map<number, number>()
  private ending?: NodeJS.Timeout
  /** The last numbers that were given, by server. */
  private readonly lastUids = new Map<number, number>()
  readonly realms: ReadonlyMap<number, Realm>

  constructor(
    readonly features: readonly Feature[],
    readonly files: Files,
    readonly debug: boolean,
    /** Players begin with all lessons of the tutorial behind them. */
    readonly isTaught = false,
  ) {
    const answered = features.flatMap(feature => Object.keys(feature.requests ?? {}))
    const twice = answered.find((name, at) => answered.indexOf(name) < at)
    if (twice) throw new Error(`Two features answer ${twice}`)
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

  /** What is kept of the connection of somebody who is gone does not stay in his file. */
  private readonly endSessions = () => {
    this.changes.saveNow()
    const over = [...this.leaving].slice(0, endedAtOnce).filter(([, end]) => end < Date.now() / 1000)
    for (const [uid] of over) {
      this.leaving.delete(uid)
      const player = this.online.has(uid) ? undefined : this.load(uid)
      if (!player?.session?.kept.length) continue
      player.session = ended(player.session)
      try {
        this.save([player])
      } catch (error) {
        player.report(error)
      }
    }
    this.ending = this.leaving.size ? setTimeout(this.endSessions, 1000).unref() : undefined
  }

  realm(sid: number) {
    return this.realms.get(sid)!
  }

  private addRole({ uid, account }: Head) {
    this.roles.set(account, [...(this.roles.get(account) ?? []), uid])
  }

  /** The roles of an account, the one played last first. */
  rolesOf(account: string): Head[] {
    const heads = (this.roles.get(account) ?? []).map(uid => this.heads.get(uid)!)
    return heads.sort((a, b) => b.seen - a.seen)
  }

  /** All players of a server, online or away, as they were saved last. */
  playersOf(sid: number): Head[] {
    return [...this.heads.values()].filter(head => head.sid === sid && !this.unreadable.has(head.uid))
  }

  /** Whether `find` finds somebody: not a player whose file is gone, or who logs in for the first time. */
  has(uid: number) {
    return (this.heads.has(uid) && !this.unreadable.has(uid)) || isInhabitant(uid)
  }

  /** Those who are online. */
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

  /** Answers `ReqLogin`, whose token has been checked, once it is saved. */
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
    // What he has missed is no news any more.
    if (player.outgoing.length) this.changes.saveNow()
    const lastLogout = known ? this.heads.get(known.uid)!.seen + player.state.ahead : 0
    player.session = undefined
    const failed = (error: unknown) => {
      player.report(error, 'ReqLogin')
      player.session = player.line = undefined
      this.online.delete(player.uid)
      refused(LoginCode.fault)
      line.close()
    }
    // Without a session, so that the client gets what has changed as old news.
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
    this.online.set(player.uid, player)
    return player
  }

  /** No player gets the number of somebody whom the server makes up, or of one whose file is gone. */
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

  /** A player whose file can't be read is missing until it is repaired; nothing takes its place. */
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
      this.unreadable.add(uid)
      return undefined
    }
  }

  /** Whether a token opens the saved session of a player. Anybody can try any: the player is not loaded for it. */
  private isExpectedWith(uid: number, token: string) {
    try {
      const { session } = this.files.read(uid)
      return !!session && opens(JSON.parse(session), token)
    } catch {
      return false
    }
  }

  /** Answers `ReqReconnect`: the session goes on with the message after the last one that the client handled. */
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
    answer(ReconnectCode.ok, commit_id)
    for (const [index, name, body] of missed) line.send(name, index, Buffer.from(body, 'base64'))
    player.catchUp()
    if (wasGone)
      player.run(() => {
        for (const feature of this.features) player.attempt(() => feature.reconnect?.(player))
      })
    return player
  }

  /** Whether a player is here, or may still take up the session that he dropped out of. */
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

  /** The connection of a player has closed. */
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

  /** The server stops; the sessions wait for its next start. */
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
   * A player, online or away, or somebody whom the server makes up: to read from. Whose file is gone or damaged is not
   * found: lists leave him out, and everybody else plays on.
   */
  find(uid: number): Player | undefined {
    const known = this.online.get(uid)
    if (known) return known
    return isInhabitant(uid) ? this.meet(uid) : this.heads.has(uid) ? this.load(uid) : undefined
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
   * Does something to another player, online or away, once the running rule has succeeded. When it fails, he alone
   * is as before. Nothing happens to those whom the server makes up.
   */
  afterwards(uid: number, rule: (player: Player) => void) {
    if (!isInhabitant(uid)) this.changes.follow(uid, rule)
  }

  /** Sends a message to some of those who are online, when the running rule has succeeded. */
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

  /** What others read of these has changed; who could not be saved at all is nobody. */
  note(players: Iterable<Player>) {
    for (const player of players) {
      if (this.heads.has(player.uid)) this.heads.set(player.uid, this.headOf(player))
    }
  }

  /** Saves all of these or, when it throws, none. */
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
