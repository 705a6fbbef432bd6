import { createHash } from 'node:crypto'
import { mkdirSync, realpathSync, rmSync, statSync } from 'node:fs'
import { connect, createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

/** Maximum length of a socket's path, in bytes. */
const longestPath = 100

/**
 * Possible places of a folder's lock, which is a socket: in the folder, or in the system's temporary folder if the
 * first one fails. The system closes a socket when its process ends, so the lock of a killed server can be recognized.
 */
function places(folder: string) {
  const id = createHash('sha256').update(realpathSync(folder)).digest('hex').slice(0, 16)
  if (process.platform === 'win32') return [`\\\\.\\pipe\\game-${id}`]
  return [join(folder, 'lock'), join(tmpdir(), `game-${id}`)].filter(
    path => Buffer.byteLength(path) <= longestPath,
  )
}

/** Identifies the socket at a path, as a new one may have the same name. */
function socketAt(path: string) {
  const file = process.platform === 'win32' ? undefined : statSync(path, { throwIfNoEntry: false })
  return file && `${file.ino} ${file.ctimeMs}`
}

const listen = (path: string) =>
  new Promise<() => Promise<void>>((resolve, reject) => {
    const server = createServer(socket => socket.destroy())
    server.once('error', reject)
    server.listen(path, () => {
      server.unref()
      const own = socketAt(path)
      resolve(async () => {
        // Closing deletes the path. If the folder was replaced, another server may listen there.
        if (socketAt(path) === own) await new Promise(closed => server.close(closed))
      })
    })
  })

/** Errors of a connection to a socket that is gone, or whose process has ended. */
const dead = ['ENOENT', 'ECONNREFUSED', 'ENOTSOCK']

/** Whether a server listens at a path. After any other error it may: it is busy, or belongs to another user. */
const isAlive = (path: string) =>
  new Promise<boolean>(resolve => {
    const socket = connect(path, () => {
      socket.destroy()
      resolve(true)
    })
    socket.on('error', ({ code }: NodeJS.ErrnoException) => resolve(!dead.includes(code!)))
  })

export class FolderTaken extends Error {
  constructor(folder: string, lock: string) {
    super(`Another server, maybe of another user, has locked the folder ${folder} with ${lock}`)
  }
}

/** Listens at a path, after removing the socket of a killed server. */
async function take(path: string) {
  const before = socketAt(path)
  if (before && !(await isAlive(path)) && socketAt(path) === before) rmSync(path)
  return listen(path)
}

/** Reserves a folder for this process, until the returned function is called. Throws if another server uses it. */
export async function lockFolder(folder: string): Promise<() => Promise<void>> {
  mkdirSync(folder, { recursive: true })
  const paths = places(folder)
  for (const path of paths) {
    const unlock = await take(path).catch(error => {
      if (error.code === 'EADDRINUSE') throw new FolderTaken(folder, path)
      console.warn(`${path} cannot be locked:`, error)
    })
    if (!unlock) continue
    // Another server has locked another place if this one failed for it.
    const other = paths.find(other => other !== path)
    if (!other || !(await isAlive(other))) return unlock
    await unlock()
    throw new FolderTaken(folder, other)
  }
  return async () => {}
}
