import './game'
import { GData } from '../../src/core/GData'
import { GFun } from '../../src/core/GFun'
import { GModule } from '../../src/core/GModule'
import { GStage } from '../../src/core/GStage'
import { GView, type PanelName } from '../../src/core/GView'
import type { LayerName } from '../../src/core/SFLayer'
import { seenMs } from '../../src/core/StrayTaps'
import { clock } from '../../src/engine/clock'
import { isWaiting } from '../../src/net/answers'
import { GNet } from '../../src/net/GNet'
import { ResType } from '../../src/tables'

/** Elements that listen to taps. */
declare const pressable: WeakSet<Element>

/** Something that was paid, sold or given away at a tap. */
export interface Loss {
  /** Number of the tap, from 1. */
  tap: number
  what: string
  request: string
  /** Whether it can't be bought back. */
  isGone: boolean
  /** The control under the finger at that tap. */
  place: string
}

export interface Row {
  /** The control at this place at the first tap. */
  place: string
  /** The first loss that the player didn't intend. */
  stray?: Loss
  /** The window and page after the first tap. */
  leadsTo: string
  /** Whether the hero may have changed. */
  isDirty: boolean
}

interface Window {
  module: string
  panel: PanelName
}

/** Requests that only read. */
const looks =
  /Rank|List|Record|Info|Query|Rival|ClientData|MailOpen|ReqMyLegion|ReqAction|InWork|ResPanel|Members/
const givesAway =
  /Sell|Banish|Release|GatherCancel|MailRemove|Dismiss|Quit|Kick|Compose|Replace|OrderCommit|Transfer|MergeApprove|Reset|Unequip|Putin/
const layers: LayerName[] = ['gui', 'top', 'pop', 'topmax', 'env']

let sent: { name: string; contents: string; at: number }[] = []
const send = GNet.sendMsg
GNet.sendMsg = (name, message) => {
  sent.push({ name, contents: JSON.stringify(message), at: performance.now() })
  return send(name, message)
}

/** A price in money. */
const price = /[￥$]|代金券/

const real = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

/** Waits until all requests are answered, or their answers are overdue. */
async function settle() {
  const since = () => performance.now() - (sent.at(-1)?.at ?? 0)
  while (since() < 8 || (isWaiting() && since() < 1500)) await real(1)
}

/** Game time advances only through this function, so that results don't depend on the speed of the machine. */
const advance = clock.advance.bind(clock)
function stopTime() {
  Object.assign(clock, { sinceTick: () => 0, plan() {}, advance() {} })
  const still = document.createElement('style')
  // Also turns off drawing and animations.
  still.textContent =
    'html { opacity: 0 } *, ::before, ::after { animation-play-state: paused !important; transition: none !important }'
  document.head.append(still)
}

async function passTo(time: number, step = 50) {
  await settle()
  while (clock.now < time) {
    advance(Math.min(step, time - clock.now))
    await settle()
  }
}

const pass = (time: number) => passTo(clock.now + time, 100)

const topPanel = () =>
  layers
    .toReversed()
    .map(layer => GStage.getLayer(layer).panels.at(-1))
    .find(panel => panel) ?? GView.getUI('MainHUDPanel', false)!

/** The top window and its current pages, as text. */
function state() {
  const { name, gui } = topPanel()
  const pages = [...gui.element.attributes].filter(({ name }) => /^data-c\d/.test(name))
  return [name, ...pages.map(({ name, value }) => `${name.slice(5)}=${value}`)].join(' ')
}

interface Point {
  x: number
  y: number
}

const isList = (element: Element) => element.matches('ul, [item]')

/** The innermost element around this one, or itself, that takes taps: a button, or a row of a list. */
function pressed(element: Element | null) {
  for (let inner = element; inner?.parentElement; inner = inner.parentElement) {
    if (pressable.has(inner) && !isList(inner)) return inner
    if (pressable.has(inner.parentElement) && isList(inner.parentElement)) return inner
  }
}

/** The path of an element in its window, from names and list positions. */
function nameOf(element: Element) {
  const names: string[] = []
  for (let inner: Element | null = element; inner && !inner.matches('.panel'); inner = inner.parentElement) {
    const list = inner.parentElement
    if (list && isList(list)) names.unshift(`${[...list.children].indexOf(inner)}`)
    if (inner.getAttribute('name')) names.unshift(inner.getAttribute('name')!)
  }
  return names.join('/')
}

const panelAt = (element: Element) =>
  element.closest('.panel')?.getAttribute('name') ??
  element.closest('[data-ui]')?.getAttribute('data-ui') ??
  ''

