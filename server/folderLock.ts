import { createHash } from 'node:crypto'
import { mkdirSync, realpathSync, rmSync, statSync } from 'node:fs'
import { connect, createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

/** What the system takes as the name of a socket, in bytes. */
const longestPath = 100

/**
 * Where servers that play in a folder meet: a socket in it, or beside it when the folder cannot hold one. The system
 * closes a socket with its process, so what a killed server leaves behind is known to be dead.
 */
function places(folder: string) {
  const id = createHash('sha256').update(realpathSync(folder)).digest('hex').slice(0, 16)
  if (process.platform === 'win32') return [`\\\\.\\pipe\\game-${id}`]
  return [join(folder, 'lock'), join(tmpdir(), `game-${id}`)].filter(
    path => Buffer.byteLength(path) <= longestPath,
  )
}

const listen = (path: string) =>
  new Promise<() => Promise<void>>((resolve, reject) => {
    const server = createServer(socket => socket.destroy())
    server.once('error', reject)
    server.listen(path, () => {
      server.unref()
      resolve(() => new Promise(closed => server.close(() => closed())))
    })
  })

const isAlive = (path: string) =>
  new Promise<boolean>(resolve => {
    const socket = connect(path, () => {
      socket.destroy()
      resolve(true)
    })
    socket.on('error', () => resolve(false))
  })

export class FolderTaken extends Error {}

/** Which socket is at a place: another one has the same name. */
function socketAt(path: string) {
  const file = statSync(path, { throwIfNoEntry: false })
  return file && `${file.ino} ${file.ctimeMs}`
}

/** Takes a place; one that a killed server has left is cleared away. */
async function take(path: string) {
  const before = process.platform !== 'win32' && socketAt(path)
  if (before && !(await isAlive(path)) && socketAt(path) === before) rmSync(path)
  return listen(path)
}

/** Takes a folder for this process alone, until what it returns is called. Refuses when another one plays there. */
export async function lockFolder(folder: string): Promise<() => Promise<void>> {
  mkdirSync(folder, { recursive: true })
  for (const path of places(folder)) {
    try {
      return await take(path)
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'EADDRINUSE')
        throw new FolderTaken(`Another server plays in the folder ${folder}`)
      console.warn(`${path} cannot be locked:`, error)
    }
  }
  return async () => {}
}
