/** Imports point upwards in the table of rooms only; a type may come from anywhere. */
import { readFileSync } from 'node:fs'
import { dirname, join, normalize } from 'node:path'
import { filesBelow } from './generate/files'

/** Each room with the rooms that it may import. */
const rooms: Record<string, string[]> = {
  'src/engine': [],
  'src/proto': [],
  'src/tables': [],
  'src/core': ['src/engine', 'src/tables'],
  'src/net': ['src/engine', 'src/tables', 'src/core', 'src/proto'],
  'src/platform': ['src/engine', 'src/tables', 'src/core', 'src/proto', 'src/net'],
  'src/common': ['src/engine', 'src/tables', 'src/core', 'src/proto', 'src/net', 'src/platform'],
  'src/hud': ['src/engine', 'src/tables', 'src/core', 'src/proto', 'src/net', 'src/platform', 'src/common'],
  'src/features': [
    ...[
      'src/engine',
      'src/tables',
      'src/core',
      'src/proto',
      'src/net',
      'src/platform',
      'src/common',
      'src/hud',
    ],
  ],
  server: ['src/proto', 'src/tables'],
}

const importLine =
  /^\s*(?:import|export)\s+(?!type\b)(?:[^'"]*?\sfrom\s+)?['"]([^'"]+)['"]|\bimport\(['"]([^'"]+)['"]\)/gm

/** `src/features/mail` for a file of a feature, else the room. */
function roomOf(file: string) {
  const [top = '', room = '', feature = ''] = file.split('/')
  if (top === 'server') return 'server'
  return room === 'features' ? `src/features/${feature}` : `src/${room}`
}

export function wrongImports(file: string, source: string): string[] {
  const room = roomOf(file)
  const allowed = rooms[room.startsWith('src/features/') ? 'src/features' : room]
  if (!allowed) return []
  return [...source.matchAll(importLine)].flatMap(([, from, later]) => {
    const path = from ?? later ?? ''
    if (!path.startsWith('.')) return []
    const target = normalize(join(dirname(file), path))
    const other = roomOf(target)
    return other === room || allowed.includes(other) ? [] : [`${file}: ${room} may not import ${target}`]
  })
}

if (process.argv[1] === import.meta.filename) {
  const files = [...filesBelow('src', '.ts'), ...filesBelow('server', '.ts')].filter(
    file => !file.endsWith('.test.ts'),
  )
  if (!files.length) throw new Error('No files found to check')
  const wrong = files.flatMap(file => wrongImports(file, readFileSync(file, 'utf8')))
  for (const line of wrong) console.error(line)
  process.exit(wrong.length ? 1 : 0)
}
