/*
 * Shows one mine as a tile and lets the player send a crew, speed up the work or collect the
 * reward. `setInfo` stores the mine, and `showTime` derives the page of `c1` from its finish time,
 * the countdown and `isCollecting`. `showTime` needs a mine, so `setInfo` must come first, and it
 * must be called again for the shown time to move.
 */
import { ActShimoMineItemCompUI } from '#gen/ui/ActShimo'
import { CommonFunction } from '../../../common/CommonFunction'
import { GAnim } from '../../../core/GAnim'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { GModule } from '../../../core/GModule'
import { GServer } from '../../../core/GServer'
import { TimeTool } from '../../../core/TimeTool'
import { ActShimoProxy } from './ActShimoProxy'
import type { MineInfo } from './MyActShimoDataPool'

/** Pages of `c1`. */
enum Page {
  IDLE,
  WORKING,
  DONE,
  /** The request for the reward is pending. */
  COLLECTING,
}

/** One of the six mines. */
export class ActShimoMineItemComp extends ActShimoMineItemCompUI {
  private mine!: MineInfo
  isCollecting = false
  private hasHammer = false

  override onCreate() {
    this.btn_set.on('tap', () => GModule.openPanel('ActShimo', 'ActShimoSetPanel', { param: this.mine }))
    this.btn_add.on('tap', this.hurry, this)
    this.btn_get.on('tap', () => void this.collect())
  }

  setInfo(mine: MineInfo) {
    this.mine = mine
    const { name, ore_quality, ore_pic } = mine.cfg
    this.lbl_title.text = name
    this.lbl_title.color = CommonFunction.getQualityColor(ore_quality)
    this.img_stone.url = `ui://ActShimo/${ore_pic}`
    this.showTime()
  }

  showTime() {
    const { finish_time } = this.mine.data
    const left = GServer.getCountDown(finish_time)
    // A finished mine has a negative countdown, so a `left` of -5 is shown as 0.
    this.lbl_time.text = TimeTool.formatTime6(Math.max(0, left))
    // Tested before the countdown, because a `finish_time` of 0 means that no work was started,
    // not that it is done. A countdown of exactly 0 still counts as working.
    if (!finish_time) this.c1.page = Page.IDLE
    else if (left >= 0) this.work()
    else this.c1.page = this.isCollecting ? Page.COLLECTING : Page.DONE
  }

  private work() {
    this.c1.page = Page.WORKING
    // `work` runs at each `showTime` of a busy mine, so the flag keeps the animation from being
    // started again.
    if (!this.hasHammer) GAnim.playSpineAnimLoop('wakuang', this.nd_anim1)
    this.hasHammer = true
  }

  private hurry() {
    const { slot } = this.mine.data
    const hurry = () => GData.myActShimoDataPool.horn()
    const { item, held } = hurry()
    if (!held) return GFun.showGetWay(item)
    // Read through `this.mine` at each call, so the open panel sees the new finish time once
    // `setInfo` has brought newer data.
    const end = () => this.mine.data.finish_time
    const speedUp = (_: number, count: number) => ActShimoProxy.reqMineSpeedUp(slot, count)
    GModule.openPanel('Common', 'SpeedUpPanel', { param: { end, hurry, speedUp } })
  }

  /** If no answer comes, the button can be tapped again. */
  private async collect() {
    this.isCollecting = true
    this.showTime()
    await ActShimoProxy.reqMineReward(this.mine.data.slot)
    this.isCollecting = false
    this.showTime()
  }
}
