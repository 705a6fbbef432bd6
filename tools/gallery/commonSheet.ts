/** The page that shows the parts of `Common`. */
import './startCommon'
import { GStage } from '../../src/core/GStage'
import { Component } from '../../src/engine/ui'
import { ItemClazz } from '../../src/tables'

const page = new Component(document.createElement('main'))
GStage.getLayer('scene').element.append(page.element)

export function section(title: string, ...shown: Component[]) {
  const element = document.createElement('section')
  element.append(...shown.map(({ element }) => element))
  page.element.insertAdjacentHTML('beforeend', `<h2>${title}</h2>`)
  page.element.append(element)
}

/** Shows something in a component, and returns the component. */
export function fill<T>(view: T, show: (view: T) => void) {
  show(view)
  return view
}

export const item = (itemid: number, count = 1, itemclazz = ItemClazz.PROB) => ({ itemclazz, itemid, count })
