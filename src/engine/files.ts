import { fetchInTime, longestConnect } from './inTime'

/** In a build, file addresses contain a hash of the content. The page holds the list. */
const list = globalThis.document?.getElementById('files')
const hashes: Record<string, string> = JSON.parse(list?.textContent || '{}')

/** The address of a file such as `ui/Mail.html`. */
export const addressOf = (file: string) => (hashes[file] ? `assets/${hashes[file]}/${file}` : file)

const next: string[] = JSON.parse(globalThis.document?.getElementById('next')?.textContent || '[]')

/** Preloads the files that the page lists for later, slowly enough to leave most of the bandwidth to other requests. */
export function loadAhead() {
  const load = async () => {
    for (let file = next.shift(); file; file = next.shift())
      await fetchInTime(file, { priority: 'low' }).catch(() => {})
  }
  for (let lane = 0; lane < 3; lane++) load()
}

// --- the page itself

const version = list?.dataset.version
const patience = 3000
/** Storage key of the version that this page has been reloaded from. */
const left = 'leftVersion'

/**
 * The page as the server has it now. Empty without a connection, or if a foreign page comes in its place, such as the
 * login page of a hotel's network.
 */
async function fetchPage(signal?: AbortSignal): Promise<string> {
  try {
    const answer = await fetchInTime(document.baseURI, { cache: 'no-cache', signal }, longestConnect)
    const page = await answer.text()
    return page.includes('id="splash"') ? page : ''
  } catch {
    return ''
  }
}

const isOther = (page: string) =>
  page.includes('data-version=') && !page.includes(`data-version="${version}"`)

/** If storage is blocked, the page counts as reloaded already, so that it never reloads in a loop. */
function leftVersion() {
  try {
    return sessionStorage.getItem(left)
  } catch {
    return version
  }
}

/** Whether files of this page may be gone because a newer version has been published. */
export async function isReplaced(): Promise<boolean> {
  // The page has reloaded once and got the same version again: another reload would loop.
  if (!version || leftVersion() === version) return false
  return isOther(await fetchPage(AbortSignal.timeout(patience)))
}

/**
 * Reloads the page if it can be fetched. Otherwise, a web view would show an error page, perhaps without a way back. As
 * this takes a moment, `isWelcome` is asked last. Resolves to whether the page reloads.
 */
export async function reload(isWelcome = () => true): Promise<boolean> {
  const page = await fetchPage()
  if (!page || !isWelcome()) return false
  if (isOther(page) && leftVersion() !== version) sessionStorage.setItem(left, version!)
  location.reload()
  return true
}
