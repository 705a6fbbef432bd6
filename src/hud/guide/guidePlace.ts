import { GLog } from '../../core/GLog'
import { GView } from '../../core/GView'
import type { LayerName } from '../../core/SFLayer'
import { type Component, List } from '../../engine/ui'
import type { Row } from '../../tables'
import type { MainHUDEntryComp } from '../home/MainHUDEntryComp'
import { GuideShowType } from './GuideConst'

/** The highest first. What stands above them are questions, which every guide lets be answered. */
const layers: LayerName[] = ['pop', 'top', 'gui']
/** They lie below all others: with nothing above them, both show. */
const homePanels = ['MainHUDPanel', 'MoFaZhenPanel']

/** Whether nothing stands between the player and a panel. */
function isOnTop(panelName: string) {
  const top = layers.map(layer => GView.getTopUI(layer)).find(Boolean)
  const isFree = top ? top.name === panelName : homePanels.includes(panelName)
  return isFree && GView.isShowUI(panelName) && !GView.isLeaving(panelName)
}

/** `0#ShiMoPanel#nd_get#ls_normal#0`: the panel, and the way down from it. A number is an entry of a menu or a list. */
export function findControl(path: string): Component | undefined {
  const [, panelName = '', ...names] = path.split('#')
  let at: Component | undefined = GView.isShowUI(panelName) ? GView.getUI(panelName)!.gui : undefined
  for (const name of names) {
    if (!at) return
    const isNumber = /^\d+$/.test(name)
    // What takes no taps, such as somebody who is recruited already, is passed over.
    if (at instanceof List && isNumber) at = at.rows.filter(row => row.touchable)[Number(name)]
    else {
      at = isNumber ? (at as MainHUDEntryComp).getEntryComp(Number(name)) : at.getChild(name)
      if (!at) GLog.logE(`引导异常:不存在控件${path}`)
    }
  }
  // What is hidden has no size. Nobody is held before a control that takes no taps.
  return at?.width && at.touchable ? at : undefined
}

/** Whether the player can follow a guide now: its panel is on top and its control, if it has one, can be seen. */
export const canFollow = ({ condition2, performance, target_panel }: Row<'Guide'>) =>
  isOnTop(condition2) && (performance === GuideShowType.CHAT || !!findControl(target_panel))

export interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** The part of the screen that stays free: a control, and a little around it. */
export const holeAt = ({ x, y, width, height }: Box, [dx = 0, dy = 0, dw = 0, dh = 0]: number[]): Box => ({
  x: Math.round(x + dx),
  y: Math.round(y + dy),
  width: Math.round(width + dw),
  height: Math.round(height + dh),
})

const leastCorner = 16

/** Of a hole that has the shape of its control. */
export function cornerOf({ element, width }: Component, hole: Box) {
  const radius = getComputedStyle(element).borderTopLeftRadius
  const corner = Number.parseFloat(radius) * (radius.endsWith('%') ? width / 100 : 1)
  const margin = (hole.width - width) / 2
  return Math.min(Math.max(leastCorner, corner + margin), hole.width / 2, hole.height / 2)
}

/** How far the hand reaches from what it points at, to the right and down. */
const reach = 110

/** -1 where it would leave the screen: there it points from the other side. */
export const sideOfHand = (at: number, edge: number) => (at + reach > edge ? -1 : 1)
