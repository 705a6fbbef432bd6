/** The pictures of each package come in one file: from a name to its drawing. */
type Drawings = Record<string, string>

const packages = new Map<string, Drawings | Promise<Drawings>>()
let shown = 0

async function load(packageName: string): Promise<Drawings> {
  const answer = await fetch(new URL(`pictures/${packageName}.json`, document.baseURI))
  const drawings: Drawings = answer.ok ? await answer.json() : {}
  packages.set(packageName, drawings)
  return drawings
}

/** The drawing of `ui://Package/name`: at once when its package is here. Empty when there is no such picture. */
export function drawingOf(address: string): string | Promise<string> {
  const [, packageName, name] = /^ui:\/\/([^/]+)\/(.+)$/.exec(address) ?? []
  if (!packageName || !name) return ''
  const known = packages.get(packageName)
  if (known && !(known instanceof Promise)) return ownIds(known[name])
  const loading = known ?? load(packageName)
  packages.set(packageName, loading)
  return loading.then(
    drawings => ownIds(drawings[name]),
    () => {
      // Not found out: the next one asks again.
      packages.delete(packageName)
      return ''
    },
  )
}

/** Parts of a drawing that refer to each other do so by names that start with `~`. */
const ownIds = (drawing = '') => drawing.replaceAll('~', `p${++shown}-`)
