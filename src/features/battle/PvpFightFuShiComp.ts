import type { FightRuneData } from '#gen/proto'
import { PvpFightFuShiCompUI } from '#gen/ui/PvpFight'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'

const nameMs = 1500

/** A rune that a fighter has equipped. */
export class PvpFightFuShiComp extends PvpFightFuShiCompUI {
  rune?: FightRuneData

  /** Hides an empty slot. */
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

  /** The rune has triggered: it flashes, and shows its name for a moment. */
  addEffect() {
    this.lbl_name.visible = true
    GTime.once(nameMs, this, this.hideName, null, true)
    const node = GAnim.playSpineAnimOnce('fuwenchufa_B', this, 39, 39, undefined, 0.8)
    GModule.addDisposeSpineAnim('PvpFight', node)
    this.t0.play()
  }
}
