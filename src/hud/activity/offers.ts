import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView, type PanelName } from '../../core/GView'
import { GuideType } from '../guide/GuideConst'
import { isHomeFree } from '../home/isHomeFree'

const module = 'ActivityDaily'
/** How often it looks whether the player is free, while an offer waits. */
const lookMs = 300

const waiting = new Map<PanelName, (() => void) | undefined>()

/**
 * Opens an offer without being asked: as soon as nothing else is on the home screen, one after the other. Whoever is
 * in a lesson is not offered anything, later neither: the icon is there. `onOpen` runs when the offer has opened.
 */
export function openOffer(panel: PanelName, onOpen?: () => void) {
  waiting.set(panel, onOpen ?? waiting.get(panel))
  GTime.loop(lookMs, waiting, openNext, null, true)
}

function openNext() {
  if (!GModule.has(module) || isInLesson()) return forget()
  if (!isFree()) return
  // What comes while it loads goes before the offer.
  if (!GModule.getModule(module)) return GModule.call(module)
  const [[panel, onOpen]] = waiting as unknown as [[PanelName, (() => void)?]]
  waiting.delete(panel)
  if (!waiting.size) forget()
  if (!GView.hasUI(panel)) return
  GModule.openPanel(module, panel, { page: 0 })
  if (GView.getUI(panel, false)?.layer) onOpen?.()
}

function isInLesson() {
  const { showingForceGuide, guideTodoList } = GData.myGuideDataPool
  const isForced = (id: number) => GData.aaa.sGuideDataPool.getLine(id)?.graph_type === GuideType.GUIDE_FORCE
  return showingForceGuide || guideTodoList.some(isForced)
}

/** Nothing would be covered or cut short. */
export const isFree = () =>
  isHomeFree() && GData.myMoFaZhenDataPool.summons.step !== 'showing' && celebrations.isOver

function forget() {
  waiting.clear()
  GTime.clearAll(waiting)
}

GEvent.on('EVENT_LOGIN_OUT', waiting, forget)
GEvent.on('MODULE_LOAD_FAILED', waiting, (_, name) => {
  if (name === module) forget()
})