/** Describes the button or row at an element: its panel, its path, and the text that the player reads. */
function describe(element: Element | null) {
  const part = pressed(element)
  if (!part) return ''
  let row: Element | null = part
  while (row?.parentElement && !isList(row.parentElement)) row = row.parentElement
  // biome-ignore lint/performance/useDomNodeTextContent: other pages of a row are hidden in it
  const text = ((row?.parentElement ? row : part) as HTMLElement).innerText ?? ''
  return `${panelAt(part)} ${nameOf(part)} "${text.replace(/\s+/g, ' ').slice(0, 60)}"`
}

/** Removes numbers that change by themselves, such as counts and times. Prices stay. */
const lasting = (text: string) => text.replace(/([￥$] *[\d.]+)|\d+/g, '$1')

const middleOf = (element: Element) => {
  const { left, top, width, height } = element.getBoundingClientRect()
  return { x: left + width / 2, y: top + height / 2 }
}

/** The points that can be tapped in the top window, by path. */
function places() {
  const { gui } = topPanel()
  const found = new Map<string, Point>()
  for (const element of [gui.element, ...gui.element.querySelectorAll('*')]) {
    if (!pressable.has(element)) continue
    for (const part of isList(element) ? element.children : [element]) {
      const point = middleOf(part)
      const hit = document.elementFromPoint(point.x, point.y)
      if (hit && pressed(hit) === part) found.set(nameOf(part), point)
    }
  }
  return found
}

/** Descriptions of all places that can be tapped, without counts and times. */
const reads = () =>
  [...places()].map(([name, { x, y }]) => [name, lasting(describe(document.elementFromPoint(x, y)))] as const)

function tap({ x, y }: Point) {
  const at = { clientX: x, clientY: y, bubbles: true, cancelable: true, isPrimary: true, pointerId: 1 }
  const down = document.elementFromPoint(x, y)
  down?.dispatchEvent(new PointerEvent('pointerdown', at))
  const up = document.elementFromPoint(x, y)
  up?.dispatchEvent(new PointerEvent('pointerup', at))
  let common = down
  while (common && !common.contains(up)) common = common.parentElement
  common?.dispatchEvent(new PointerEvent('click', at))
}

const purse = () => ({
  money: GData.myUserInfoPool.paidRmb ?? 0,
  diamonds: -GData.myUserInfoPool.getRes(ResType.DIAMOND).count,
  vouchers: -GData.myUserInfoPool.getRes(ResType.DDJ).count,
})

/** Closes all windows. */
async function goHome() {
  for (let time = 0; time < 5 && layers.some(layer => GStage.getLayer(layer).panels.length); time++) {
    for (const layer of layers) GView.clear(GStage.getLayer(layer))
    await pass(400)
  }
}

/**
 * Opens a window and taps these places, which lead to one of its pages or to another window. Does nothing if the game
 * already shows `here`.
 */
async function goTo({ module, panel }: Window, path: readonly string[], here?: string) {
  await pass(1000)
  if (here && state() === here) return true
  await goHome()
  if (module) {
    try {
      GModule.openPanel(module, panel)
    } catch {
      return false
    }
  }
  await pass(1500)
  for (const name of path) {
    const point = places().get(name)
    if (!point) return false
    tap(point)
    await pass(1500)
  }
  return true
}

/** Taps one place repeatedly, and reports the losses. */
async function tapOn(name: string, interval: number, times = 6): Promise<Row | undefined> {
  const point = places().get(name)
  if (!point) return undefined
  const under = () => describe(document.elementFromPoint(point.x, point.y))
  const before = sent.length
  const losses: Loss[] = []
  const row: Row = { place: under(), leadsTo: '', isDirty: false }
  let next = clock.now
  let place = row.place
  for (let number = 1; number <= times; number++) {
    // While a confirmation dialog closes, the place stays that of its button, as the confirmed action runs only
    // afterwards.
    if (!GView.isLeaving('CommonTip')) place = under()
    const purseBefore = purse()
    const sentBefore = sent.length
    tap(point)
    next += interval
    await passTo(next)
    if (number === 1) row.leadsTo = state()
    const now = purse()
    const spent = (['money', 'diamonds', 'vouchers'] as const).filter(kind => now[kind] > purseBefore[kind])
    const requests = sent.slice(sentBefore).filter(({ name }) => !looks.test(name))
    const gone = requests.filter(({ name }) => givesAway.test(name))
    if (!spent.length && !gone.length) continue
    losses.push({
      tap: number,
      isGone: gone.length > 0,
      what: [
        ...spent.map(kind => `${now[kind] - purseBefore[kind]} ${kind}`),
        ...gone.map(({ name }) => name),
      ].join(', '),
      request: requests.map(({ name, contents }) => name + contents).join(' '),
      place,
    })
  }
  const meant = losses.find(({ tap }) => tap === 1)
  // A button with the same text may belong to the next piece, which the player can't have seen yet.
  const isNext = (loss: Loss) =>
    loss.isGone && losses.some(({ tap }) => tap < loss.tap && (loss.tap - tap) * interval < seenMs)
  row.stray = losses.find(
    loss => loss.request !== meant?.request && (loss.place !== row.place || isNext(loss)),
  )
  row.isDirty = sent.slice(before).some(({ name }) => !looks.test(name))
  return row
}

