import './outcome.css'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import { GModule } from '../core/GModule'
import { GTime } from '../core/GTime'
import { clock } from '../engine/clock'
import { FightType } from '../tables'
import { celebrations } from './rewards/celebrations'

/** From the end of a wheel to the fight that it has led to. */
const waitMs = 1200

/** Of the fight that the server has sent last. */
function currentFight() {
  const fight = GData.myUserInfoPool.fightInfo
  const type = GData.aaa.sBattleIdDataPool.getLine(fight?.battle_id ?? 0)?.battle_type
  return { type, isWon: fight?.result?.win === 1 }
}

function openFight() {
  GModule.openPanel('PvpFight', 'PvpFightPanel')
  // By the end of the fight its result is there.
  GModule.call('MaoXian')
}

/** Longer than any answer takes, and than a panel needs to open. */
const patienceMs = 5000
let waitsUntil = 0

/** Sends the request for a fight, unless the last one is still on its way. */
export function askForFight(send: () => void) {
  if (clock.now < waitsUntil) return
  waitsUntil = clock.now + patienceMs
  send()
}

/** Holds back what a fight has brought until its result, which does so itself, has opened. */
const holder = {}
const openMs = 1000

/** There will be no fight, or it has ended. */
export function endFight() {
  waitsUntil = 0
}

/** The record of a fight has come: shows it, or its result at once where the player has asked for that. */
export function showFight() {
  celebrations.hold(holder)
  const { type } = currentFight()
  if (type === FightType.DIGBOSS) GData.myCommonInfoPool.isWaitFight = true
  else if (type === FightType.FENGYINYAOWANG && skipsTrialFights())
    GEvent.dispatch('EVENT_MAOXIAN_FIGHT_RESULT')
  else openFight()
}

const skipsTrialFights = () =>
  Number(GData.getLocalData(`FYYW_SKIPFIGHT${GData.myUserInfoPool.uid}`, '0')) === 1

/** A wheel has ended; perhaps it has led to a fight. */
export function releaseFight() {
  const pool = GData.myCommonInfoPool
  if (!pool.isWaitFight) return
  pool.isWaitFight = false
  GTime.once(waitMs, null, openFight)
  GEvent.dispatch('EVENT_ACTDIG_LOCAL_FIGHTEFFECT')
}

export function showFightResult() {
  endFight()
  GTime.once(openMs, null, celebrations.release, [holder])
  const { type, isWon } = currentFight()
  if (type === FightType.FENGYINYAOWANG) GEvent.dispatch('EVENT_SEALFIGHT_RESULT')
  else if (type === FightType.JJC) GModule.openPanel('JJC', 'JJCResultPanel')
  else {
    const isStage = type === FightType.PVE || type === FightType.MAOXIAN_HIGH
    GModule.openPanel('MaoXian', 'MaoXianResultPanel', { param: isStage ? type : undefined })
    if (type === FightType.BOSS && !isWon) GData.myNewGiftDataPool?.onNewGiftPop?.()
  }
}
