import {
  closeSync,
  existsSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  renameSync,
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

export interface SavedPlayer {
  head: Head
  /** JSON texts. */
  state: string
  session: string
}

const ending = '.jsonl'
const headBytes = 4096

/**
 * One file a player, of three lines: head, state, session. It is written whole beside the old one and renamed
 * into its place, so whenever the process ends, the file is either the old or the new one.
 */
export class PlayerFiles {
  private readonly folder: string

  constructor(data: string) {
    this.folder = join(data, 'players')
    mkdirSync(this.folder, { recursive: true })
  }

  private path(uid: number) {
    return join(this.folder, uid + ending)
  }

  /** Of all players. One whose file is damaged is left out, and his file stays for whoever can repair it. */
  heads(): Head[] {
    const names = readdirSync(this.folder).filter(name => name.endsWith(ending))
    return names.flatMap(name => {
      const path = join(this.folder, name)
      try {
        const head = JSON.parse(firstLine(path)) as Head
        if (this.path(head.uid) === path) return [head]
        throw new Error(`It is the file of player ${head.uid}`)
      } catch (error) {
        console.error(`Cannot read ${path}:`, error)
        return []
      }
    })
  }

  has(uid: number) {
    return existsSync(this.path(uid))
  }

  read(uid: number): SavedPlayer {
    const [head, state, session] = readFileSync(this.path(uid), 'utf8').split('\n')
    return { head: JSON.parse(head!), state: state!, session: session! }
  }

  write({ head, state, session }: SavedPlayer) {
    const path = this.path(head.uid)
    writeFileSync(`${path}.new`, `${JSON.stringify(head)}\n${state}\n${session}\n`)
    renameSync(`${path}.new`, path)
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
