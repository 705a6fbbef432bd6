/**
 * Only under `npm run dev`: hot-reloads styles, and after any other change logs in again and reopens the same panels.
 */
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GModule } from '../core/GModule'
import { GTime } from '../core/GTime'
import { GView, type OpenOptions, type PanelName } from '../core/GView'
import { restylePackage } from '../engine/ui/packages'

interface OpenPanel {
  module: string
  name: PanelName
  options: Pick<OpenOptions, 'param' | 'page'>
}

const place = 'developer'
/** The options that each open panel was opened with, if they can be serialized. */
const openedWith = new Map<string, OpenPanel['options']>()

const showUI = GView.showUI
GView.showUI = ((name: PanelName, options: OpenOptions = {}) => {
  openedWith.set(name, { param: options.param, page: options.page })
  return showUI(name, options)
}) as typeof showUI

/** False from a reload until the panels are open again. A second reload in between keeps the first list. */
let isBack = true

addEventListener('pagehide', () => {
  if (!isBack || !GData.myUserInfoPool.isLogin) return
  const panels = GView.getAllPanelKey().filter(name => !GView.isLeaving(name))
  const open = panels.flatMap(name => {
    const { moduleName, layer } = GView.getUI(name, false)!
    return layer?.name === 'gui' ? [{ module: moduleName, name, options: openedWith.get(name) }] : []
  })
  sessionStorage.setItem(place, JSON.stringify(open))
})

/** Taps the button as soon as it can be tapped. */
async function tap(selector: string) {
  for (;;) {
    const button = document.querySelector<HTMLElement>(selector)
    if (button?.checkVisibility({ visibilityProperty: true })) return button.click()
    await new Promise(requestAnimationFrame)
  }
}

const raised = (event: 'EVENT_GET_SERVER_LIST' | 'EVENT_LOGIN_FINISH' | 'SCENE_READY') =>
  new Promise<void>(resolve => {
    const hear = () => {
      GEvent.off(event, raised, hear)
      resolve()
    }
    GEvent.on(event, raised, hear)
  })

async function comeBack(panels: OpenPanel[]) {
  isBack = false
  tap('[name=btn_login]')
  await raised('EVENT_GET_SERVER_LIST')
  tap('[name=btn_enter]')
  await raised('EVENT_LOGIN_FINISH')
  await raised('SCENE_READY')
  // Wait a tick: the scene closes all panels when it is ready.
  await new Promise(resolve => GTime.nextFrame(null, resolve))
  for (const { module, name, options } of panels) GModule.openPanel(module, name, options)
  for (const { module } of panels) await GModule.whenLoaded(module)
  isBack = true
}

const left = sessionStorage.getItem(place)
GEvent.on('EVENT_LOGIN_OUT', place, () => sessionStorage.removeItem(place))
if (left) comeBack(JSON.parse(left))

import.meta.hot?.on('game:style', async (name: string) => {
  if (!(await restylePackage(name))) location.reload()
})

// A rule that was saved at the same time restarts the server, so wait until it answers.
import.meta.hot?.on('vite:beforeFullReload', async () => {
  do await new Promise(resolve => setTimeout(resolve, 300))
  while (!(await fetch('/', { method: 'HEAD' }).catch(() => undefined)))
})
