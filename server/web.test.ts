import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { request } from 'node:http'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import { startServer } from './main'

const folder = mkdtempSync(join(tmpdir(), 'web-'))
const client = join(folder, 'dist')
mkdirSync(join(client, 'assets'), { recursive: true })
writeFileSync(join(client, 'index.html'), '<!doctype html>')
writeFileSync(join(client, 'assets/index-C4f3b_x9.js'), 'let a = 1\n'.repeat(1000))
writeFileSync(join(folder, 'secret.txt'), 'secret')
mkdirSync(join(folder, 'dist-old'))
writeFileSync(join(folder, 'dist-old/secret.txt'), 'secret')
const server = await startServer({ port: 0, data: join(folder, 'data'), client })
afterAll(async () => {
  await server.close()
  rmSync(folder, { recursive: true })
})

it('serves the client with its types, packed, and for good where the name carries a hash', async () => {
  const page = await fetch(server.url)
  expect(page.headers.get('content-type')).toBe('text/html; charset=utf-8')
  expect(page.headers.get('cache-control')).toBe('no-cache')
  const again = await fetch(server.url, { headers: { 'If-None-Match': page.headers.get('etag')! } })
  expect(again.status).toBe(304)

  for (const encoding of ['br', 'gzip', 'identity']) {
    const script = await fetch(`${server.url}assets/index-C4f3b_x9.js`, {
      headers: { 'Accept-Encoding': encoding },
    })
    expect(script.headers.get('content-encoding')).toBe(encoding === 'identity' ? null : encoding)
    expect(script.headers.get('cache-control')).toContain('immutable')
    expect((await script.text()).length).toBe(10_000)
  }
})

it.each(['/../secret.txt', '/%2e%2e/secret.txt', '/..%2fdist-old/secret.txt', '/%00', '/%', '/assets'])(
  'serves nothing outside its folder: %s',
  async path => {
    const status = await new Promise(resolve => {
      request({ port: server.port, path }, reply => resolve(reply.resume().statusCode)).end()
    })
    expect([400, 404]).toContain(status)
  },
)
