import { componentTag, ownClass, tagKinds } from './kinds'
import { markTexts, setPackageText, textOf } from './language'
import { dropPackage, templateOf } from './packages'
import { setTranslations } from './translations'

/**
 * A component after its template has been read: placed components are filled in, texts are translated. New components
 * are copies of the element, with objects for the elements in `parts`.
 */
interface Blueprint {
  element: HTMLElement
  kind: string
  controllers: string[]
  transitions: string[]
  parts: Part[]
  /** Indexes of the components among the parts, children first. */
  components: number[]
}

/** An element that has an object. The first one is the component itself. */
interface Part {
  name: string
  /** Index of the component that it belongs to. */
  owner: number
  kind: string
  /** Only components have an address, controllers (with their first pages) and transitions. */
  url?: string
  controllers: [name: string, page: number][]
  transitions: string[]
  /** The page that a tap on it opens: `c1=2`. */
  page: string | null
}

const partSelector = '[data-ui], [name], [page], i[src]'

/** The elements of a copy that belong to `parts`, in the same order. */
export const partElements = (element: HTMLElement) => element.querySelectorAll<HTMLElement>(partSelector)

const blueprints = new Map<string, Blueprint>()

/** Attributes that name other components, of the same package or as `Package/Name`. */
const addresses = ['item', 'folder', 'popup']

const words = (text: string | null) => text?.split(/\s+/).filter(Boolean) ?? []

export function blueprintOf(url: string): Blueprint {
  const known = blueprints.get(url)
  if (known) return known
  const template = templateOf(url)

  const element = document.createElement(componentTag)
  for (const { name, value } of template.attributes) element.setAttribute(name, value)
  for (const name of ['id', 'is', 'extends', 'controllers', 'transitions']) element.removeAttribute(name)
  element.classList.add('ui')
  element.dataset.ui = url.slice('ui://'.length)
  element.append(document.importNode(template.content, true))

  const blueprint: Blueprint = {
    element,
    parts: [],
    components: [],
    kind: template.getAttribute('extends') ?? 'Component',
    controllers: words(template.getAttribute('controllers')),
    transitions: words(template.getAttribute('transitions')),
  }
  for (const name of blueprint.controllers) element.setAttribute(`data-${name}`, '0')
  for (const name of words(element.getAttribute('autoplay'))) element.setAttribute(`data-${name}`, '')

  const packageName = element.dataset.ui.split('/')[0]!
  const full = (address: string) => `ui://${address.includes('/') ? address : `${packageName}/${address}`}`
  for (const name of addresses) {
    for (const holder of [element, ...element.querySelectorAll(`[${name}]`)]) {
      const address = holder.getAttribute(name)
      if (address) holder.setAttribute(name, full(address))
    }
  }
  markTexts(element)
  const own = ownClass(element.dataset.ui)
  for (const child of element.querySelectorAll('*')) child.classList.add(own)
  for (const tag of element.querySelectorAll('use'))
    tag.replaceWith(placed(tag, full(tag.getAttribute('of') ?? '')))
  blueprints.set(url, blueprint)
  listParts(blueprint)
  return blueprint
}

function listParts({ element, parts, components }: Blueprint) {
  const elements = [element, ...partElements(element)]
  const numbers = new Map(elements.map((each, number) => [each, number]))
  for (const each of elements) {
    const url = each.dataset.ui && `ui://${each.dataset.ui}`
    const blueprint = url ? blueprintOf(url) : undefined
    const owner = each === element ? undefined : each.parentElement!.closest<HTMLElement>('[data-ui]')!
    parts.push({
      name: (owner && each.getAttribute('name')) ?? '',
      owner: owner ? numbers.get(owner)! : 0,
      kind: blueprint?.kind ?? kindOf(each),
      url,
      controllers: (blueprint?.controllers ?? []).map(name => [
        name,
        Number(each.getAttribute(`data-${name}`)),
      ]),
      transitions: blueprint?.transitions ?? [],
      page: each.getAttribute('page'),
    })
  }
  const visit = (number: number) => {
    for (const [inner, part] of parts.entries()) if (inner && part.owner === number && part.url) visit(inner)
    components.push(number)
  }
  visit(0)
}

function kindOf(element: Element) {
  if (element.hasAttribute('folder')) return 'Tree'
  return element.matches('ul.long') ? 'LongList' : (tagKinds[element.tagName] ?? 'Component')
}

/** Resolves `<use of="Package/Name">`. The tag's content and attributes set the component up. */
function placed(tag: Element, url: string) {
  const { element: original, controllers } = blueprintOf(url)
  const element = original.cloneNode(true) as HTMLElement
  const part = (name: string) =>
    [...element.querySelectorAll(`[name=${name}]`)].find(
      child => child.parentElement!.closest('[data-ui]') === element,
    )
  const pages = new Map(controllers.map(name => [name.toLowerCase(), name]))
  for (const { name, value } of tag.attributes) {
    if (name === 'class') element.classList.add(...words(value))
    else if (name === 'icon') part('icon')?.setAttribute('src', value)
    else if (pages.has(name)) element.setAttribute(`data-${name}`, value)
    else if (name !== 'of' && name !== 'data-text') element.setAttribute(name, value)
  }
  const text = textOf(tag)
  if (text) setPackageText(part('title') ?? element, text)
  return element
}

/** Sets the translations, by text of the template, for components created from now on. */
export function translateBlueprints(texts: Record<string, string>) {
  setTranslations(texts)
  blueprints.clear()
}

export function removePackage(name: string) {
  dropPackage(name)
  blueprints.clear()
}
