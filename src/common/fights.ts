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
import { BaseProxy } from '../net/BaseProxy'
import type { Draft, Messages, RequestName } from '../proto'
import { FightType } from '../tables'
import { celebrations } from './rewards/celebrations'

/** Milliseconds of the warning before a boss appears. */
const warningMs = 1200

const typeOf = (record?: RespFight) =>
  GData.aaa.sBattleIdDataPool.getLine(record?.battle_id ?? 0)?.battle_type

/** Whether it is the record of a boss from the dig, the only one that comes without a request. */
export const isDugOut = (record: RespFight) => typeOf(record) === FightType.DIGBOSS

/** Milliseconds. Longer than a panel takes to open. */
const openMs = 1000

/** Milliseconds after which a tap gets a message that the request is still on its way. */
const slowMs = 1000

/** The request whose record hasn't arrived yet, and when it was sent. */
let request: Outcome<'RespFight'> | undefined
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

/** The base of proxies that request fights. */
export class FightProxy extends BaseProxy {
  /**
   * Sends the request for a fight and returns true. Returns false while another one is requested or on, and for a stray
   * tap.
   */
  protected static fight<N extends RequestName>(name: N, fields?: Draft<Messages[N]>): boolean {
    if (request && clock.now > askedAt + slowMs) GFun.tellOnItsWay()
    if (request || isOn || !GView.isRead) return false
    hold()
    const answer = this.ask(name, 'RespFight', fields, record => !isDugOut(record))
    request = answer
    askedAt = clock.now
    // If the fight hasn't begun by then, it was refused or lost.
    void answer.then(() => request === answer && endFight())
    return true
  }
}

/** Resumes everything. The result panel itself delays celebrations once it has opened. */
export function endFight() {
  request = undefined
  isOn = false
  GTime.clearAll(holder)
  GTime.once(openMs, holder, celebrations.release, [holder])
  GEvent.releaseScreens()
}

/** Shows a fight that has arrived, or only its result if the player has chosen that. */
export function showFight() {
  if (typeOf(GData.myUserInfoPool.fightInfo) === FightType.FENGYINYAOWANG && skipsTrialFights())
    GEvent.dispatch('EVENT_MAOXIAN_FIGHT_RESULT')
  else openFight()
}

/** Shows a boss from the dig once the player has seen the finds of that dig, and the end of any other fight. */
export function awaitBoss(record: RespFight) {
  celebrations.add(onEnd => {
    GEvent.dispatch('EVENT_ACTDIG_LOCAL_FIGHTEFFECT')
    // From here on, no other fight can be requested.
    isOn = true
    hold()
    GTime.once(warningMs, holder, () => {
      GData.myUserInfoPool.onRespFight(record)
      openFight()
    })
    onEnd()
  })
}

function openFight() {
  request = undefined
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
  const { fightInfo } = GData.myUserInfoPool
  const type = typeOf(fightInfo)
  // The window of the seal trial shows its own result, also while it is still opening.
  if (type === FightType.FENGYINYAOWANG && GView.getUI('FYYWMainPanel', false)?.layer)
    GEvent.dispatch('EVENT_SEALFIGHT_RESULT')
  // Fights started by the debug console have no arena data.
  else if (fightInfo?.result?.arena_data) GModule.openPanel('JJC', 'JJCResultPanel')
  else {
    const isStage = type === FightType.PVE || type === FightType.MAOXIAN_HIGH
    GModule.openPanel('MaoXian', 'MaoXianResultPanel', { param: isStage ? type : undefined })
    if (type === FightType.BOSS && fightInfo?.result?.win !== 1) GData.myNewGiftDataPool?.onNewGiftPop()
  }
  endFight()
}
