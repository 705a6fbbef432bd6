import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices } from '../../tables'
import { LingDiProxy } from './LingDiProxy'
import { PlaceState, type StewardKind } from './MyLingDiDataPool'

const timer = 'LingDiGuaJiPanel'
const filterKey = 'lingdi_guaji_cfg'
/** Seconds between two searches for free resources. */
const pause = 60

/**
 * The player's choice for a kind of resource. `selectidx` is the index of the lowest level in the list that he sees.
 */
interface Wish {
  selected: boolean
  selectidx: number
  selectlv: number
}

interface Find {
  /** Uid of the land's owner; 0 for the player's own land. */
  owner: number
  resource: number
  land_id: number
}

/** The steward. He sends idle farmers to resources that match the player's filter, whatever screen is open. */
class Steward {
  private askAt = 0
  private filter?: { uid: number; wishes: (Wish | undefined)[] }

  constructor() {
    GEvent.on('EVENT_LINGDI_LIST_GUAJI', this, this.sendOut)
    GEvent.on('EVENT_LINGDI_GUAJI_END', this, this.stop)
    GEvent.on('EVENT_DAILY_RESET', this, this.stop)
    GEvent.on('EVENT_LOGIN_OUT', this, this.stop)
    GEvent.on('EVENT_RECONNECT_FINISH', this, this.lookAgain)
  }

  private get isAtWork() {
    return GData.myLingDiDataPool.isGuaJi
  }

  // --- filter. Every change is saved at once.

  get kinds(): StewardKind[] {
    return GData.myLingDiDataPool.getGuaJiShowCfgListByLevel(GData.myUserInfoPool.level)
  }

  /** The player's choices by kind. If the device can't store them, they last until the game is closed. */
  get wishes(): Wish[] {
    const { uid } = GData.myUserInfoPool
    if (this.filter?.uid !== uid) this.filter = { uid, wishes: readWishes() }
    const { wishes } = this.filter
    return this.kinds.map((_, kind) => wishes[kind] ?? { selected: false, selectidx: 0, selectlv: 1 })
  }

  wish(kind: number, change: Partial<Wish>) {
    const wishes = this.wishes.map((wish, place) => (place === kind ? { ...wish, ...change } : wish))
    this.filter = { uid: GData.myUserInfoPool.uid, wishes }
    GData.setLocalData(filterKey, JSON.stringify(wishes))
  }

  private get allowed(): Set<number> {
    const { kinds, wishes } = this
    const wanted = kinds.flatMap(({ cfg, showLv }, kind) => {
      const { selected, selectidx } = wishes[kind]!
      const least = showLv[selectidx]
      return selected && least ? GData.myLingDiDataPool.getResIdByLv(cfg, least) : []
    })
    return new Set(wanted)
  }

  // --- work

  /** Seconds until the next search. */
  get wait() {
    return Math.max(0, GServer.getCountDown(this.askAt))
  }

  private get isHired() {
    return GServer.getCountDown(GData.myLingDiDataPool.lingdiInfo?.auto_deadline ?? 0) > 0
  }

  /** Returns false if the player hasn't chosen any resource. */
  start(): boolean {
    if (!this.wishes.some(({ selected }) => selected)) {
      GFun.showMessageNotice(notices.chooseResource)
      return false
    }
    GData.myLingDiDataPool.isGuaJi = true
    this.askAt = 0
    GTime.addTimerEvent(timer, GTime.SECOND, this, this.look)
    this.look()
    this.tell()
    return true
  }

  stop() {
    if (!this.isAtWork) return
    GTime.removeTimerEvent(timer)
    GData.myLingDiDataPool.isGuaJi = false
    this.tell()
  }

  private tell() {
    GRedPoint.check(RedPoint.MODULE_LINGDIPANEL_GUAJI)
    GEvent.dispatch('EVENT_LINGDI_GUAJI')
  }

  /** Goes by the server's time, so that only one request is sent after the device has slept. */
  private look() {
    if (!this.isHired) {
      this.stop()
      GFun.showMessageNotice(notices.stewardStopped)
    } else if (this.wait <= 0) {
      this.askAt = GServer.systemTime + pause
      LingDiProxy.reqLandList(2)
    }
  }

  /**
   * Requests the player's own land after a reconnection, as changes on it were missed. If the map is open, it does this
   * itself.
   */
  private lookAgain() {
    if (this.isAtWork && !GView.isShowUI('LingDiPanel')) LingDiProxy.reqLandResPanel(GData.myUserInfoPool.uid)
  }

  /**
   * Sends one farmer each to random places: only one place of another player's land, but any number on the player's
   * own.
   */
  private sendOut() {
    if (!this.isAtWork) return
    const { allowed } = this
    let finds = this.finds.filter(({ resource }) => allowed.has(resource))
    const chosen: number[] = []
    while (finds.length && chosen.length < GData.myLingDiDataPool.idle) {
      const find = finds[Math.floor(Math.random() * finds.length)]!
      chosen.push(find.land_id)
      finds = finds.filter(other => (find.owner ? other.owner !== find.owner : other !== find))
    }
    if (chosen.length) LingDiProxy.reqLandGatherBatch(chosen)
  }

  private get finds(): Find[] {
    const pool = GData.myLingDiDataPool
    const { neighbor = [], hostile = [] } = pool.lingdiList ?? {}
    const abroad = [...neighbor, ...hostile].flatMap(({ player, res, land_id }) =>
      res.map((resource, index) => ({ owner: player!.uid, resource, land_id: land_id[index]! })),
    )
    const own = pool.getLingdiResInfoByUid(GData.myUserInfoPool.uid)?.res ?? []
    const free = own.filter(({ status }) => status === PlaceState.FREE)
    return [...abroad, ...free.map(({ res_id, land_id }) => ({ owner: 0, resource: res_id, land_id }))]
  }
}

function readWishes(): (Wish | undefined)[] {
  try {
    const saved = JSON.parse(GData.getLocalData(filterKey, '[]'))
    return Array.isArray(saved) ? saved : []
  } catch {
    return []
  }
}

export const steward = new Steward()
