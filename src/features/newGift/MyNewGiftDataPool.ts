import type { RespNewbieGift } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { openOffer } from '../../hud/activity/offers'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { FunctionUnLockType, ItemClazz } from '../../tables'

const longAway = 6 * 3600

/** Packs for new players: the next one is offered when the last is bought. */
export class MyNewGiftDataPool implements PlayerPool {
  /** How many he has bought; unknown until the server has told. */
  newGiftIndex?: number
  /** He has come home since the login: later he comes from a fight, or from another scene. */
  private isHome = false

  init() {
    this.newGiftIndex = undefined
    this.isHome = false
  }

  onRespGiftShopData({ bought_id }: RespNewbieGift) {
    this.newGiftIndex = bought_id.length
  }

  /** The goods of the next pack, if there is one for him. */
  get newGiftShopData() {
    const isOpen = GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.ACT_NEWPLAYER)
    const next = isOpen && this.newGiftIndex !== undefined ? this.newGiftIndex + 1 : 0
    const row = GData.aaa.sActPlayerBenefitsDataPool.getLine(next)
    return row && GData.aaa.sShopDataPool.getLine(row.shop_id)
  }

  /** What can be counted of it, and what cannot: a servitor, a pet, a look. */
  get newGiftItemData() {
    return this.newGiftShopData?.goods.filter(isCounted) ?? []
  }
  get newGiftSpecialGift() {
    const item = this.newGiftShopData?.goods.find(item => !isCounted(item))
    return item && GData.myBagInfoPool.getItemStaticInfo(item)
  }

  // --- when it shows itself

  /** After the login, to who was away for long or comes on a new day. True once at most. */
  isShowNewGift(): boolean {
    if (this.isHome) return false
    this.isHome = true
    const { lastLogoutTime } = GData.myUserInfoPool
    const now = GServer.systemTime
    const isNewDay = String(TimeTool.getDateArray(now)) !== String(TimeTool.getDateArray(lastLogoutTime))
    return !!this.newGiftShopData && (isNewDay || now - lastLogoutTime > longAway)
  }

  /** To who has lost against a boss and has bought nothing yet: once. */
  onNewGiftPop() {
    const { isPop } = GData.mySettingInfoPool.getCustomCfg(MySettingInfoKey.NEW_GIFT_POP)
    if (this.newGiftIndex || !this.newGiftShopData || isPop) return
    openOffer('ActNewGiftPanel', () =>
      GData.mySettingInfoPool.setCustomCfg(MySettingInfoKey.NEW_GIFT_POP, { isPop: true }),
    )
  }
}

const isCounted = ({ itemclazz }: { itemclazz: number }) =>
  itemclazz === ItemClazz.PROB || itemclazz === ItemClazz.TITLE
