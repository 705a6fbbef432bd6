import { createHash } from 'node:crypto'
import { readFileSync, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, resolve, sep } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.wav': 'audio/wav',
}
/** Errors that come from an address without a file. After any other one, the client asks again. */
const notFound = ['ENOENT', 'ENOTDIR', 'EISDIR', 'ENAMETOOLONG']

const isText = (type: string) => /^text|json|svg/.test(type)

/** The build puts a hash of the content into these addresses. */
const isHashed = (path: string) => path.startsWith('/assets/')

const packers = {
  // Quality 9 packs worse and takes 30 MB of memory for each text, 11 takes three times as long.
  br: (bytes: Buffer) =>
    promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } }),
  gzip: (bytes: Buffer) => promisify(gzip)(bytes),
}

/** A file that was changed so recently may still be incomplete. In milliseconds. */
const fresh = 100

interface Served {
  modified: number
  tag: string
  plain: Buffer
  packed: { [encoding in keyof typeof packers]?: Promise<Buffer> }
}

/** Serves the built client. */
export function serveClient(folder: string) {
  const root = resolve(folder)
  const files = new Map<string, Served>()

  /** Reads without a pause, so that all who ask at the same time share one text, which is packed once. */
  async function load(path: string): Promise<Served> {
    const known = files.get(path)
    if (known?.modified === statSync(path).mtimeMs) return known
    const plain = readFileSync(path)
    const modified = statSync(path).mtimeMs
    // An update may still be writing it, and browsers would keep the part that is there.
    if (Math.abs(Date.now() - modified) < fresh) return setTimeout(fresh).then(() => load(path))
    const tag = `"${createHash('sha256').update(plain).digest('base64url').slice(0, 16)}"`
    const served = { modified, tag, plain, packed: {} }
    files.set(path, served)
    return served
  }

  return async (request: IncomingMessage, response: ServerResponse, url: URL) => {
    const path = fileAt(root, url.pathname)
    const file = path && (await load(path).catch(orNothing))
    if (!file) return void response.writeHead(404).end('Not found')
    const type = types[extname(path)] ?? 'application/octet-stream'
    const headers: Record<string, string | number> = {
      'Content-Type': type,
      'X-Content-Type-Options': 'nosniff',
      'Cache-Control': isHashed(url.pathname) ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: file.tag,
    }
    if (request.headers['if-none-match'] === file.tag) return void response.writeHead(304, headers).end()

    let body = file.plain
    if (isText(type)) {
      headers.Vary = 'Accept-Encoding'
      const accepted = String(request.headers['accept-encoding'])
      const encoding = (['br', 'gzip'] as const).find(name => accepted.includes(name))
      if (encoding && body.length > 1000) {
        file.packed[encoding] ??= packers[encoding](file.plain).catch(error => {
          // The next request tries again.
          delete file.packed[encoding]
          throw error
        })
        body = await file.packed[encoding]
        headers['Content-Encoding'] = encoding
      }
    }
    headers['Content-Length'] = body.length
    response.writeHead(200, headers).end(request.method === 'HEAD' ? undefined : body)
  }
}

function orNothing(error: NodeJS.ErrnoException) {
  if (!notFound.includes(error.code!)) throw error
  return undefined
}

/** The file at an address. Undefined if it would be outside the folder. */
function fileAt(root: string, address: string): string | undefined {
  try {
    const name = decodeURIComponent(address)
    const path = join(root, name.endsWith('/') ? `${name}index.html` : name)
    return path.startsWith(root + sep) && !path.includes('\0') ? path : undefined
  } catch {
    return undefined
  }
}
