import { ActPassGiftDetailCompUI } from '#gen/ui/ActivityPass'
import { CommonFunction } from '../../common/CommonFunction'
import { IconSize } from '../../common/icons/IconItem'
import { noticeText } from '../../common/notice'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import type { Level, Pack } from './MyActivityPassDataPool'

enum Page {
  BUY,
  WATCH,
  SOLD_OUT,
  LOCKED,
}

/** Rows of Notice. */
const [take, soldOut, locked] = [247, 249, 263] as const

/** The pack of a level, for money, for an ad or for nothing. */
export class ActPassGiftDetailComp extends ActPassGiftDetailCompUI {
  private pack!: Pack

  override onCreate() {
    this.btn_get.on('tap', this.buy, this)
    this.btn_ad.on('tap', this.buy, this)
  }

  setInfo(level: Level, pack: Pack) {
    this.pack = pack
    const pass = GData.myActivityPassDataPool
    const left = Math.max(0, pass.left(pack))
    this.lbl_name.text = pack.name
    this.lbl_level.setVar('value', level.slot).flushVars()
    this.ls_item.show(pack.goods, (icon, item) => icon.setInfo(item, IconSize.SIZE80))
    this.lbl_get.setVar('value1', left).setVar('value2', pack.limit).flushVars()
    if (!pass.isPackOpen(level)) this.c1.page = Page.LOCKED
    else if (!left) this.c1.page = Page.SOLD_OUT
    else this.c1.page = pack.ad_id ? Page.WATCH : Page.BUY
    this.btn_get.title = this.buttonText
    this.btn_get.grayed = this.c1.page !== Page.BUY
  }

  private get buttonText() {
    const price = GData.myStoreDataPool.getPriceByShopCfg(this.pack)
    if (this.c1.page === Page.LOCKED) return '未解锁'
    if (this.c1.page === Page.SOLD_OUT) return '已售罄'
    return price ? CommonFunction.fromatPayPrice(price) : noticeText(take)
  }

  private buy() {
    if (this.c1.page === Page.LOCKED) GFun.showMessageNotice(locked)
    else if (this.c1.page === Page.SOLD_OUT) GFun.showMessageNotice(soldOut)
    else GData.myStoreDataPool.reqStoreBuy(this.pack.id)
  }
}
