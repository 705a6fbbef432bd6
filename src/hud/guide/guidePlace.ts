import { GLog } from '../../core/GLog'
import { GView } from '../../core/GView'
import type { LayerName } from '../../core/SFLayer'
import { type Component, List } from '../../engine/ui'
import type { Row } from '../../tables'
import type { MainHUDEntryComp } from '../home/MainHUDEntryComp'
import { GuideShowType } from './GuideConst'

/** The highest first. Layers above these hold questions, which can be answered during every guide. */
const layers: LayerName[] = ['pop', 'top', 'gui']
/** The lowest panels. Both are visible when nothing covers them. */
const homePanels = ['MainHUDPanel', 'MoFaZhenPanel']

/** Whether a panel is visible and nothing covers it. */
function isOnTop(panelName: string) {
  const top = layers.map(layer => GView.getTopUI(layer)).find(Boolean)
  const isFree = top ? top.name === panelName : homePanels.includes(panelName)
  return isFree && GView.isShowUI(panelName) && !GView.isLeaving(panelName)
}

/**
 * Resolves a path such as `0#ShiMoPanel#nd_get#ls_normal#0`: the panel, then the names of descendants. A number is an
 * entry of a menu or list.
 */
export function findControl(path: string): Component | undefined {
  const [, panelName = '', ...names] = path.split('#')
  let at: Component | undefined = GView.isShowUI(panelName) ? GView.getUI(panelName)!.gui : undefined
  for (const name of names) {
    if (!at) return
    const isNumber = /^\d+$/.test(name)
    // Rows that take no taps are skipped, for example a servitor that has been recruited already.
    if (at instanceof List && isNumber) at = at.rows.filter(row => row.touchable)[Number(name)]
    else {
      at = isNumber ? (at as MainHUDEntryComp).getEntryComp(Number(name)) : at.getChild(name)
      if (!at) GLog.logE(`引导异常:不存在控件${path}`)
    }
  }
  // Hidden controls have no size. A control that takes no taps would lock the player in.
  return at?.width && at.touchable ? at : undefined
}

/** Whether the player can follow a guide now: its panel is on top, and its control, if any, is visible. */
export const canFollow = ({ condition2, performance, target_panel }: Row<'Guide'>) =>
  isOnTop(condition2) && (performance === GuideShowType.CHAT || !!findControl(target_panel))

export interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** The hole in the mask: the control with a margin. */
export const holeAt = ({ x, y, width, height }: Box, [dx = 0, dy = 0, dw = 0, dh = 0]: number[]): Box => ({
  x: Math.round(x + dx),
  y: Math.round(y + dy),
  width: Math.round(width + dw),
  height: Math.round(height + dh),
})

const leastCorner = 16

/** Corner radius of a hole that has the shape of its control. */
export function cornerOf({ element, width }: Component, hole: Box) {
  const radius = getComputedStyle(element).borderTopLeftRadius
  const corner = Number.parseFloat(radius) * (radius.endsWith('%') ? width / 100 : 1)
  const margin = (hole.width - width) / 2
  return Math.min(Math.max(leastCorner, corner + margin), hole.width / 2, hole.height / 2)
}

/** Design pixels that the hand covers to the right of its tip and below it. */
const reach = 110

/** -1 if the hand would leave the screen: it then points from the other side. */
export const sideOfHand = (at: number, edge: number) => (at + reach > edge ? -1 : 1)
