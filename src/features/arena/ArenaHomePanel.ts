import './home.css'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import type { Button, Component } from '../../engine/ui'
import { GRedPoint } from '../../hud/GRedPoint'
import type { Arena } from './arenas'

type Home = Component & {
  btn_close: Component
  btn_fight: Button & { img_red: Component }
  btn_reward: Button & { img_red: Component }
  btn_record: Component
}

/** The front page of an arena: the ranking, with buttons for rivals, records and rewards. */
export abstract class ArenaHomePanel<View extends Home> extends PanelBase<View> {
  protected abstract readonly arena: Arena
  /** Whether the player has asked for his records by a tap. They also arrive after a revenge. */
  private wantsRecords = false

  protected abstract showRanks(): void

  override initView() {
    const { btn_fight, btn_reward } = this.baseui
    GRedPoint.show(this.arena.redPoints.fight, btn_fight.img_red)
    GRedPoint.show(this.arena.redPoints.reward, btn_reward.img_red)
  }

  override addListeners() {
    const { btn_close, btn_fight, btn_record, btn_reward } = this.baseui
    const { events, panels } = this.arena
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_fight, () => {
      this.arena.askRivals(false)
      GView.showUI(panels.rivals)
    })
    this.onTap(btn_record, () => {
      this.wantsRecords = true
      this.arena.askRecords()
    })
    this.onTap(btn_reward, () => GView.showUI(panels.rewards))
    this.onEvent(events.ranks, this.showRanks)
    this.onEvent(events.records, this.showRecords)
    // Both events mean that ranks have changed: rivals arrive after each fight of the player, info after an attack on
    // him.
    for (const event of [events.rivals, events.info]) this.onEvent(event, () => this.arena.askRanks())
  }

  override beforeAdd() {
    this.wantsRecords = false
    this.arena.askRanks()
    this.showRanks()
    GRedPoint.check(this.arena.redPoints.fight, this.arena.redPoints.reward)
  }

  private showRecords() {
    if (this.wantsRecords && GView.current === this) GView.showUI(this.arena.panels.records)
    this.wantsRecords = false
  }
}
