/*
 * Fetches a package's HTML file and keeps its templates by id, along with one style sheet that the
 * document adopts. `templateOf` only reads this store and throws for a package that isn't in it,
 * so `loadPackage` has to finish first.
 */
import { addressOf } from '../files'
import { fetchFile } from '../inTime'

interface Package {
  templates: Map<string, HTMLTemplateElement>
  styles: CSSStyleSheet
}

const packages = new Map<string, Package>()
const loading = new Map<string, Promise<void>>()

/** Loads the templates and styles of a package. Fails when its file is missing. */
export function loadPackage(name: string): Promise<void> {
  if (packages.has(name)) return Promise.resolve()
  // Calls during a load share its promise. The `finally` callback runs after the `set` below, so a
  // failed load leaves no entry and the next call fetches again.
  const load = loading.get(name) ?? fetchPackage(name).finally(() => loading.delete(name))
  loading.set(name, load)
  return load
}

async function readFile(name: string) {
  const answer = await fetchFile(addressOf(`ui/${name}.html`))
  if (!answer.ok) throw new Error(`UI package ${name}: ${answer.status}`)
  const file = document.createElement('template')
  file.innerHTML = await answer.text()
  return {
    style: file.content.querySelector('style')?.textContent ?? '',
    templates: [...file.content.querySelectorAll('template')],
  }
}

async function fetchPackage(name: string) {
  const { style, templates } = await readFile(name)
  const styles = new CSSStyleSheet()
  styles.replaceSync(style)
  document.adoptedStyleSheets.push(styles)
  packages.set(name, { styles, templates: new Map(templates.map(template => [template.id, template])) })
}

/** For development: replaces the styles of a package. Returns false when more than styles has changed. */
export async function restylePackage(name: string) {
  const known = packages.get(name)
  if (!known) return true
  const { style, templates } = await readFile(name)
  const isSame = (template: HTMLTemplateElement) =>
    known.templates.get(template.id)?.outerHTML === template.outerHTML
  // A removed template shows only in the count: with A and B known and just A in the file, `every`
  // alone would pass.
  if (templates.length !== known.templates.size || !templates.every(isSame)) return false
  // Rewriting the adopted sheet keeps its place in the cascade.
  known.styles.replaceSync(style)
  return true
}

export function dropPackage(name: string) {
  const styles = packages.get(name)?.styles
  // For an unknown package `styles` is undefined, which equals no sheet, so all stay.
  document.adoptedStyleSheets = document.adoptedStyleSheets.filter(sheet => sheet !== styles)
  packages.delete(name)
}

/** The template of a component, by its address `ui://Package/Name`. */
export function templateOf(url: string) {
  const [, packageName = '', name = ''] = /^ui:\/\/([^/]+)\/(.+)$/.exec(url) ?? []
  const template = packages.get(packageName)?.templates.get(name)
  if (!template) throw new Error(`No component ${url}`)
  return template
}
