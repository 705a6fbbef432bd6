import './outcome.css'
import type { RespFight } from '#gen/proto'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GModule } from '../core/GModule'
import { GTime } from '../core/GTime'
import { GView } from '../core/GView'
import { FightType } from '../tables'
import { celebrations } from './rewards/celebrations'

/** The player is warned before a boss that he has woken appears. */
const warningMs = 1200

/** Of the fight that the server has sent last. */
function currentFight() {
  const fight = GData.myUserInfoPool.fightInfo
  const type = GData.aaa.sBattleIdDataPool.getLine(fight?.battle_id ?? 0)?.battle_type
  return { type, isWon: fight?.result?.win === 1 }
}

/** Longer than any answer takes, and than a panel needs to open. */
const patienceMs = 5000
const openMs = 1000
/** What was missed while the line was gone comes right behind it. */
const missedMs = 200

/** Asked for: the server has not answered yet. */
let isAsked = false
/** The record has come, and the player has not seen the end. */
let isOn = false
const holder = {}

/**
 * From the request to the result nothing gives away how the fight ends: screens keep the old enemy and the old
 * counts, and what it has brought is not celebrated yet.
 */
function hold() {
  GTime.clearAll(holder)
  celebrations.hold(holder)
  GEvent.holdScreens()
}

/** Sends the request for a fight, unless the last one is still on its way or the player only taps on: returns whether it did. */
export function askForFight(send: () => void) {
  if (isAsked || !GView.isMeant) return false
  isAsked = true
  hold()
  GTime.once(patienceMs, holder, onNoFight)
  send()
  return true
}

/** The request was refused, or may have been lost. */
export function onNoFight() {
  if (isAsked && !isOn) endFight()
}

/** What has become of the request is known when the line is back. */
export function onLineLost() {
  if (isAsked && !isOn) GTime.clearAll(holder)
}

/** The request may have been lost with the line, or the record is among what was missed. */
export function onLineBack() {
  GTime.once(missedMs, holder, onNoFight)
}

/** Everything goes on. The result holds celebrations itself once it has opened. */
export function endFight() {
  isAsked = isOn = false
  GTime.clearAll(holder)
  GTime.once(openMs, holder, celebrations.release, [holder])
  GEvent.releaseScreens()
}

/** The record of a fight has come: shows it, or its result at once where the player has asked for that. */
export function showFight() {
  const { type } = currentFight()
  const record = GData.myUserInfoPool.fightInfo!
  // Nobody has asked for this one: it comes when the player has seen what he has dug out.
  if (type === FightType.DIGBOSS) celebrations.add(onEnd => warn(record, onEnd))
  else if (type === FightType.FENGYINYAOWANG && skipsTrialFights())
    GEvent.dispatch('EVENT_MAOXIAN_FIGHT_RESULT')
  else openFight()
}

/** From here on it is his turn: no other fight is asked for. One that came before him has left its own record. */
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
  // By the end of the fight its result is there.
  GModule.call('MaoXian')
}

const skipKey = () => `FYYW_SKIPFIGHT${GData.myUserInfoPool.uid}`

/** Whether the player leaves out the fights of the seal trial: he only hears how they have ended. */
export const skipsTrialFights = () => Number(GData.getLocalData(skipKey(), '0')) === 1

export const setSkipsTrialFights = (isOn: boolean) => GData.setLocalData(skipKey(), isOn ? '1' : '0')

export function showFightResult() {
  const { type, isWon } = currentFight()
  // The seal trial tells it in its own way, as long as it is open, be it only on its way there.
  if (type === FightType.FENGYINYAOWANG && GView.getUI('FYYWMainPanel', false)?.layer)
    GEvent.dispatch('EVENT_SEALFIGHT_RESULT')
  // One that the debug console plays is not about a place on the ladder.
  else if (GData.myUserInfoPool.fightInfo?.result?.arena_data) GModule.openPanel('JJC', 'JJCResultPanel')
  else {
    const isStage = type === FightType.PVE || type === FightType.MAOXIAN_HIGH
    GModule.openPanel('MaoXian', 'MaoXianResultPanel', { param: isStage ? type : undefined })
    if (type === FightType.BOSS && !isWon) GData.myNewGiftDataPool?.onNewGiftPop()
  }
  endFight()
}
