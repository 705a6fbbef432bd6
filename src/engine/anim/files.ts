import { lengths } from '#gen/anim'
import { addressOf } from '../files'
import { fetchStubbornly } from '../inTime'
import { reportMissing } from '../missing'

/** One drawing, shared by everything that shows it. */
export interface Drawing {
  picture: DocumentFragment
  styles: CSSStyleSheet
  /** Milliseconds that one pass of each action takes; the first action stands in for unknown ones. */
  lengths: Record<string, number>
}

const drawings = new Map<string, Promise<Drawing | undefined>>()

/**
 * Frame and skeletal animations of one name are one file, and folders in between only sort:
 * `unitspine/hero/skin1/skin1` is `unit/skin1`.
 */
function fileOf(path: string) {
  const parts = path.split('/')
  return `${parts[0]!.replace('spine', '')}/${parts[parts.length - 1]}`
}

async function load(file: string): Promise<Drawing | undefined> {
  const known = lengths[file]
  if (!known) return
  const answer = await fetchStubbornly(addressOf(`anim/${file}.html`))
  if (!answer.ok) throw new Error(`${file}: ${answer.status}`)
  const template = document.createElement('template')
  template.innerHTML = await answer.text()
  const styles = new CSSStyleSheet()
  for (const element of template.content.querySelectorAll('style')) {
    styles.replaceSync(element.textContent ?? '')
    element.remove()
  }
  return { picture: template.content, styles, lengths: known }
}

/** The drawing of a path, or nothing when there is none. What failed on the way is tried again next time. */
export function drawingOf(path: string): Promise<Drawing | undefined> {
  const file = fileOf(path)
  let drawing = drawings.get(file)
  if (!drawing) {
    drawing = load(file).catch(() => {
      drawings.delete(file)
      return undefined
    })
    drawing.then(found => found || reportMissing(path))
    drawings.set(file, drawing)
  }
  return drawing
}
