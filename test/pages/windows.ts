import { queryRole } from '../../src/common/queryRole'
import { GData } from '../../src/core/GData'
import { GModule } from '../../src/core/GModule'
import { GStage } from '../../src/core/GStage'
import { GView, type PanelName } from '../../src/core/GView'
import { isWaiting } from '../../src/net/answers'
import { DataCenter } from '../../src/net/DataCenter'

/** As wide as a Chinese letter. In a sentence, names with it are cut off like those with wider letters. */
const letter = 'Ｗ'
/** Fields with a text that a player has typed. */
const names = ['name', 'gang_name', 'owner', 'attacker', 'defeater']
const texts = ['notice', 'pS']

/** Makes everything in a message that players have typed as long as it can be. */
function lengthen(message: Record<string, unknown>) {
  for (const [field, value] of Object.entries(message)) {
    if (field === 'content' && String(value).startsWith('{')) {
      const line = JSON.parse(String(value))
      lengthen(line)
      message[field] = JSON.stringify(line)
    } else if (value && typeof value === 'object') lengthen(value as Record<string, unknown>)
    else if (value && names.includes(field)) message[field] = letter.repeat(7)
    else if (value && texts.includes(field)) message[field] = letter.repeat(60)
  }
}

const { add } = DataCenter
DataCenter.add = (...slices) => {
  for (const slice of slices as Record<string, (message: never) => void>[])
    for (const [name, handle] of Object.entries(slice))
      slice[name] = message => {
        lengthen(message)
        handle(message)
      }
  add(...slices)
}

// --- changes that must not move anything

/** Style sheets that have loaded after the page. */
const sheets: HTMLStyleElement[] = []

/** Replaces the links to these sheets by their text, as a link loads again when it is moved. */
async function holdSheets() {
  for (const link of document.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]')) {
    const text = await (await fetch(link.href)).text()
    if (text.startsWith('@font-face')) continue
    const sheet = Object.assign(document.createElement('style'), { textContent: text })
    link.replaceWith(sheet)
    sheets.push(sheet)
  }
}

/** Puts the sheets behind all others, or before them, and turns their order round. */
function reorderSheets() {
  sheets.reverse()
  if (sheets[0]!.parentElement === document.head) document.body.append(...sheets)
  else document.head.prepend(...sheets)
  document.adoptedStyleSheets = document.adoptedStyleSheets.toReversed()
}

/** Replaces each typed letter by one that is as wide as seven. */
function widen(texts: Text[]) {
  for (const text of texts) text.data = text.data.replaceAll(letter, 'W'.repeat(7))
}

/** The first elements that a change moves or resizes. */
function movedBy(change: () => void, elements: Element[], sides: ('x' | 'y' | 'width' | 'height')[]) {
  const boxes = elements.map(element => element.getBoundingClientRect())
  change()
  const isMoved = (element: Element, index: number) => {
    const box = element.getBoundingClientRect()
    return sides.some(side => Math.abs(box[side] - boxes[index]![side]) > 2)
  }
  const moved = elements.filter(isMoved).slice(0, 3)
  return moved.map(element => element.className)
}

function check(panel: PanelName, { opened, typed, faults }: Awaited<ReturnType<typeof checkWindows>>) {
  const root = GView.getUI(panel)!.gui.element
  const all = [root, ...root.querySelectorAll(':not(svg, svg *)')].filter(element =>
    element.checkVisibility(),
  )
  const texts: Text[] = []
  const walk = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  for (let text = walk.nextNode() as Text; text; text = walk.nextNode() as Text)
    if (text.data.includes(letter)) texts.push(text)
  const others = all.filter(element => !texts.some(text => element.contains(text)))
  opened.push(panel)
  if (texts.length) typed.push(panel)
  const moved = {
    order: movedBy(reorderSheets, all, ['x', 'y', 'width', 'height']),
    letters: movedBy(() => widen(texts), others, ['x', 'y', 'height']),
  }
  if (moved.order.length || moved.letters.length) faults.push({ panel, moved })
}

// --- all windows

/** Some windows fail to open or close without a parameter. */
function attempt(act: () => void) {
  try {
    act()
  } catch {}
}

/** Opens each window that needs no parameter, and two others. */
async function checkWindows() {
  const pass = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))
  const modules = GModule.moduleList.map(({ name }) => name)
  for (const name of modules.filter(name => GModule.has(name) && !GStage.checkIsScene(name))) {
    GModule.call(name)
    while (!GModule.getModule(name)) await pass(10)
  }
  await holdSheets()
  const result = { opened: [] as string[], typed: [] as string[], faults: [] as object[] }
  const { classes } = GView as unknown as { classes: Map<PanelName, { moduleName: string }> }
  for (const [panel, { moduleName }] of classes) {
    if (GStage.checkIsScene(moduleName) || panel.startsWith('Debug')) continue
    const param = panel === 'JunTuanInfoPanel' ? GData.myJunTuanDataPool.myLegionId : undefined
    if (panel === 'RoleOtherInfoPanel') queryRole(GData.myUserInfoPool.uid)
    else attempt(() => GModule.openPanel(moduleName, panel, { param: param as never }))
    for (let quiet = 0; quiet < 3; quiet = isWaiting() ? 0 : quiet + 1) await pass(15)
    if (GView.getUI(panel, false)?.layer) check(panel, result)
    attempt(() => GView.disposeUI(panel))
  }
  return result
}

const page = { checkWindows }
export type WindowsPage = typeof page
Object.assign(globalThis, page)
