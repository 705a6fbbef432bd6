import { lengths } from '#gen/anim'
import { addressOf } from '../files'
import { fetchPatiently } from '../inTime'
import { reportMissing } from '../missing'

/** One drawing, shared by all animations that show it. */
export interface Drawing {
  picture: DocumentFragment
  styles: CSSStyleSheet
  /** Milliseconds of one pass, by action. Unknown actions use the first one. */
  lengths: Record<string, number>
}

interface Loading {
  /** Undefined if the file doesn't exist or there is no connection. */
  now: Promise<Drawing | undefined>
  /** Retries until the connection is back. */
  ever: Promise<Drawing | undefined>
}

const drawings = new Map<string, Loading>()

/**
 * Frame and skeletal animations of one name share a file, and intermediate folders are ignored:
 * `unitspine/hero/skin1/skin1` is `unit/skin1`.
 */
function fileOf(path: string) {
  const parts = path.split('/')
  return `${parts[0]!.replace('spine', '')}/${parts[parts.length - 1]}`
}

async function load(file: string, onLost: () => void): Promise<Drawing | undefined> {
  const known = lengths[file]
  if (!known) return
  const answer = await fetchPatiently(addressOf(`anim/${file}.html`), onLost)
  if (!answer.ok) return
  const template = document.createElement('template')
  template.innerHTML = await answer.text()
  const styles = new CSSStyleSheet()
  for (const element of template.content.querySelectorAll('style')) {
    styles.replaceSync(element.textContent ?? '')
    element.remove()
  }
  return { picture: template.content, styles, lengths: known }
}

/** The drawing of a path. Callers that can't wait use `now`, and take the result of `ever` when it arrives. */
export function drawingOf(path: string): Loading {
  const file = fileOf(path)
  let loading = drawings.get(file)
  if (!loading) {
    let giveUp = () => {}
    const lost = new Promise<undefined>(resolve => {
      giveUp = () => resolve(undefined)
    })
    const ever = load(file, giveUp)
    if (!lengths[file]) reportMissing(path)
    loading = { ever, now: Promise.race([ever, lost]) }
    drawings.set(file, loading)
  }
  return loading
}
