/*
 * Draws the boss of a floor and opens its fighter view on a tap. `setInfo` only swaps the data;
 * figure and listener are set up once.
 */
import { FYYWBossCompUI } from '#gen/ui/FYYW'
import type { SealFloorSlot } from './MyFYYWDataPool'
import { monsterRow, SealFighter, showFighter } from './SealFighter'

/** The demon king. */
export class FYYWBossComp extends FYYWBossCompUI {
  private readonly figure = new SealFighter()
  private battle = 0

  override onCreate() {
    this.nd_anim.addChild(this.figure.rootNode)
    // 0 means that no boss is set yet, so the tap is ignored.
    this.nd_click.on('tap', () => this.battle && showFighter(this.battle))
  }

  /** The king can't be attacked while his minions guard him. */
  setInfo({ id }: SealFloorSlot, isGuarded: boolean) {
    this.c1.page = isGuarded ? 0 : 1
    this.battle = id
    this.figure.setFighter(id)
    this.lbl_name.text = monsterRow(id).name
  }
}
