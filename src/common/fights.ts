import './outcome.css'
import type { RespFight } from '#gen/proto'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GModule } from '../core/GModule'
import { GTime } from '../core/GTime'
import { GView } from '../core/GView'
import { clock } from '../engine/clock'
import type { Outcome } from '../net/answers'
import { FightType } from '../tables'
import { celebrations } from './rewards/celebrations'

/** Milliseconds of the warning before a boss appears. */
const warningMs = 1200

/** The server's latest fight. */
function currentFight() {
  const fight = GData.myUserInfoPool.fightInfo
  const type = GData.aaa.sBattleIdDataPool.getLine(fight?.battle_id ?? 0)?.battle_type
  return { type, isWon: fight?.result?.win === 1 }
}

/** Milliseconds. Longer than a panel takes to open. */
const openMs = 1000

/** Milliseconds after which a tap gets a message that the request is still on its way. */
const slowMs = 1000

/** Whether a request is waiting for its answer, and since when. */
let isAsked = false
let askedAt = 0
/** Whether a record has arrived whose end the player hasn't seen. */
let isOn = false
const holder = {}

/**
 * From the request to the result, nothing may reveal the end of the fight. Screens keep the old enemy and counts, and
 * celebrations wait.
 */
function hold() {
  GTime.clearAll(holder)
  celebrations.hold(holder)
  GEvent.holdScreens()
}

/**
 * Sends the request for a fight and returns true. Returns false while another request is on its way, and for a stray
 * tap.
 */
export function askForFight(ask: () => Outcome<'RespFight'>) {
  if (isAsked && !isOn && clock.now > askedAt + slowMs) GFun.tellOnItsWay()
  if (isAsked || !GView.isRead) return false
  isAsked = true
  askedAt = clock.now
  hold()
  void waitFor(ask())
  return true
}

async function waitFor(record: Outcome<'RespFight'>) {
  if (!(await record) && isAsked && !isOn) endFight()
}

/** Resumes everything. The result panel itself delays celebrations once it has opened. */
export function endFight() {
  isAsked = isOn = false
  GTime.clearAll(holder)
  GTime.once(openMs, holder, celebrations.release, [holder])
  GEvent.releaseScreens()
}

/** Shows a fight that has arrived, or only its result if the player has chosen that. */
export function showFight() {
  const { type } = currentFight()
  const record = GData.myUserInfoPool.fightInfo!
  // This fight starts without a request, and waits until the player has seen the finds of the dig.
  if (type === FightType.DIGBOSS) celebrations.add(onEnd => warn(record, onEnd))
  else if (type === FightType.FENGYINYAOWANG && skipsTrialFights())
    GEvent.dispatch('EVENT_MAOXIAN_FIGHT_RESULT')
  else openFight()
}

/**
 * From here on no other fight can be requested. An earlier fight may have replaced `fightInfo`, so the record is
 * restored.
 */
function warn(record: RespFight, onEnd: () => void) {
  GEvent.dispatch('EVENT_ACTDIG_LOCAL_FIGHTEFFECT')
  isAsked = isOn = true
  hold()
  GTime.once(warningMs, holder, () => {
    GData.myUserInfoPool.onRespFight(record)
    openFight()
  })
  onEnd()
}

function openFight() {
  isOn = true
  hold()
  GModule.openPanel('PvpFight', 'PvpFightPanel')
  // Preload the result, so that it is ready at the end of the fight.
  GModule.call('MaoXian')
}

const skipKey = () => `FYYW_SKIPFIGHT${GData.myUserInfoPool.uid}`

/** Whether the player skips fights of the seal trial and sees only their results. */
export const skipsTrialFights = () => Number(GData.getLocalData(skipKey(), '0')) === 1

export const setSkipsTrialFights = (isOn: boolean) => GData.setLocalData(skipKey(), isOn ? '1' : '0')

export function showFightResult() {
  const { type, isWon } = currentFight()
  // The window of the seal trial shows its own result, also while it is still opening.
  if (type === FightType.FENGYINYAOWANG && GView.getUI('FYYWMainPanel', false)?.layer)
    GEvent.dispatch('EVENT_SEALFIGHT_RESULT')
  // Fights started by the debug console have no arena data.
  else if (GData.myUserInfoPool.fightInfo?.result?.arena_data) GModule.openPanel('JJC', 'JJCResultPanel')
  else {
    const isStage = type === FightType.PVE || type === FightType.MAOXIAN_HIGH
    GModule.openPanel('MaoXian', 'MaoXianResultPanel', { param: isStage ? type : undefined })
    if (type === FightType.BOSS && !isWon) GData.myNewGiftDataPool?.onNewGiftPop()
  }
  endFight()
}
