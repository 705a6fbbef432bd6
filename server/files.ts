import {
  appendFileSync,
  closeSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  renameSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { rename, writeFile } from 'node:fs/promises'
import { basename, dirname, join } from 'node:path'
import { setTimeout } from 'node:timers'
import { homeOf } from '../src/tables'
import { Journal, type Texts } from './journal'
import type { Role } from './player'
import { FolderGone, isSystemFailure, isThere } from './systemFailure'

/** The data of a player that the server keeps in memory while he is away. */
export interface Head {
  uid: number
  sid: number
  account: string
  /** When the player was last online, as of the last save, in seconds. */
  seen: number
  role: Role
}

/** A part of the state that the players of a server share, as JSON. */
interface SavedPart {
  sid: number
  name: string
  text: string
}

export interface SavedPlayer {
  head: Head
  /** JSON texts. */
  state: string
  session: string
}

const ending = '.jsonl'
const headBytes = 4096

const playerFile = (uid: number) => join('players', `${uid}${ending}`)
const sharedFile = (sid: number, name: string) => join('servers', String(sid), `${name}.json`)

/**
 * File with the account of each uid, one per line. So a uid is never reused, and its account is known even if the
 * player's own file can't be read.
 */
const owners = 'owners.txt'

/** Seconds from the first change until the files are updated from the journal. */
const settleAfter = 10
/** From this size of the journal on, in bytes, the files are updated before anything else is saved. */
const heaviest = 2 ** 30
/** Number of files that are written at the same time. */
const abreast = 8

/**
 * Keeps one file per player with three lines (head, state, session), and one for each part of the state that a server's
 * players share. Changes that belong together first go into the journal, as a single record, and `write` returns only
 * after that. The files are updated a little later: each is written beside the old one, then renamed to replace it. So
 * a record is never applied in part, whenever the process ends: the next start completes what is left.
 */
export class Files {
  private readonly players: string
  /**
   * The players' folder, and the inode that tells it from another one. It stays open, as some file systems would
   * otherwise change its inode, and others give it to the next folder.
   */
  private folder?: number
  private readonly inode?: number
  private readonly journal: Journal
  /** New texts of files: those that are only in the journal so far, and those that are just being written. */
  private ahead: Texts = new Map()
  private settling: Texts = new Map()
  /** Number of files that are just being renamed. */
  private moving = 0
  private timer?: NodeJS.Timeout
  private updates = Promise.resolve()
  private readonly accounts = new Map<number, string>()
  /** Players whose file has an unreadable first line. */
  private damaged: number[] = []

  constructor(
    private readonly data: string,
    /** Whether to wait for the disk, so that nothing is lost if the machine stops. */
    private readonly flush = false,
  ) {
    this.players = join(data, 'players')
    mkdirSync(this.players, { recursive: true })
    this.folder = openSync(this.players, 'r')
    this.inode = inodeOf(this.players)
    this.journal = new Journal(data, flush)
    this.ahead = this.journal.read()
    this.settleNow()
    // Creates the file if it is missing. The start fails here if the folder can't be written.
    appendFileSync(join(data, owners), '')
    for (const line of readFileSync(join(data, owners), 'utf8').split('\n')) {
      const [uid, ...account] = line.split(' ')
      if (Number(uid)) this.accounts.set(Number(uid), account.join(' '))
    }
  }

  /**
   * Throws if the whole folder is gone, or if another one has taken its place, such as that of a drive which was
   * connected after the start. Then no file counts as lost, and nothing is written.
   */
  private expectFolder() {
    if (inodeOf(this.players) !== this.inode) throw new FolderGone(this.data)
  }

  private text(name: string) {
    const known = this.ahead.get(name) ?? this.settling.get(name)
    if (known) return known.toString()
    this.expectFolder()
    return readFileSync(join(this.data, name), 'utf8')
  }

  private exists(name: string) {
    if (this.ahead.has(name) || this.settling.has(name)) return true
    this.expectFolder()
    return isThere(join(this.data, name))
  }

  /** The path for a new text of a file. Creates the folders of what players share. */
  private pathOf(name: string) {
    this.expectFolder()
    const path = join(this.data, name)
    mkdirSync(dirname(path), { recursive: true })
    return path
  }

  /** Called when the server stops. Updates all files. */
  close() {
    this.settleNow()
    if (this.folder !== undefined) closeSync(this.folder)
    this.folder = undefined
  }

  /** Begins to update the files. Returns their new texts, and the last volume of the journal that contains them. */
  private begin() {
    this.expectFolder()
    const volume = this.journal.turnOver()
    this.settling = new Map([...this.settling, ...this.ahead])
    this.ahead = new Map()
    return { volume, settling: this.settling }
  }

  /**
   * Forgets the volumes from which the files have been updated. Texts of files that can't be written move on to the
   * current volume. Otherwise a single file, locked by a virus scanner, would keep all volumes until nobody can save.
   */
  private end(volume: number, failed: Map<string, unknown>) {
    this.expectFolder()
    const left = [...this.settling].filter(([name]) => failed.has(name) && !this.ahead.has(name))
    if (left.length) this.journal.write(left)
    this.ahead = new Map([...left, ...this.ahead])
    this.settling = new Map()
    this.journal.forget(volume)
    const [error] = failed.values()
    if (error)
      console.error(`Files that wait in the journal, as they can't be written: ${failed.size}`, error)
  }

  /** Updates the files before anything else happens. */
  private settleNow() {
    clearTimeout(this.timer)
    this.timer = undefined
    const { volume, settling } = this.begin()
    const failed = new Map<string, unknown>()
    const attempt = (name: string, act: (path: string) => void) => {
      try {
        act(this.pathOf(name))
      } catch (error) {
        failed.set(name, error)
      }
    }
    for (const [name, text] of settling)
      attempt(name, path => {
        writeFileSync(`${path}.new`, text)
        renameSync(`${path}.new`, path)
      })
    // Syncing all files at the end is much faster than syncing each before the next is written.
    for (const name of this.flush ? settling.keys() : []) attempt(name, sync)
    // A file that is just being renamed may still bring back an older text. The journal stays, as it has the new one.
    if (!this.moving) this.end(volume, failed)
  }

  /** Updates the files in the background, while players are answered. */
  private async settle() {
    const { volume, settling } = this.begin()
    const failed = new Map<string, unknown>()
    const waiting = [...settling]
    const write = async () => {
      for (let next = waiting.pop(); next; next = waiting.pop()) {
        const [name, text] = next
        try {
          const path = this.pathOf(name)
          await writeFile(`${path}.next`, text, { flush: this.flush })
          // `settleNow` may have done all of it meanwhile.
          if (this.settling !== settling) return
          this.moving++
          await rename(`${path}.next`, path).finally(() => this.moving--)
        } catch (error) {
          failed.set(name, error)
        }
      }
    }
    await Promise.all(Array.from({ length: abreast }, write))
    if (this.settling === settling) this.end(volume, failed)
  }

  private settleSoon() {
    if (this.timer) return
    const timer = setTimeout(async () => {
      // One update after the other: `settleNow` doesn't wait until an earlier one has stopped writing.
      this.updates = this.updates
        .then(() => this.settle())
        // Nothing is lost, as the journal still contains it.
        .catch(error => console.error('What was saved waits in the journal:', error))
      await this.updates
      // `settleNow` may have run meanwhile, and a later write has started the next timer.
      if (this.timer !== timer) return
      this.timer = undefined
      if (this.ahead.size || this.settling.size) this.settleSoon()
    }, settleAfter * 1000).unref()
    this.timer = timer
  }

  /** All uids that were ever given to players. */
  get numbers(): Iterable<number> {
    return this.accounts.keys()
  }

  /** The uid of a player whose file can't be read, by his account. */
  damagedOf(account: string, sid: number) {
    return this.damaged.find(uid => homeOf(uid) === sid && this.accounts.get(uid) === account)
  }

  private know(heads: readonly Head[]) {
    const fresh = heads.filter(({ uid }) => !this.accounts.has(uid))
    if (!fresh.length) return
    // Each line begins with its break, as the last one may have been written in part.
    appendFileSync(join(this.data, owners), fresh.map(({ uid, account }) => `\n${uid} ${account}`).join(''))
    for (const { uid, account } of fresh) this.accounts.set(uid, account)
  }

  /** The heads of all players. Skips damaged files, but leaves them there for a repair. */
  heads(): Head[] {
    // Files that can't be written now.
    const waiting = new Map([...this.ahead].map(([name, text]) => [basename(name), text]))
    const names = new Set([...readdirSync(this.players), ...waiting.keys()])
    this.damaged = []
    const heads = [...names].flatMap(name => {
      if (!name.endsWith(ending)) return []
      const path = join(this.players, name)
      try {
        const head = JSON.parse(waiting.get(name)?.toString().split('\n')[0] ?? firstLine(path)) as Head
        if (`${head.uid}${ending}` === name) return [head]
        throw new Error(`The file belongs to player ${head.uid}`)
      } catch (error) {
        if (isSystemFailure(error)) throw new Error(`Cannot read ${path}`, { cause: error })
        console.error(`Cannot read ${path}:`, error)
        this.damaged.push(Number.parseInt(name, 10))
        return []
      }
    })
    this.know(heads)
    return heads
  }

  has(uid: number) {
    return this.exists(playerFile(uid))
  }

  read(uid: number): SavedPlayer {
    const [head, state, session] = this.text(playerFile(uid)).split('\n')
    return { head: JSON.parse(head!), state: state!, session: session! }
  }

  readShared(sid: number, name: string) {
    const file = sharedFile(sid, name)
    if (!this.exists(file)) return '{}'
    const text = this.text(file)
    try {
      const state: unknown = JSON.parse(text)
      if (typeof state !== 'object' || !state || Array.isArray(state))
        throw new Error('The file contains no state object')
      return text
    } catch (error) {
      console.error(`${file} begins anew; what was there is kept beside it:`, error)
      renameSync(join(this.data, file), join(this.data, `${file}.damaged-${Date.now()}`))
      return '{}'
    }
  }

  /** Writes everything or, if it throws, nothing. */
  write(players: readonly SavedPlayer[], parts: readonly SavedPart[] = []) {
    this.expectFolder()
    this.know(players.map(({ head }) => head))
    const changes = [
      ...players.map(({ head, state, session }) => [
        playerFile(head.uid),
        `${JSON.stringify(head)}\n${state}\n${session}\n`,
      ]),
      ...parts.map(({ sid, name, text }) => [sharedFile(sid, name), text]),
    ].map(([name, text]) => [name!, Buffer.from(text!)] as const)
    if (!changes.length) return
    if (this.journal.weight > heaviest) this.settleNow()
    this.journal.write(changes)
    for (const [name, text] of changes) this.ahead.set(name, text)
    this.settleSoon()
  }
}

const inodeOf = (path: string) => statSync(path, { throwIfNoEntry: false })?.ino

function sync(path: string) {
  const file = openSync(path, 'r+')
  try {
    fsyncSync(file)
  } finally {
    closeSync(file)
  }
}

function firstLine(path: string) {
  const file = openSync(path, 'r')
  try {
    const bytes = Buffer.alloc(headBytes)
    const length = readSync(file, bytes)
    return bytes.toString('utf8', 0, length).split('\n', 1)[0]!
  } finally {
    closeSync(file)
  }
}
