/*
 * One row of the ability list: it shows an ability with its price and whether it is learned, open
 * or locked, and a tap on its button asks the server to learn it. The row changes when `setInfo`
 * is called again, not on the tap itself.
 */
import { AbilityItemCompUI } from '#gen/ui/Task'
import { markPrice, smallPicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { StringTool } from '../../core/StringTool'
import { notices, type Row } from '../../tables'
import { canLearn } from './MyTaskDataPool'
import { TaskProxy } from './TaskProxy'

/**
 * The values are page numbers of `c1`, so their order matters.
 */
enum Page {
  LEARNED,
  OPEN,
  LOCKED,
}

type Ability = Row<'StageActivation'>

export class AbilityItemComp extends AbilityItemCompUI {
  declare data: Ability

  override onCreate() {
    this.btn_get.on('tap', this.learn, this)
  }

  setInfo(ability: Ability) {
    this.data = ability
    const { id, desc, detailed_desc, cost } = ability
    const [price] = cost
    this.lbl_title.text = desc
    this.lbl_desc.markup = detailed_desc
    this.img_costicon.url = smallPicture(price ? GData.myBagInfoPool.getItemStaticInfo(price) : null)
    this.lbl_cost.text = StringTool.formatNumberThousand(price?.count ?? 0)
    markPrice(this.lbl_cost, price)
    // Tested first because `canLearn` is also false for a learned ability, which would then appear
    // as locked.
    if (GData.myTaskDataPool.stageActivation.includes(id)) this.c1.page = Page.LEARNED
    else this.c1.page = canLearn(ability) ? Page.OPEN : Page.LOCKED
  }

  private learn() {
    const [price] = this.data.cost
    // An ability without a price skips the check and is requested at once.
    if (price && !GData.myBagInfoPool.checkItemEnough(price)) GFun.showMessageNotice(notices.notEnough)
    else TaskProxy.reqBuyStageActivation(this.data.id)
  }
}
