import { watch } from 'node:fs'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { basename, resolve, sep } from 'node:path'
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

/** Folders that are no sources of the page itself. */
const own = ['assets', 'generated/public']

/** Serves the client from its sources: a saved file shows at once, generated files follow what they are made of. */
export async function serveDevelopment(http: Server) {
  const { createServer } = await import('vite')
  // "mpa": a file that is missing is missing here too, and not answered with the start page.
  const vite = await createServer({
    appType: 'mpa',
    // It would load the page anew for each template that is saved.
    server: {
      middlewareMode: true,
      ws: { server: http },
      watch: { ignored: own.map(folder => `**/${folder}/**`) },
    },
    plugins: [
      {
        name: 'one-reload',
        // What follows from a saved file is saved a moment later: the page loads anew once for both.
        hotUpdate({ file, modules }) {
          if (file.endsWith('.css')) return
          if (modules.length) reloadSoon()
          return []
        },
      },
    ],
  })
  const tools = resolve('tools/generate/index.ts')
  const { generate, generators } = (await import(tools)) as typeof Generate

  const due = new Set<string>()
  let work = Promise.resolve()
  let working = 0
  const generateSoon = paused(() => {
    const names = [...due]
    due.clear()
    working++
    work = work
      .then(() => generate(names))
      .catch(error => console.error(error))
      .finally(() => working--)
  })
  const reloadSoon = paused(() => {
    if (working) return reloadSoon()
    loadTables()
    vite.ws.send({ type: 'full-reload' })
  })

  const onSave = (path: string) => {
    if (lies(path, 'generated/public/ui')) return vite.ws.send('game:style', basename(path, '.html'))
    if (lies(path, 'generated/public')) return reloadSoon()
    const names = Object.keys(generators).filter(name => generators[name]!.inputs.some(at => lies(path, at)))
    for (const name of names) due.add(name)
    if (names.length) generateSoon()
  }
  vite.watcher.add(Object.values(generators).flatMap(({ inputs }) => inputs.map(path => resolve(path))))
  vite.watcher.on('all', (_event, path) => onSave(path))
  const watchers = own.map(folder =>
    watch(folder, { recursive: true }, (_event, file) => file && onSave(resolve(folder, file))),
  )

  return {
    serve: async (request: IncomingMessage, response: ServerResponse) => vite.middlewares(request, response),
    close() {
      for (const watcher of watchers) watcher.close()
      return vite.close()
    },
  }
}
