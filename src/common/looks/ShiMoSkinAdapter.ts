import './breathing.css'
import { GData } from '../../core/GData'
import { GLog } from '../../core/GLog'
import type { Handler } from '../../core/Handler'
import { SkinActionType, type SkinDir } from '../../core/SkinAdapter'
import type { Component } from '../../engine/ui'
import { getShiMoAnimNode } from '../unitFigures'
import { WalkingLook } from './WalkingLook'

/** Part indexes. The canopy sits on the body, the jewelry on the canopy. */
const [body, canopy, jewelry] = [1, 2, 3]

/** The look of a servitor, made of five parts. Without a moving owner it stands still. */
export class ShiMoSkinAdapter extends WalkingLook {
  /** Design pixels. */
  bodyHight = 0
  private parts: readonly number[] = [0, 0, 0, 0, 0]

  /** The `skin` of a servitor, with 0 for a missing part. */
  override setSkin(parts: readonly number[]) {
    if (parts.length !== 5) {
      GLog.logE('精灵皮肤数量不对')
      return
    }
    this.parts = [...parts]
    const nodes = parts.map((part, at) => this.setLayer(at, part ? this.getSKinKey(at) : ''))
    const row = (at: number) => GData.aaa.sServitorSkinDataPool.getLine(this.getSKinKey(at))
    this.bodyHight = row(body)?.canopy_shifting ?? 0
    nodes[canopy]?.setPosition(0, -this.bodyHight)
    nodes[jewelry]?.setPosition(
      0,
      nodes[canopy] ? -this.bodyHight - (row(jewelry)?.jewelry_shifting ?? 0) : 0,
    )
    this.setGray(false)
  }

  getSKinKey(at: number) {
    return `${at + 1}_${this.parts[at]}`
  }

  protected load(part: string, parent: Component, complete: Handler) {
    return getShiMoAnimNode(part, parent, complete)
  }

  protected override act(type: SkinActionType, facing: SkinDir, speed?: number) {
    super.act(type, facing, speed)
    const { classList } = this.skinRootNode.element
    classList.toggle('breathing', type === SkinActionType.IDLE)
    classList.toggle('striking', type === SkinActionType.ATK)
  }
}
