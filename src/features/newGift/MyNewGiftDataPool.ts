import type { RespNewbieGift } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { TimeTool } from '../../core/TimeTool'
import { openOffer } from '../../hud/activity/offers'
import { MySettingInfoKey } from '../../platform/settings/MySettingInfoKey'
import { FunctionUnLockType, ItemClazz } from '../../tables'

const longAway = 6 * 3600

/** Packs for new players. Each one is offered after the player has bought the previous one. */
export class MyNewGiftDataPool implements PlayerPool {
  /** Number of packs bought; undefined until the server has sent it. */
  newGiftIndex?: number
  /**
   * Whether the home screen has already opened since the login. Later openings only mean a return from a fight or
   * another scene.
   */
  private isHome = false

  init() {
    this.newGiftIndex = undefined
    this.isHome = false
  }

  onRespGiftShopData({ bought_id }: RespNewbieGift) {
    this.newGiftIndex = bought_id.length
  }

  /** The `Shop` row of the next pack, if there is one for the player. */
  get newGiftShopData() {
    const isOpen = GData.myUserInfoPool.getFunctionUnlock(FunctionUnLockType.ACT_NEWPLAYER)
    const next = isOpen && this.newGiftIndex !== undefined ? this.newGiftIndex + 1 : 0
    const row = GData.aaa.sActPlayerBenefitsDataPool.getLine(next)
    return row && GData.aaa.sShopDataPool.getLine(row.shop_id)
  }

  /** The ordinary items of the next pack, and (below) its special item: a servitor, a pet or a look. */
  get newGiftItemData() {
    return this.newGiftShopData?.goods.filter(isCounted) ?? []
  }
  get newGiftSpecialGift() {
    const item = this.newGiftShopData?.goods.find(item => !isCounted(item))
    return item && GData.myBagInfoPool.getItemStaticInfo(item)
  }

  // --- opening by itself

  /**
   * Whether to open the offer after the login: the player was away for long, or returns on a new day. Returns true at
   * most once per login.
   */
  isShowNewGift(): boolean {
    if (this.isHome) return false
    this.isHome = true
    const { lastLogoutTime } = GData.myUserInfoPool
    const now = GServer.systemTime
    const isNewDay = String(TimeTool.getDateArray(now)) !== String(TimeTool.getDateArray(lastLogoutTime))
    return !!this.newGiftShopData && (isNewDay || now - lastLogoutTime > longAway)
  }

  /** After a defeat by a boss, opens the offer once if the player hasn't bought any pack yet. */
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
