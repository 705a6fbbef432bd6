import { Button } from './Button'
import { Component } from './Component'
import { Controller } from './Controller'
import { Label } from './Label'
import { List } from './List'
import { Picture } from './Picture'

type ComponentClass = new (element?: HTMLElement) => Component

/** What a package may say that a component is, with `extends`; a plain one is a Component. */
const kinds: Record<string, ComponentClass> = { Component, Button }

/** What a tag of a package becomes when it has a name. */
const tags: Record<string, ComponentClass> = { SPAN: Label, P: Label, I: Picture, BUTTON: Button, UL: List }

interface Package {
  templates: Map<string, HTMLTemplateElement>
  styles: HTMLStyleElement
}

const packages = new Map<string, Package>()
const classes = new Map<string, ComponentClass>()

/** Loads a package's screens and styles. Fails when its file is missing. */
export async function loadPackage(name: string) {
  if (packages.has(name)) return
  const answer = await fetch(new URL(`ui/${name}.html`, document.baseURI))
  if (!answer.ok) throw new Error(`UI package ${name}: ${answer.status}`)
  const file = document.createElement('template')
  file.innerHTML = await answer.text()
  const styles =
    file.content.querySelector<HTMLStyleElement>(':scope > style') ?? document.createElement('style')
  document.head.append(styles)
  const templates = [...file.content.querySelectorAll<HTMLTemplateElement>(':scope > template')]
  packages.set(name, { styles, templates: new Map(templates.map(template => [template.id, template])) })
}

export function removePackage(name: string) {
  packages.get(name)?.styles.remove()
  packages.delete(name)
}

/** Ties components of a package to the classes that give them behaviour, wherever they are placed. */
export function bind(packageName: string, behaviours: Record<string, ComponentClass>) {
  for (const [name, type] of Object.entries(behaviours)) classes.set(`ui://${packageName}/${name}`, type)
}

List.createRow = url => create(url)

/** Makes a component of a package by its address. */
export function create(url: string): Component {
  const [, packageName = '', name = ''] = /^ui:\/\/([^/]+)\/(.+)$/.exec(url) ?? []
  const template = packages.get(packageName)?.templates.get(name)
  if (!template) throw new Error(`No component ${url}`)
  const element = document.createElement('div')
  element.className = `ui ${template.className}`
  element.dataset.ui = `${packageName}/${name}`
  element.append(document.importNode(template.content, true))
  const type = classes.get(url) ?? kinds[template.getAttribute('extends') ?? 'Component']!
  const view = new type(element)
  const fields = view as unknown as Record<string, unknown>
  for (const page of template.getAttribute('controllers')?.split(' ') ?? []) {
    fields[page] = new Controller(view, page)
    element.setAttribute(`data-${page}`, '0')
  }
  for (const child of element.querySelectorAll<HTMLElement>('use, [name]')) {
    const name = child.getAttribute('name') ?? ''
    const made =
      child.tagName === 'USE' ? place(child, packageName) : new (tags[child.tagName] ?? Component)(child)
    made.name = name
    if (name) fields[name] = made
    if (child.tagName !== 'USE') made.onCreate()
  }
  view.onCreate()
  return view
}

/** Puts another component where `<use of="Package/name">` stands; the tag's content and attributes set it up. */
function place(tag: HTMLElement, packageName: string): Component {
  const of = tag.getAttribute('of') ?? ''
  const made = create(`ui://${of.includes('/') ? of : `${packageName}/${of}`}`)
  for (const { name, value } of tag.attributes) {
    if (name === 'of') continue
    const controller = (made as unknown as Record<string, unknown>)[name]
    if (controller instanceof Controller) controller.page = Number(value)
    else if (name === 'class') made.element.classList.add(...value.split(' '))
    else if (name === 'icon' && made instanceof Button) made.icon = value
    else made.element.setAttribute(name, value)
  }
  const text = tag.textContent?.trim()
  if (text && made instanceof Button) made.title = text
  tag.replaceWith(made.element)
  return made
}
