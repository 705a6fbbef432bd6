import type { IncomingMessage, Server, ServerResponse } from 'node:http'
import { resolve, sep } from 'node:path'
import type * as Generate from '../tools/generate/index'

/** Serves the client from its sources: a saved file shows at once, generated files follow what they are made from. */
export async function serveDevelopment(http: Server) {
  const { createServer } = await import('vite')
  const vite = await createServer({ server: { middlewareMode: true, hmr: { server: http } } })
  const tools = resolve('tools/generate/index.ts')
  const { generate, generators } = (await import(tools)) as typeof Generate

  const due = new Set<string>()
  let work = Promise.resolve()
  async function run() {
    const names = [...due]
    due.clear()
    if (names.length) await generate(names).catch(error => console.error(error.message))
  }

  vite.watcher.add(Object.values(generators).flatMap(({ inputs }) => inputs.map(path => resolve(path))))
  vite.watcher.on('all', (_event, path) => {
    for (const [name, { inputs }] of Object.entries(generators)) {
      if (!inputs.some(input => `${path}${sep}`.startsWith(resolve(input) + sep))) continue
      due.add(name)
      work = work.then(run)
    }
  })

  return {
    serve: async (request: IncomingMessage, response: ServerResponse) => vite.middlewares(request, response),
    close: () => vite.close(),
  }
}
