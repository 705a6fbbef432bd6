import {
  appendFileSync,
  closeSync,
  existsSync,
  fsyncSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  renameSync,
  writeFileSync,
} from 'node:fs'
import { rename, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { setTimeout } from 'node:timers'
import { homeOf } from '../src/tables'
import { Journal, type Texts } from './journal'
import type { Role } from './player'

/** What the server knows of a player who is away. */
export interface Head {
  uid: number
  sid: number
  account: string
  /** When the player was last here, as far as it was saved, in seconds. */
  seen: number
  role: Role
}

/** JSON of what the players of a server share. */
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

/** Whose each number is, a line each: it is known also when his file can't be read, and given to nobody else. */
const owners = 'owners.txt'

/** Seconds from the first change to the moment in which the files follow the journal. */
const settleAfter = 10
/** Bytes of the journal after which nothing else is saved before the files have followed. */
const heaviest = 2 ** 30
/** Files that are written at the same time. */
const abreast = 8

/**
 * One file a player, of three lines: head, state, session; and one for each part of what a server's players share.
 * What changes together stands in the journal first, in one record, and on the disk before this goes on. The files
 * follow a little later, each written whole beside the old one and renamed into its place. So whenever the process
 * ends, all of a record holds or nothing: the next start finishes what the process could not.
 */
export class Files {
  private readonly journal: Journal
  /** Files that the journal is ahead of, and those that are being written. */
  private ahead: Texts = new Map()
  private settling: Texts = new Map()
  /** Files that are coming into their place. */
  private moving = 0
  private timer?: NodeJS.Timeout
  private readonly accounts = new Map<number, string>()
  /** Players whose first line can't be read. */
  private damaged: number[] = []

  constructor(
    private readonly data: string,
    /** Waits for the disk, so that nothing is lost when the machine stops. */
    private readonly flush = false,
  ) {
    mkdirSync(join(data, 'players'), { recursive: true })
    this.journal = new Journal(data, flush)
    this.ahead = this.journal.read()
    this.close()
    if (!existsSync(join(data, owners))) return
    for (const line of readFileSync(join(data, owners), 'utf8').split('\n')) {
      const [uid, ...account] = line.split(' ')
      if (Number(uid)) this.accounts.set(Number(uid), account.join(' '))
    }
  }

  private text(name: string) {
    const known = this.ahead.get(name) ?? this.settling.get(name)
    return known ? known.toString() : readFileSync(join(this.data, name), 'utf8')
  }

  private exists(name: string) {
    return this.ahead.has(name) || this.settling.has(name) || existsSync(join(this.data, name))
  }

  /** In a folder that is there. */
  private pathOf(name: string) {
    const path = join(this.data, name)
    mkdirSync(dirname(path), { recursive: true })
    return path
  }

  /** Brings all files up to date: nothing is left in the journal. */
  close() {
    clearTimeout(this.timer)
    this.timer = undefined
    const changes = new Map([...this.settling, ...this.ahead])
    this.settling = new Map()
    this.ahead = changes
    for (const [name, text] of changes) {
      const path = this.pathOf(name)
      writeFileSync(`${path}.new`, text)
      renameSync(`${path}.new`, path)
    }
    // Much faster than each before the next is written.
    for (const name of this.flush ? changes.keys() : []) {
      const file = openSync(this.pathOf(name), 'r+')
      fsyncSync(file)
      closeSync(file)
    }
    // An older text may still come into its place: the journal knows better.
    if (this.moving) return
    this.ahead = new Map()
    this.journal.forget(this.journal.turnOver())
  }

  /** The same while players are answered. */
  private async settle() {
    const volume = this.journal.turnOver()
    const settling = this.ahead
    this.settling = settling
    this.ahead = new Map()
    const waiting = [...settling]
    const write = async () => {
      for (let next = waiting.pop(); next; next = waiting.pop()) {
        const path = this.pathOf(next[0])
        await writeFile(`${path}.next`, next[1], { flush: this.flush })
        // The server may have closed meanwhile.
        if (this.settling !== settling) return
        this.moving++
        await rename(`${path}.next`, path).finally(() => this.moving--)
      }
    }
    await Promise.all(Array.from({ length: abreast }, write))
    if (this.settling !== settling) return
    this.settling = new Map()
    this.journal.forget(volume)
  }

  private settleSoon() {
    this.timer ??= setTimeout(async () => {
      try {
        await this.settle()
      } catch (error) {
        // It holds all the same: the journal keeps it.
        console.error('What was saved waits in the journal:', error)
        this.ahead = new Map([...this.settling, ...this.ahead])
        this.settling = new Map()
      }
      this.timer = undefined
      if (this.ahead.size) this.settleSoon()
    }, settleAfter * 1000).unref()
  }

  /** All numbers that were ever given to players. */
  get numbers(): Iterable<number> {
    return this.accounts.keys()
  }

  /** The number of a player whose file can't be read, by his account. */
  damagedOf(account: string, sid: number) {
    return this.damaged.find(uid => homeOf(uid) === sid && this.accounts.get(uid) === account)
  }

  private know(heads: readonly Head[]) {
    const fresh = heads.filter(({ uid }) => !this.accounts.has(uid))
    if (!fresh.length) return
    appendFileSync(join(this.data, owners), fresh.map(({ uid, account }) => `${uid} ${account}\n`).join(''))
    for (const { uid, account } of fresh) this.accounts.set(uid, account)
  }

  /** Of all players. One whose file is damaged is left out, and it stays for whoever can repair it. */
  heads(): Head[] {
    const names = readdirSync(join(this.data, 'players')).filter(name => name.endsWith(ending))
    this.damaged = []
    const heads = names.flatMap(name => {
      const path = join(this.data, 'players', name)
      try {
        const head = JSON.parse(firstLine(path)) as Head
        if (`${head.uid}${ending}` === name) return [head]
        throw new Error(`It is the file of player ${head.uid}`)
      } catch (error) {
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
      if (typeof state !== 'object' || !state || Array.isArray(state)) throw new Error('It holds no state')
      return text
    } catch (error) {
      console.error(`${file} begins anew; what was there is kept beside it:`, error)
      renameSync(join(this.data, file), join(this.data, `${file}.damaged-${Date.now()}`))
      return '{}'
    }
  }

  /** Writes all of these or, when it throws, none. */
  write(players: readonly SavedPlayer[], parts: readonly SavedPart[] = []) {
    this.know(players.map(({ head }) => head))
    const changes = [
      ...players.map(({ head, state, session }) => [
        playerFile(head.uid),
        `${JSON.stringify(head)}\n${state}\n${session}\n`,
      ]),
      ...parts.map(({ sid, name, text }) => [sharedFile(sid, name), text]),
    ].map(([name, text]) => [name!, Buffer.from(text!)] as const)
    if (!changes.length) return
    if (this.journal.weight > heaviest) this.close()
    this.journal.write(changes)
    for (const [name, text] of changes) this.ahead.set(name, text)
    this.settleSoon()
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
