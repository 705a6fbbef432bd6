/**
 * Checks all imports: each folder may import only those above it in the table, never in a circle; types may come from
 * anywhere. Also checks that each stylesheet is imported, as a screen opens without it, but with its parts out of
 * place.
 */
import { readFileSync } from 'node:fs'
import { basename, dirname, join, normalize } from 'node:path'
import { filesBelow } from './generate/files'

/** Each folder may import all those before it, unless `rooms` says otherwise. */
const inOrder = [
  'src/engine',
  'src/proto',
  'src/tables',
  'src/core',
  'src/net',
  'src/platform',
  'src/common',
  'src/hud',
  'src/features',
]
const rooms: Record<string, string[]> = {
  ...Object.fromEntries(inOrder.map((room, at) => [room, inOrder.slice(0, at)])),
  'src/proto': [],
  'src/tables': [],
  'src/core': ['src/engine', 'src/tables'],
  server: ['src/proto', 'src/tables'],
}

const importLine =
  /^\s*(?:import|export)\s+(?!type\b)(?:[^'"]*?\sfrom\s+)?['"]([^'"]+)['"]|\bimport\(['"]([^'"]+)['"]\)/gm

/** `src/features/mail` for a file of that feature, otherwise the folder as in `rooms`. */
function roomOf(file: string) {
  const [top = '', room = '', feature = ''] = file.split('/')
  if (top === 'server') return 'server'
  return room === 'features' ? `src/features/${feature}` : `src/${room}`
}

function wrongImports(file: string, source: string): string[] {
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

const importsAtOnce = /^\s*(?:import|export)\s+(?!type\b)(?:[^'"]*?\sfrom\s+)?['"](\.[^'"]+)['"]/gm

/** Circular imports, the shortest circle first. */
function circles(sources: Map<string, string>): string[] {
  const importsOf = (file: string) =>
    [...sources.get(file)!.matchAll(importsAtOnce)].flatMap(([, path]) => {
      const target = normalize(join(dirname(file), path!))
      return [target, `${target}.ts`, `${target}/index.ts`].filter(name => sources.has(name))
    })
  const found: string[] = []
  const done = new Set<string>()
  const follow = (file: string, way: string[]) => {
    if (way.includes(file)) found.push([...way.slice(way.indexOf(file)), file].join(' > '))
    if (done.has(file)) return
    done.add(file)
    for (const next of importsOf(file)) follow(next, [...way, file])
  }
  for (const file of sources.keys()) follow(file, [])
  return found.sort((a, b) => a.length - b.length)
}

if (process.argv[1] === import.meta.filename) {
  const files = [...filesBelow('src', '.ts'), ...filesBelow('server', '.ts')].filter(
    file => !file.endsWith('.test.ts'),
  )
  if (!files.length) throw new Error('No files found to check')
  const sources = new Map(files.map(file => [file, readFileSync(file, 'utf8')]))
  const wrong = [...sources].flatMap(([file, source]) => wrongImports(file, source))
  // Reports only the shortest circle, as a single import can close many.
  const [circle] = circles(sources)
  if (circle) wrong.push(`Imports in a circle: ${circle}`)
  const styles = [...filesBelow('src', '.css')]
  const texts = [...sources.values(), ...styles.map(file => readFileSync(file, 'utf8'))]
  for (const file of styles) {
    if (!texts.some(text => text.includes(`/${basename(file)}`))) wrong.push(`${file}: nobody imports it`)
  }
  for (const line of wrong) console.error(line)
  process.exit(wrong.length ? 1 : 0)
}
