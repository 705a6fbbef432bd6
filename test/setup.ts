/*
 * Starts one game server on the built client, with an empty temporary directory for its data, and
 * provides its address and the browser to the tests. The returned function undoes this after the
 * run.
 */
import { existsSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { TestProject } from 'vitest/node'
import { startServer } from '../server/main'
import { findBrowser } from '../tools/browser.mjs'

declare module 'vitest' {
  interface ProvidedContext {
    game: string
    browser: string
  }
}

/** All play-throughs share one game server. Each one uses accounts of its own. */
export default async function setup(project: TestProject) {
  const client = process.env.CLIENT ?? 'generated/test'
  if (!existsSync(join(client, 'index.html')))
    throw new Error('Build the client first: npx vite build --mode test --outDir generated/test')
  const data = mkdtempSync(join(tmpdir(), 'players-'))
  // Port 0 lets the system pick a free port, so the address is known only from `server.url`.
  const server = await startServer({
    port: 0,
    client,
    data,
    debug: true,
    taught: true,
  })
  project.provide('game', server.url)
  project.provide('browser', findBrowser())
  return async () => {
    // The server has to stop before the directory it uses is deleted.
    await server.close()
    rmSync(data, { recursive: true, force: true })
  }
}
