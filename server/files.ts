import {
  appendFileSync,
  closeSync,
  existsSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs'
import { join } from 'node:path'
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
export interface SavedPart {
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

/** Where it lies in the folder, and its new text. */
type Change = [name: string, text: string]

const journal = 'journal.json'
/** Whose each number is, a line each: it is known also when his file can't be read, and given to nobody else. */
const owners = 'owners.txt'

/** A journal that breaks off was never finished: what it names is as before. */
function changesIn(text: string): Change[] {
  try {
    return JSON.parse(text)
  } catch {
    return []
  }
}

/**
 * One file a player, of three lines: head, state, session; and one for each part of what a server's players share.
 * A file is written whole beside the old one and renamed into its place, so whenever the process ends, it is either
 * the old or the new one. Several that change together are written into a journal first: once that stands, all of
 * them hold, and the next start finishes what the process could not.
 */
export class Files {
  private unfinished: readonly Change[] = []
  private readonly accounts = new Map<number, string>()
  /** Players whose first line can't be read. */
  private damaged: number[] = []

  constructor(private readonly data: string) {
    mkdirSync(join(data, 'players'), { recursive: true })
    if (existsSync(join(data, journal))) this.unfinished = changesIn(this.text(journal))
    this.finish()
    if (!existsSync(join(data, owners))) return
    for (const line of this.text(owners).split('\n')) {
      const [uid, ...account] = line.split(' ')
      if (Number(uid)) this.accounts.set(Number(uid), account.join(' '))
    }
  }

  /** All numbers that were ever given to players. */
  get numbers(): Iterable<number> {
    return this.accounts.keys()
  }

  /** The number of a player whose file can't be read, by his account. */
  damagedOf(account: string, sid: number) {
    return this.damaged.find(uid => (uid & 4095) === sid && this.accounts.get(uid) === account)
  }

  private know(heads: readonly Head[]) {
    const fresh = heads.filter(({ uid }) => !this.accounts.has(uid))
    if (!fresh.length) return
    appendFileSync(join(this.data, owners), fresh.map(({ uid, account }) => `${uid} ${account}\n`).join(''))
    for (const { uid, account } of fresh) this.accounts.set(uid, account)
  }

  private text(name: string) {
    return readFileSync(join(this.data, name), 'utf8')
  }

  private replace([name, text]: Change) {
    const path = join(this.data, name)
    writeFileSync(`${path}.new`, text)
    renameSync(`${path}.new`, path)
  }

  private finish() {
    if (!this.unfinished.length) return
    for (const change of this.unfinished) this.replace(change)
    rmSync(join(this.data, journal), { force: true })
    this.unfinished = []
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
    return existsSync(join(this.data, playerFile(uid)))
  }

  read(uid: number): SavedPlayer {
    this.finish()
    const [head, state, session] = this.text(playerFile(uid)).split('\n')
    return { head: JSON.parse(head!), state: state!, session: session! }
  }

  readShared(sid: number, name: string) {
    mkdirSync(join(this.data, 'servers', String(sid)), { recursive: true })
    const file = sharedFile(sid, name)
    if (!existsSync(join(this.data, file))) return '{}'
    const text = this.text(file)
    try {
      JSON.parse(text)
      return text
    } catch (error) {
      console.error(`${file} begins anew; what was there is kept beside it:`, error)
      renameSync(join(this.data, file), join(this.data, `${file}.damaged-${Date.now()}`))
      return '{}'
    }
  }

  /** Writes all of these or, when it throws, none. */
  write(players: readonly SavedPlayer[], parts: readonly SavedPart[] = []) {
    this.finish()
    this.know(players.map(({ head }) => head))
    const changes: Change[] = [
      ...players.map(
        ({ head, state, session }): Change => [
          playerFile(head.uid),
          `${JSON.stringify(head)}\n${state}\n${session}\n`,
        ],
      ),
      ...parts.map(({ sid, name, text }): Change => [sharedFile(sid, name), text]),
    ]
    if (changes.length > 1) {
      writeFileSync(join(this.data, journal), JSON.stringify(changes))
      this.unfinished = changes
      try {
        this.finish()
      } catch (error) {
        // It holds all the same, and nothing else is written before this is.
        console.error('What was saved waits in the journal:', error)
      }
    } else if (changes[0]) this.replace(changes[0])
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
