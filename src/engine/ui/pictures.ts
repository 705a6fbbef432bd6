import { addressOf } from '../files'
import { fetchPatiently } from '../inTime'
import { reportMissing } from '../missing'

/** The pictures of each package come in one file: from a name to its drawing. */
type Drawings = Record<string, string>

const packages = new Map<string, Drawings | Promise<Drawings>>()
/** Drawings as the page has read them: a copy costs a twentieth of reading one again. */
const originals = new Map<string, DocumentFragment>()
let shown = 0

async function load(packageName: string): Promise<Drawings> {
  const answer = await fetchPatiently(addressOf(`pictures/${packageName}.json`))
  const drawings: Drawings = answer.ok ? await answer.json() : {}
  packages.set(packageName, drawings)
  return drawings
}

/** A copy of `ui://Package/name`: at once when its package is here. Empty when there is no such picture. */
export function drawingOf(address: string): DocumentFragment | Promise<DocumentFragment> {
  const [, packageName, name] = /^ui:\/\/([^/]+)\/(.+)$/.exec(address) ?? []
  if (!packageName || !name) return copyOf()
  const known = packages.get(packageName)
  const find = (drawings: Drawings) => {
    if (!Object.hasOwn(drawings, name)) reportMissing(address)
    return copyOf(drawings[name])
  }
  if (known && !(known instanceof Promise)) return find(known)
  const loading = known ?? load(packageName)
  packages.set(packageName, loading)
  return loading.then(find, () => {
    // Not found out: the next one asks again.
    packages.delete(packageName)
    return copyOf()
  })
}

function copyOf(drawing = '') {
  // Parts that refer to each other do so by names that start with `~`: each copy needs names of its own.
  if (drawing.includes('~')) return read(drawing.replaceAll('~', `p${++shown}-`))
  const original = originals.get(drawing) ?? read(drawing)
  originals.set(drawing, original)
  return original.cloneNode(true) as DocumentFragment
}

const read = (drawing: string) => document.createRange().createContextualFragment(drawing)
