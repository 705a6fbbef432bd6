import { type FSWatcher, readdirSync, statSync, watch } from 'node:fs'
import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { basename, join, resolve, sep } from 'node:path'
import type * as Generate from '../tools/generate/index'
import { loadTables } from './tables'

/** Debounces a task, as editors and scripts save several files at once. */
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

/**
 * Calls `onSave` for each saved file below a folder, until the returned function is called. Each folder has a watcher
 * of its own: on Linux, a recursive watcher loses files that are replaced, as Git and many editors do it.
 */
function watchBelow(top: string, onSave: (path: string, isNew: boolean) => void) {
  const watchers = new Map<string, FSWatcher>()
  const add = (folder: string, isNew: boolean) => {
    watchers.get(folder)?.close()
    const watcher = watch(folder, (event, name) => {
      const path = join(folder, name ?? '')
      if (!statSync(path, { throwIfNoEntry: false })?.isDirectory()) onSave(path, event === 'rename')
      else if (event === 'rename' && path !== folder) add(path, true)
    })
    // On Windows, this error means that the folder was deleted.
    watcher.on('error', () => watcher.close())
    watchers.set(folder, watcher)
    for (const entry of readdirSync(folder, { withFileTypes: true })) {
      const path = join(folder, entry.name)
      if (entry.isDirectory()) add(path, isNew)
      else if (isNew) onSave(path, true)
    }
  }
  add(resolve(top), false)
  return () => {
    for (const watcher of watchers.values()) watcher.close()
  }
}

const lies = (path: string, folder: string) => `${path}${sep}`.startsWith(resolve(folder) + sep)

/** Folders that Vite doesn't watch, as they contain no sources of the page. This file watches them. */
const own = ['assets', 'generated/public']

/**
 * Serves the client from its sources. Saved files take effect at once, and generated files are updated with their
 * sources. `catchUp` first generates all of them in the background: saving a rule restarts the server, maybe before a
 * file that was saved with it has been processed.
 */
export async function serveDevelopment(http: Server, catchUp = false) {
  const { createServer } = await import('vite')
  // "mpa" answers a request for a missing file with an error instead of the start page.
  const vite = await createServer({
    appType: 'mpa',
    // If Vite watched these folders, it would reload the page for each saved template.
    server: {
      middlewareMode: true,
      ws: { server: http },
      watch: { ignored: own.map(folder => `**/${folder}/**`) },
    },
    plugins: [
      {
        name: 'one-reload',
        // A saved file often changes generated files a moment later. This reloads the page once for both.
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

  const onSave = (path: string, isNew = false) => {
    // Vite serves new public files only once its watcher has reported them.
    if (isNew && lies(path, 'generated/public')) vite.watcher.emit('add', path)
    if (lies(path, 'generated/public/ui')) return vite.ws.send('game:style', basename(path, '.html'))
    if (lies(path, 'generated/public')) return reloadSoon()
    const names = Object.keys(generators).filter(name => generators[name]!.inputs.some(at => lies(path, at)))
    for (const name of names) due.add(name)
    if (names.length) generateSoon()
  }
  vite.watcher.add(Object.values(generators).flatMap(({ inputs }) => inputs.map(path => resolve(path))))
  vite.watcher.on('all', (_event, path) => onSave(path))
  const callOff = own.map(folder => watchBelow(folder, onSave))
  if (catchUp) {
    for (const name of Object.keys(generators)) due.add(name)
    generateSoon()
  }

  return {
    /** The token in the page's settings that lets a developer log in without the account service. */
    debugToken: vite.config.env.VITE_DEBUG_TOKEN,
    serve: async (request: IncomingMessage, response: ServerResponse) => vite.middlewares(request, response),
    close() {
      for (const end of callOff) end()
      return vite.close()
    },
  }
}
