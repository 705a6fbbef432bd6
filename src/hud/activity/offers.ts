import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView, type PanelName } from '../../core/GView'
import { GuideType } from '../guide/GuideConst'
import { isAtRest, isHomeFree, lookMs } from '../home/isHomeFree'

const module = 'ActivityDaily'
/** Nobody waits for an offer: so long, in milliseconds, it takes no tap that was meant for the home screen. */
const unreadMs = 1000

const waiting = new Map<PanelName, (() => void) | undefined>()
/** Since the last offer, at a home screen that was free. */
let looks = 0

/**
 * Opens an offer without being asked: as soon as nothing else is on the home screen and the player is at rest, one
 * after the other. Whoever is in a lesson is not offered anything, later neither: the icon is there. `onOpen` runs when
 * the offer has opened.
 */
export function openOffer(panel: PanelName, onOpen?: () => void) {
  if (GView.isShowUI(panel)) return
  waiting.set(panel, onOpen ?? waiting.get(panel))
  GTime.loop(lookMs, waiting, openNext, null, true)
}

function openNext() {
  if (!GModule.has(module) || isInLesson()) return forget()
  if (!isFree() || !isAtRest(looks++)) return
  // What comes while it loads goes before the offer.
  if (!GModule.getModule(module)) return GModule.call(module)
  const [[panel, onOpen]] = waiting as unknown as [[PanelName, (() => void)?]]
  waiting.delete(panel)
  looks = 0
  if (!waiting.size) forget()
  if (!GView.hasUI(panel)) return
  GModule.openPanel(module, panel, { page: 0 })
  const offer = GView.getUI(panel, false)
  if (!offer?.layer) return
  GView.surprise(offer.gui, unreadMs)
  onOpen?.()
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
  looks = 0
  GTime.clearAll(waiting)
}

GEvent.on('EVENT_LOGIN_OUT', waiting, forget)
GEvent.on('MODULE_LOAD_FAILED', waiting, (_, name) => {
  if (name === module) forget()
})
