import { ShiMoOptCompUI } from '#gen/ui/ShiMo'
import type { IconShiMo } from '../../common/icons/IconShiMo'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GServer } from '../../core/GServer'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
import type { PanelBase } from '../../core/PanelBase'
import { SimpleTool } from '../../core/SimpleTool'
import type { UIEvent } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { GPlatform } from '../../platform/GPlatform'
import { configTexts, notices, servitorStatIds } from '../../tables'
import type { ShiMoEquipComp } from './ShiMoEquipComp'
import { ShiMoProxy } from './ShiMoProxy'
import { codeIn, readCode, scanPhoto } from './shareCode'

const places = 12
/** Key of a `Description` row. */
const help = 10008
const pieceTimer = 'SHIMOOPTCOMP_EQUIPANIMREFRESH'
const pieceMs = 4000

/** Notices by `shareGain`, the result code of borrowing a servitor. */
const results = [207, notices.codeExpired, 208, 209, 210, notices.codeInvalid] as const

/** The team around the summoning circle, the sum of its attributes, and the servitors at rest. */
export class ShiMoOptComp extends ShiMoOptCompUI {
  private places: ShiMoEquipComp[] = []

  override onCreate() {
    this.places = Array.from(
      { length: places },
      (_, index) => this.getChild(`nd_equip${index + 1}`) as ShiMoEquipComp,
    )
    GAnim.playSpineAnimLoop('weijihuochuansongmeng', this.nd_chuansongmen)
  }

  addListeners(panel: PanelBase) {
    // A rank-up that consumes ten servitors raises twenty of these events at once.
    const refreshOnce = () => GTime.nextFrame(this, this.refresh, null, true)
    panel.onEvent('EVENT_SHIMO_UPDATE', refreshOnce)
    panel.onEvent('EVENT_SHIMO_EQUIPPED', refreshOnce)
    panel.onTap(this.btn_info, () => GView.showUI('TipsPanel', { param: help }))
    panel.onItem(this.ls_shimo, this.openServitor)
    panel.onTap(this.btn_scan, scan)
    panel.onEvent('EVENT_PLATFORM_QRCODERESULT', (_, text) => text !== undefined && borrow(text))
    panel.onEvent('EVENT_SHIMO_SHARE_RESULT', () => {
      const notice = results[GData.myShiMoDataPool.shareGain]
      if (notice) GFun.showMessageNotice(notice)
    })
  }

  stopTimer() {
    GTime.removeTimerEvent(pieceTimer)
  }

  setInfo() {
    this.refresh()
    GRedPoint.check(RedPoint.MODULE_SHIMOPANEL)
    // Starts one frame later, as the panel is not visible yet.
    GTime.nextFrame(this, this.showPiece, null, true)
    GTime.addTimerEvent(pieceTimer, pieceMs, this, this.showPiece)
  }

  private refresh() {
    const pool = GData.myShiMoDataPool
    const team = pool.getEquippedShiMoList()
    const open = pool.getShiMoOpenNum()
    for (const [index, place] of this.places.entries())
      place.setInfo(index, { servitor: team[index], isOpen: index < open })
    this.ls_allattr.show(servitorStatIds, (row, id, index) => {
      const value = team.slice(0, open).reduce((sum, servitor) => sum + (servitor?.attr[index] ?? 0), 0)
      row.setInfo({ id, value })
    })

    const atRest = pool.getUnEquippedShiMoList()
    const max = pool.getShiMoBagMax()
    this.lbl_count.setVar('value', atRest.length).setVar('max', max).flushVars()
    // Servitors that have arrived although there was no room are shown, too.
    const cells = Array.from({ length: Math.max(max, atRest.length) }, (_, index) => atRest[index] ?? null)
    this.ls_shimo.show(cells, (cell, servitor) => cell.setInfo(servitor))
  }

  private openServitor({ data: cell }: UIEvent<IconShiMo>) {
    if (cell.shimoInfo) GView.showUI('ShiMoUsePanel', { param: { data: cell.shimoInfo, idx: 0 } })
  }

  /** Shows another piece of equipment floating over the circle. */
  private showPiece() {
    this.t0.play({
      onEnd: () => {
        this.img_equipicon.url = `ui://IconEquip/${SimpleTool.randomOne(configTexts('recruitIcons'))}`
        this.t1.play()
      },
    })
  }
}

function scan() {
  if (GData.myShiMoDataPool.isShiMoBagFull()) GFun.showMessageNotice(notices.noRoomForBorrowed)
  else if (GPlatform.isPhone()) GPlatform.callNative('readQrcode', {})
  else scanPhoto(text => GEvent.dispatch('EVENT_PLATFORM_QRCODERESULT', text))
}

/** Requests the servitor of a scanned card, unless its code is invalid, expired or the player's own. */
function borrow(text: string) {
  const code = codeIn(text)
  const { uid, deadline } = readCode(code)
  const obstacle = !code
    ? notices.codeInvalid
    : uid === String(GData.myUserInfoPool.uid)
      ? notices.ownCard
      : deadline !== undefined && GServer.getCountDown(Number(deadline)) <= 0
        ? notices.codeExpired
        : 0
  if (obstacle) GFun.showMessageNotice(obstacle)
  else ShiMoProxy.reqServitorShareGain(code)
}
