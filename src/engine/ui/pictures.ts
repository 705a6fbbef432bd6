import { addressOf } from '../files'
import { fetchPatiently } from '../inTime'
import { reportMissing } from '../missing'

/** The pictures of each package come in one file: from a name to its drawing. */
type Drawings = Record<string, string>

const packages = new Map<string, Drawings | Promise<Drawings>>()
/** A drawing as the page has read it: a copy costs a twentieth of reading it again. */
interface Original {
  drawing: DocumentFragment
  /** Attributes by which its parts refer to each other, with the numbers of those parts. */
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

function copyOf(text = '') {
  const { drawing, names } = originals.get(text) ?? read(text)
  const copy = drawing.cloneNode(true) as DocumentFragment
  if (!names.length) return copy
  // Those names start with `~`: each copy needs its own.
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
