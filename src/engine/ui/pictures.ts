/** The pictures of each package come in one file: from a name to its drawing. */
type Drawings = Record<string, string>

const packages = new Map<string, Drawings | Promise<Drawings>>()
const sources = new Map<string, string>()

async function load(packageName: string): Promise<Drawings> {
  const answer = await fetch(new URL(`pictures/${packageName}.json`, document.baseURI))
  const drawings: Drawings = answer.ok ? await answer.json() : {}
  packages.set(packageName, drawings)
  return drawings
}

/**
 * Where the page finds the picture `ui://Package/name`: at once when its package is here. Empty when there is
 * no such picture.
 */
export function pictureSource(address: string): string | Promise<string> {
  const [, packageName, name] = /^ui:\/\/([^/]+)\/(.+)$/.exec(address) ?? []
  if (!packageName || !name) return ''
  const known = packages.get(packageName)
  if (known && !(known instanceof Promise)) return sourceOf(address, known[name])
  const loading = known ?? load(packageName)
  packages.set(packageName, loading)
  return loading.then(
    drawings => sourceOf(address, drawings[name]),
    () => {
      // Not found out: the next one asks again.
      packages.delete(packageName)
      return ''
    },
  )
}

function sourceOf(address: string, drawing = '') {
  let source = sources.get(address) ?? ''
  if (!source && drawing) {
    source = URL.createObjectURL(new Blob([drawing], { type: 'image/svg+xml' }))
    sources.set(address, source)
  }
  return source
}
