import type { FightRuneData } from '#gen/proto'
import { PvpFightFuShiCompUI } from '#gen/ui/PvpFight'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'

const nameMs = 1500

/** A rune that works in the fight. */
export class PvpFightFuShiComp extends PvpFightFuShiCompUI {
  rune?: FightRuneData

  /** An empty slot is not there. */
  setInfo(rune?: FightRuneData) {
    const row = GData.aaa.sRuneDataPool.getLine(rune?.id ?? 0)
    this.rune = row ? rune : undefined
    this.visible = !!row
    this.img_icon.url = row ? `ui://IconItemBig/${row.icon}` : ''
    this.lbl_name.text = row?.name ?? ''
    this.hideName()
  }

  private hideName() {
    this.lbl_name.visible = false
  }

  /** It works: flashes, and says its name for a moment. */
  addEffect() {
    this.lbl_name.visible = true
    GTime.once(nameMs, this, this.hideName, null, true)
    const node = GAnim.playSpineAnimOnce('fuwenchufa_B', this, 39, 39, undefined, 0.8)
    GModule.addDisposeSpineAnim('PvpFight', node)
    this.t0.play()
  }
}
