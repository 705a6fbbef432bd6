import { Button } from './Button'
import { blueprintOf, translateBlueprints } from './blueprint'
import { ComboBox } from './ComboBox'
import { Component } from './Component'
import { Controller } from './Controller'
import { tagKinds } from './kinds'
import { Label } from './Label'
import { List } from './List'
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
  Tree,
  ProgressBar,
  ComboBox,
}

const behaviours = new Map<string, ComponentClass>()

/** Ties components of a package to the classes that give them behaviour, wherever they are placed. */
export function bind(packageName: string, classes: Record<string, ComponentClass>) {
  for (const [name, type] of Object.entries(classes)) behaviours.set(`ui://${packageName}/${name}`, type)
}

/** Makes a component of a package by its address. */
export function create(url: string): Component {
  const view = createRow(url)
  view.element.classList.add('free')
  return view
}

/** One whose place is up to whoever holds it. */
function createRow(url: string) {
  return wire(blueprintOf(url).element.cloneNode(true) as HTMLElement)
}
List.createRow = createRow

/** Gives a component's element its object, and those of all its children. */
function wire(element: HTMLElement): Component {
  const url = `ui://${element.dataset.ui}`
  const { kind, controllers, transitions } = blueprintOf(url)
  const view = new (behaviours.get(url) ?? kinds[kind]!)(element)
  for (const name of controllers) view.addPart(name, new Controller(view, name))
  for (const name of transitions) view.addPart(name, new Transition(view, name))
  wireChildren(view, element)
  view.onCreate()
  return view
}

function wireChildren(view: Component, parent: Element) {
  for (const element of parent.children as HTMLCollectionOf<HTMLElement>) {
    const name = element.getAttribute('name')
    const page = element.getAttribute('page')
    let child: Component | undefined
    if (element.dataset.ui) {
      child = wire(element)
    } else {
      if (name || page) child = new kinds[kindOf(element)]!(element)
      wireChildren(view, element)
    }
    if (child && name) {
      child.name = name
      view.addPart(name, child)
    }
    if (child && page) tie(child, view, page)
  }
}

function kindOf({ tagName, attributes }: Element) {
  return attributes.getNamedItem('folder') ? 'Tree' : (tagKinds[tagName] ?? 'Component')
}

/** A tab: `page="c1=2"` turns to that page with a tap, and is selected while the page shows. */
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
 * Takes another language for the texts of all packages, also where they are on the screen: from a text as it
 * stands in a package to its translation. An empty map gives back the packages' own.
 */
export function setPackageTexts(texts: Record<string, string>) {
  translateBlueprints(texts)
  for (const element of document.querySelectorAll('[data-text]')) {
    const owner = Component.of(element)
    if (owner instanceof Label && owner.element === element) owner.translate()
    else showPackageText(element)
  }
}
