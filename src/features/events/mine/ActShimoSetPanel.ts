/*
 * Lets the player pick servitors for one mine and sends them off after a check of meals, places
 * and a confirmation. Only the `pid`s in `chosen` are kept as state; the free servitors and the
 * crew are derived from the pool whenever they are needed. A tap changes `chosen` and `refresh`
 * redraws both lists from it. News about the mines either closes the panel or redraws it.
 */
import type { Servitor } from '#gen/proto'
import { ActShimoSetPanelUI } from '#gen/ui/ActShimo'
import { CommonFunction } from '../../../common/CommonFunction'
import { IconSize } from '../../../common/icons/IconItem'
import type { IconShiMo } from '../../../common/icons/IconShiMo'
import { smallPicture } from '../../../common/icons/pictures'
import { noticeText } from '../../../common/notice'
import { GData } from '../../../core/GData'
import { GFun } from '../../../core/GFun'
import { GModule } from '../../../core/GModule'
import { PanelBase } from '../../../core/PanelBase'
import { StringTool } from '../../../core/StringTool'
import type { UIEvent } from '../../../engine/ui'
import { configItem, configNumber, miningTime, notices } from '../../../tables'
import { Missing } from '../template/EventProfile'
import { ActShimoProxy } from './ActShimoProxy'
import type { MineInfo } from './MyActShimoDataPool'

/** Chooses the crew of a mine: its places above, the free servitors below, and the bonus for suitable ones. */
export class ActShimoSetPanel extends PanelBase<ActShimoSetPanelUI> {
  static view = ActShimoSetPanelUI
  private mine!: MineInfo
  /** The `pid`s of the crew, as the lists are rebuilt when another mine is done. */
  private chosen: number[] = []

  override addListeners() {
    const { btn_close, btn_confin, ls_up, ls_down } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_confin, this.confirm)
    this.onItem(ls_up, this.toggle)
    this.onItem(ls_down, this.toggle)
    this.onEvent('EVENT_ACTSHIMO_MINEINFO', this.follow)
    this.onEvent('EVENT_ROLE_RES_UPDATE', this.showMeals)
  }

  override beforeAdd(mine: MineInfo) {
    this.mine = mine
    // The crew of the mine that was shown before must not carry over to this one.
    this.chosen = []
    const { name, desc, servitor_quality, ore_pic, ore_get, reward } = mine.cfg
    const ui = this.baseui
    ui.lbl_name.text = name
    ui.lbl_quality.text = desc
    ui.lbl_plus.setVar('value', this.bonus).flushVars()
    for (const label of [ui.lbl_quality, ui.lbl_plus])
      label.color = CommonFunction.getQualityColor(servitor_quality)
    ui.img_stone.url = `ui://ActShimo/${ore_pic}`
    ui.img_icon.url = smallPicture(GData.myBagInfoPool.getItemInfoById(this.meal.itemid))
    ui.lbl_get.setVar('min', ore_get[0]!).setVar('max', ore_get[1]!).flushVars()
    // Turns seconds into hours: 7200 is shown as 2.
    ui.lbl_time.setVar('value', miningTime(mine.cfg) / 3600).flushVars()
    ui.ls_reward.show(reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80, false))
    ui.ls_down.scrollTo(0)
    this.showMeals()
    this.refresh()
  }

  private get meal() {
    return configItem('mineDispatch')
  }

  /** The bonus for each suitable servitor, in percent. */
  private get bonus() {
    // The table holds hundredths of a percent: 500 gives 5.
    return configNumber('mineBonus') / 100
  }

  private get free() {
    return GData.myActShimoDataPool.unDispatchedShimoList
  }

  /**
   * Filters the free servitors and not `chosen`, so the crew comes in the pool's order, best
   * first, whatever the order of the taps. A chosen servitor that is no longer free drops out by
   * itself.
   */
  private get crew(): Servitor[] {
    return this.free.filter(({ pid }) => this.chosen.includes(pid))
  }

  private showMeals() {
    const { count } = GData.myUserInfoPool.getRes(this.meal.itemid)
    this.baseui.lbl_res.setVar('value', StringTool.formatNumberThousand(count)).flushVars()
  }

  private refresh() {
    const { free, crew } = this
    const { ls_up, ls_down, lbl_add, lbl_none } = this.baseui
    // Pads the crew with null up to the number of places: with `miner` 3 and one servitor chosen,
    // the list is that servitor and two empty places.
    const places = Array.from({ length: this.mine.cfg.miner }, (_, place) => crew[place] ?? null)
    ls_up.show(places, (icon, servitor) => icon.setInfo(servitor))
    ls_down.show(
      free.filter(servitor => !crew.includes(servitor)),
      (icon, servitor) => icon.setInfo(servitor),
    )
    // Tells that there are no free servitors at all, so it stays hidden when all of them have been
    // moved into the crew.
    lbl_none.visible = !free.length
    const fitting = GData.myActShimoDataPool.countFitting(crew, this.mine.cfg)
    lbl_add.visible = fitting > 0
    // The bonus adds up per suitable servitor: at 5 percent each, three of them show 15.
    lbl_add.setVar('value', this.bonus * fitting).flushVars()
  }

  /** Moves the tapped servitor to the other list, if there is a free place. */
  private toggle({ data: { shimoInfo } }: UIEvent<IconShiMo>) {
    // Taps on empty places end here, as their icons hold no servitor.
    if (!shimoInfo) return
    const { pid } = shimoInfo
    // Starts from `crew` and not from `chosen`, so that a `pid` that is no longer free takes up no
    // place. With three places and three chosen, one of them gone, a tap can still add another.
    const crew = this.crew.map(servitor => servitor.pid)
    if (crew.includes(pid)) this.chosen = crew.filter(other => other !== pid)
    else if (crew.length < this.mine.cfg.miner) this.chosen = [...crew, pid]
    else GFun.showMessageNotice(notices.placesFull)
    this.refresh()
  }

  private confirm() {
    if (!GData.myBagInfoPool.checkItemEnough(this.meal))
      return GModule.openPanel('ActDig', 'ActDigTipsPanel', { param: Missing.MEALS })
    // Every place must be filled; a smaller crew is not sent.
    if (this.crew.length < this.mine.cfg.miner) return GFun.showMessageNotice(notices.tooFewMiners)
    GFun.ask(noticeText(notices.sendMinersQuestion, { value: this.meal.count }), () => this.send())
  }

  /** The crew stays selected, in case the request is refused or lost. */
  private send() {
    // Runs after the player has agreed, and reads the crew at that moment.
    const pids = this.crew.map(({ pid }) => pid)
    ActShimoProxy.reqMineGather(this.mine.data.slot, pids)
  }

  /** Closes the panel if the crew is at work, or if the mine has been replaced. */
  private follow() {
    // `this.mine` is still the object from when the panel opened, while the pool puts a new one
    // into the slot for each message. Comparing the two `mine_id`s therefore shows whether the
    // slot now holds another mine.
    const { slot, mine_id } = this.mine.data
    const { data } = GData.myActShimoDataPool.mineInfo[slot]!
    if (data.finish_time || data.mine_id !== mine_id) this.removeSelf()
    else this.refresh()
  }
}
