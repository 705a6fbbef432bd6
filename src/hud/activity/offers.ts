import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView, type PanelName } from '../../core/GView'
import { GuideType } from '../guide/GuideConst'
import { isAtRest, isHomeFree, lookMs } from '../home/isHomeFree'

const module = 'ActivityDaily'

const waiting = new Map<PanelName, (() => void) | undefined>()
/** Checks since the last offer while the home screen was free. */
let looks = 0

/**
 * Opens an offer by itself, once the home screen is free and the player is idle. Several offers open one after the
 * other. During a lesson the offer is dropped for good, as its icon remains. `onOpen` runs when it has opened.
 */
export function openOffer(panel: PanelName, onOpen?: () => void) {
  if (GView.isShowUI(panel)) return
  waiting.set(panel, onOpen ?? waiting.get(panel))
  GTime.pacedLoop(lookMs, waiting, openNext)
}

function openNext() {
  if (!GModule.has(module) || isInLesson()) return forget()
  if (!isFree() || !isAtRest(looks++)) return
  // Panels that open while the module loads come before the offer.
  if (!GModule.getModule(module)) return GModule.call(module)
  const [[panel, onOpen]] = waiting as unknown as [[PanelName, (() => void)?]]
  waiting.delete(panel)
  looks = 0
  if (!waiting.size) forget()
  if (!GView.hasUI(panel)) return
  GModule.openPanel(module, panel, { page: 0, isUnasked: true })
  if (GView.getUI(panel, false)?.layer) onOpen?.()
}

function isInLesson() {
  const { showingForceGuide, guideTodoList } = GData.myGuideDataPool
  const isForced = (id: number) => GData.aaa.sGuideDataPool.getLine(id)?.graph_type === GuideType.GUIDE_FORCE
  return showingForceGuide || guideTodoList.some(isForced)
}

/** Whether a new window would cover or interrupt nothing. */
export const isFree = () =>
  isHomeFree() && GData.myMoFaZhenDataPool.summons.step !== 'showing' && celebrations.isOver

function forget() {
  waiting.clear()
  looks = 0
  GTime.clearAll(waiting)
}

GEvent.on('EVENT_LOGIN_OUT', waiting, forget)
GEvent.on('MODULE_LOAD_FAILED', waiting, (_, name) => {
  if (name === module) forget()
})