/** Milliseconds between taps at two places. Nobody reads a price or a question in that time. */
const hurries = [150, 250, 400]
/** Milliseconds between the taps of a thumb that goes on while another one opens a page. */
const beat = 580

/**
 * Opens a page by a tap, and right afterwards taps at another place: each of this page, and each of the one before.
 * Returns how often it did so, and the places where that paid money or answered a question. Vouchers count as money.
 * Skips pages that show no price in money and ask nothing.
 */
async function tapTwo(window: Window, path: readonly string[], name: string) {
  const result = { count: 0, harm: [] as string[] }
  /** Before the page opens, the other thumb may tap. */
  const open = async (thumb?: Point) => {
    const before = (await goTo(window, path)) ? places() : undefined
    const point = before?.get(name)
    if (thumb) {
      tap(thumb)
      await passTo(clock.now + beat / 2)
    }
    if (point) tap(point)
    return point && before
  }
  const before = await open()
  await pass(1500)
  if (!before) return result
  const { element } = topPanel().gui
  const isQuestion = element.matches('.question') || !!element.querySelector('.question')
  // biome-ignore lint/performance/useDomNodeTextContent: other pages are hidden in it
  const isPriced = (part?: Element) => price.test((part as HTMLElement).innerText)
  if (!isQuestion && !isPriced(element)) return result
  /** Grows with each payment, and in a question with each request. */
  const done = () =>
    purse().money + purse().vouchers + (isQuestion ? sent.filter(({ name }) => !looks.test(name)).length : 0)

  const tryOut = async (point: Point, pauses: number[], thumb?: Point) => {
    if (!(await open(thumb))) return
    const doneBefore = done()
    let place = ''
    for (const pause of pauses) {
      await passTo(clock.now + pause)
      place ||= describe(document.elementFromPoint(point.x, point.y))
      tap(point)
    }
    await pass(500)
    result.count++
    if (done() > doneBefore) result.harm.push(`after ${pauses.join(', ')} ms ${place}`)
  }
  const here = [...places().values()]
  const prices = here.filter(({ x, y }) => isPriced(pressed(document.elementFromPoint(x, y))))
  for (const point of [...before.values(), ...here]) for (const pause of hurries) await tryOut(point, [pause])
  for (const point of prices) await tryOut(point, [beat / 2, beat, beat], point)
  return result
}

/** The home screen and all windows of the game. Loads their modules first. */
async function windows(): Promise<Window[]> {
  const modules = GModule.moduleList.map(({ name }) => name)
  const isMissing = (name: string) =>
    GModule.has(name) && !GStage.checkIsScene(name) && !GModule.getModule(name)
  // On a busy machine, some modules don't load in time.
  for (let missing = modules; missing.length; missing = modules.filter(isMissing)) {
    for (const name of missing.filter(isMissing)) GModule.call(name)
    while (GModule.isLoading) await real(20)
  }
  stopTime()
  const { classes } = GView as unknown as { classes: Map<PanelName, { moduleName: string }> }
  const others = [...classes]
    .filter(([panel, { moduleName }]) => !GStage.checkIsScene(moduleName) && !panel.startsWith('Debug'))
    .map(([panel, { moduleName }]) => ({ module: moduleName, panel }))
  return [{ module: '', panel: 'MainHUDPanel' }, ...others]
}

const shown = async (selector: string) => {
  for (;;) {
    const element = document.querySelector<HTMLElement>(selector)
    if (element?.checkVisibility({ visibilityProperty: true })) return element
    await real(5)
    await pass(100)
  }
}

/** Logs in with another account. */
async function changeTo(account: string) {
  await goHome()
  GFun.forceReLoad()
  const input = (await shown('[name=input_username]')) as HTMLInputElement
  input.value = account
  for (const button of ['[name=btn_login]', '[name=btn_enter]']) (await shown(button)).click()
  await shown('[data-ui="MainHUD/MainHUDPanel"]')
  sent = []
  await pass(2000)
  await goHome()
}

const page = { changeTo, goTo, pass, reads, state, tapOn, tapTwo, windows }
export type TapsPage = typeof page

Object.assign(window, page)
