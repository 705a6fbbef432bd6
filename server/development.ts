import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { resolve, sep } from 'node:path'
import type * as Generate from '../tools/generate/index'
import { loadTables } from './tables'

/** Runs a task once its calls have paused: editors and scripts save several files at once. */
function paused(task: () => void) {
  let timer: NodeJS.Timeout
  return () => {
    clearTimeout(timer)
    timer = setTimeout(() => {
      try {
        task()
      } catch (error) {
        console.error(error)
      }
    }, 150)
  }
}

const lies = (path: string, folder: string) => `${path}${sep}`.startsWith(resolve(folder) + sep)

/** Serves the client from its sources: a saved file shows at once, generated files follow what they are made of. */
export async function serveDevelopment(http: Server) {
  const { createServer } = await import('vite')
  // "mpa": a file that is missing is missing here too, and not answered with the start page.
  const vite = await createServer({ appType: 'mpa', server: { middlewareMode: true, ws: { server: http } } })
  const tools = resolve('tools/generate/index.ts')
  const { generate, generators } = (await import(tools)) as typeof Generate

  const due = new Set<string>()
  let work = Promise.resolve()
  const generateSoon = paused(() => {
    const names = [...due]
    due.clear()
    work = work.then(() => generate(names)).catch(error => console.error(error))
  })
  const reloadSoon = paused(() => {
    loadTables()
    vite.ws.send({ type: 'full-reload' })
  })

  vite.watcher.add(Object.values(generators).flatMap(({ inputs }) => inputs.map(path => resolve(path))))
  vite.watcher.on('all', (_event, path) => {
    if (lies(path, 'generated/public')) return reloadSoon()
    const names = Object.keys(generators).filter(name => generators[name]!.inputs.some(at => lies(path, at)))
    for (const name of names) due.add(name)
    if (names.length) generateSoon()
  })

  return {
    serve: async (request: IncomingMessage, response: ServerResponse) => vite.middlewares(request, response),
    close: () => vite.close(),
  }
}
