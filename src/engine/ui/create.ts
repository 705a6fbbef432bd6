import { Button } from './Button'
import { blueprintOf, partElements, translateBlueprints } from './blueprint'
import { ComboBox } from './ComboBox'
import { Component } from './Component'
import { Controller } from './Controller'
import { Label } from './Label'
import { List } from './List'
import { LongList } from './LongList'
import { showPackageText } from './language'
import { Picture } from './Picture'
import { ProgressBar } from './ProgressBar'
import { TextInput } from './TextInput'
import { Transition } from './Transition'
import { Tree } from './Tree'

type ComponentClass = new (element?: HTMLElement) => Component

const kinds: Record<string, ComponentClass> = {
  Component,
  Label,
  Picture,
  Button,
  TextInput,
  List,
  LongList,
  Tree,
  ProgressBar,
  ComboBox,
}

const behaviours = new Map<string, ComponentClass>()

/** Registers the classes of a package's components, wherever they are placed. */
export function bind(packageName: string, classes: Record<string, ComponentClass>) {
  for (const [name, type] of Object.entries(classes)) behaviours.set(`ui://${packageName}/${name}`, type)
}

/** Creates a component by its address. */
export function create(url: string): Component {
  const view = createRow(url)
  view.element.classList.add('free')
  return view
}

/** A component that its parent places. */
function createRow(url: string) {
  const { element: original, parts, components } = blueprintOf(url)
  const element = original.cloneNode(true) as HTMLElement
  const elements = partElements(element)
  const made: Component[] = []
  for (const [number, part] of parts.entries()) {
    const type = (part.url && behaviours.get(part.url)) || kinds[part.kind]!
    const component = new type(number ? elements[number - 1] : element)
    made.push(component)
    for (const [name, page] of part.controllers)
      component.addPart(name, new Controller(component, name, page))
    for (const name of part.transitions) component.addPart(name, new Transition(component, name))
    const owner = made[part.owner]!
    if (part.name) {
      component.name = part.name
      owner.addPart(part.name, component)
    }
    if (part.page) tie(component, owner, part.page)
  }
  for (const number of components) made[number]!.onCreate()
  return made[0]!
}
List.createRow = createRow

/** A tab: with `page="c1=2"`, a tap opens that page, and the tab is selected while the page shows. */
function tie(tab: Component, view: Component, rule: string) {
  const [name, page] = rule.split('=')
  const controller = (view as unknown as Record<string, Controller>)[name!]!
  const show = () => tab.element.classList.toggle('selected', controller.page === Number(page))
  tab.on('tap', () => {
    controller.page = Number(page)
  })
  controller.on('change', show)
  show()
}

/**
 * Changes the language of all template texts, also of those on the screen. The map goes from the text in the template
 * to its translation; an empty map restores the originals.
 */
export function setPackageTexts(texts: Record<string, string>) {
  translateBlueprints(texts)
  for (const element of document.querySelectorAll('[data-text]')) {
    const owner = Component.of(element)
    if (owner instanceof Label && owner.element === element) owner.translate()
    else showPackageText(element)
  }
}
