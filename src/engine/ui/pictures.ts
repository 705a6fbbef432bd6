import { addressOf } from '../files'
import { fetchPatiently } from '../inTime'
import { reportMissing } from '../missing'

/** The pictures of a package, which come in one file: drawings by name. */
type Drawings = Record<string, string>

const packages = new Map<string, Drawings | Promise<Drawings>>()
/** A parsed drawing. Cloning it costs a twentieth of parsing it again. */
interface Original {
  drawing: DocumentFragment
  /** Attributes that refer to other parts by id, with the index of their element. */
  names: [part: number, attribute: string, value: string][]
}

const originals = new Map<string, Original>()
let shown = 0

async function load(packageName: string): Promise<Drawings> {
  const answer = await fetchPatiently(addressOf(`pictures/${packageName}.json`))
  const drawings: Drawings = answer.ok ? await answer.json() : {}
  packages.set(packageName, drawings)
  return drawings
}

/** A copy of `ui://Package/name`; a promise while its package loads. Empty when there is no such picture. */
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
    // The load has failed. The next request tries again.
    packages.delete(packageName)
    return copyOf()
  })
}

function copyOf(text = '') {
  const { drawing, names } = originals.get(text) ?? read(text)
  const copy = drawing.cloneNode(true) as DocumentFragment
  if (!names.length) return copy
  // Ids that start with `~` have to be unique in each copy.
  const own = `p${++shown}-`
  const parts = copy.querySelectorAll('*')
  for (const [part, attribute, value] of names)
    parts[part]!.setAttribute(attribute, value.replaceAll('~', own))
  return copy
}

function read(text: string) {
  const drawing = document.createRange().createContextualFragment(text)
  const names = [...drawing.querySelectorAll('*')].flatMap((part, index) =>
    [...part.attributes]
      .filter(({ value }) => value.includes('~'))
      .map(({ name, value }): Original['names'][number] => [index, name, value]),
  )
  const original = { drawing, names }
  originals.set(text, original)
  return original
}
