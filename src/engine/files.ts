import { fetchInTime } from './inTime'

/** In a build the addresses of files change with their content: the page has the list. */
const list = globalThis.document?.getElementById('files')
const hashes: Record<string, string> = JSON.parse(list?.textContent || '{}')

/** Where to load a file such as `ui/Mail.html` from. */
export const addressOf = (file: string) => (hashes[file] ? `assets/${hashes[file]}/${file}` : file)

const next: string[] = JSON.parse(globalThis.document?.getElementById('next')?.textContent || '[]')

/** Brings what the page names for later into the browser's memory, and leaves most of the line to others. */
export function loadAhead() {
  const load = async () => {
    for (let file = next.shift(); file; file = next.shift())
      await fetch(file, { priority: 'low' }).then(
        answer => answer.arrayBuffer(),
        () => {},
      )
  }
  for (let lane = 0; lane < 3; lane++) load()
}

// --- when a newer version has taken the page's place

const version = list?.dataset.version
const patience = 3000
/** Where the page notes the version that it has left for a newer one. */
const left = 'leftVersion'

/** Where storage is blocked nobody knows: then it counts as left, and the page does not load anew by itself. */
function leftVersion() {
  try {
    return sessionStorage.getItem(left)
  } catch {
    return version
  }
}

/** Whether files of this page may be gone because there is a newer one. */
export async function isReplaced(): Promise<boolean> {
  // Who has left it and is in it again would only run in circles.
  if (!version || leftVersion() === version) return false
  const request = { cache: 'no-cache', signal: AbortSignal.timeout(patience) } as const
  const page = await fetchInTime(document.baseURI, request).then(
    answer => answer.text(),
    () => '',
  )
  return page.includes('data-version=') && !page.includes(`data-version="${version}"`)
}

export function openNewVersion() {
  sessionStorage.setItem(left, version!)
  location.reload()
}
