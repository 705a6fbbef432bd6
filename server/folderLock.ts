import { createHash } from 'node:crypto'
import { mkdirSync, realpathSync, rmSync } from 'node:fs'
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

/** Takes a folder for this process alone, until what it returns is called. Refuses when another one plays there. */
export async function lockFolder(folder: string): Promise<() => Promise<void>> {
  mkdirSync(folder, { recursive: true })
  for (const path of places(folder)) {
    if (await isAlive(path)) throw new FolderTaken(`Another server plays in the folder ${folder}`)
    try {
      if (process.platform !== 'win32') rmSync(path, { force: true })
      return await listen(path)
    } catch (error) {
      console.warn(`${path} cannot be locked:`, error)
    }
  }
  return async () => {}
}
