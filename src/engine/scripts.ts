import { fetchFile } from './inTime'

/** Files that have come or are on their way, by address. At first, those of the page itself. */
const files = new Map<string, Promise<void>>()
const own = 'script[src], link[rel=modulepreload], link[rel=stylesheet]'
for (const element of globalThis.document?.querySelectorAll<HTMLScriptElement & HTMLLinkElement>(own) ?? [])
  files.set(element.src || element.href, Promise.resolve())

/**
 * Every `import()` of a build runs through here, with the scripts and style sheets that it needs. They load like all
 * other files, and the browser takes them from its cache. Otherwise, some browsers would not ask again for a script
 * that has failed once.
 */
export async function importWhole<Module>(
  run: () => Promise<Module>,
  needs: string[] = [],
  importer = '',
): Promise<Module> {
  // The real names of the scripts stand in the page's import map.
  await Promise.all(needs.map(need => bring(import.meta.resolve(new URL(need, importer).href))))
  return run()
}

function bring(address: string) {
  let file = files.get(address)
  if (!file) {
    file = load(address)
    file.catch(() => files.delete(address))
    files.set(address, file)
  }
  return file
}

async function load(address: string) {
  const answer = await fetchFile(address)
  if (!answer.ok) throw new Error(`${address}: ${answer.status}`)
  if (!address.endsWith('.css')) return
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address })
  await new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = reject
    document.head.append(link)
  })
}
