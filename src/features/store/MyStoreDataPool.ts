import type { RespStore, RespStoreBuy, RespStoreDouble, StoreReload } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { GLog } from '../../core/GLog'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import {
  configItem,
  configTexts,
  discountedGoods,
  moneyPrice,
  notices,
  type Row,
  takesDollars,
} from '../../tables'
import { StoreProxy } from './StoreProxy'

export type Goods = Row<'Shop'>

/** Goods that are better the first time. */
const firstTimeGoods = [discountedGoods, 108, 109]
const adTimer = 'ShowAdCoolDownTimer'

/** What the shops sell, how often the player has bought it, and the one way to buy. */
export class MyStoreDataPool implements PlayerPool {
  /** Seconds between two ads. */
  readonly COOLDOWNTIME = 5
  cooldownTimer = 0
  lastStoreInfo?: StoreReload
  lastStoreID = 0
  /** Of the last purchase. */
  curShopData?: Goods
  adId = 0
  /** What the player has said who is not asked about his vouchers again. */
  keepsVouchers = false
  private bought = new Map<number, number>()

  init() {
    this.bought.clear()
    this.cooldownTimer = 0
    GTime.removeTimerEvent(adTimer)
  }

  // --- the catalogue, each list by ascending ids

  getShopMap(): ReadonlyMap<number, Goods> {
    return new Map(this.goods.map(row => [row.id, row]))
  }

  getShopMapByShopType(type: number): Goods[] {
    return this.goods.filter(({ shop_type }) => shop_type === type)
  }

  /** By `item_type`. */
  getItemShopMap(type: number): ReadonlyMap<number, Goods[]> {
    const kinds = new Set(this.getShopMapByShopType(type).map(({ item_type }) => item_type))
    return new Map([...kinds].map(kind => [kind, this.getShopMapByItemType(type, kind)]))
  }

  /** Goods without a group are in none. */
  getShopMapByItemType(type: number, itemType: number): Goods[] {
    return this.getShopMapByShopType(type).filter(({ item_type }) => item_type && item_type === itemType)
  }

  /** The heading of a group, from 1. */
  getItemTypeByItemType(itemType: number): string {
    return configTexts('storeGroups')[itemType - 1] ?? ''
  }

  private get goods() {
    return GData.aaa.sShopDataPool.getLines()
  }

  // --- what the server says

  onRespStore({ reload }: RespStore) {
    for (const entry of reload) {
      this.bought.set(entry.id, entry.num)
      this.lastStoreInfo = entry
    }
  }

  onRespStoreDouble({ first_double }: RespStoreDouble) {
    for (const id of first_double) this.bought.set(id, 1)
  }

  onRespStoreBuy({ id }: RespStoreBuy) {
    this.lastStoreID = id
  }

  /** How often the player has bought goods. */
  getShopItemNum(id: number): number {
    return this.bought.get(id) ?? 0
  }

  /** How often goods can still be bought, -1 when there is no limit. */
  getLeft({ id, limit }: Goods): number {
    return limit ? Math.max(0, limit - this.getShopItemNum(id)) : -1
  }

  isSoldOut(goods: Goods): boolean {
    return this.getLeft(goods) === 0
  }

  // --- prices in money

  getPriceByShopID(id: number): number {
    const goods = GData.aaa.sShopDataPool.getLine(id)
    return goods ? this.getPriceByShopCfg(goods) : 0
  }

  /** In the currency of the platform, as it is charged now. */
  getPriceByShopCfg(goods: Goods): number {
    const platform = GData.aaa.sPlatformDataPool.getLine(GLanguage.platform.operation_plat)
    return moneyPrice(goods, this.getShopItemNum(goods.id), takesDollars(platform))
  }

  checkFirstPurchase(id: number): boolean {
    return firstTimeGoods.includes(id) && !this.getShopItemNum(id)
  }

  // --- buying

  /**
   * Goods for whatever they cost, or what an ad brings: `reqStoreBuy(0, 1, ad)`. With `paysInstead` the player
   * pays the ad's price in place of watching; the caller has made sure that he can. Gives nothing where no purchase
   * was asked for, as when vouchers come into question.
   */
  reqStoreBuy(id: number, num = 1, ad = 0, paysInstead = false) {
    this.adId = ad
    if (!id) return paysInstead ? StoreProxy.reqStorePay(0, ad, 1) : this.showAd()
    const goods = GData.aaa.sShopDataPool.getLine(id)
    if (!goods) {
      GLog.logE(`没有商品${id}`)
      return
    }
    this.curShopData = goods
    if (goods.ad_id)
      return this.hasFreeAd(goods.ad_id) ? StoreProxy.reqStorePay(id, goods.ad_id) : this.showAd()
    if (!goods.price.length && this.getPriceByShopCfg(goods)) return this.checkDJJ(id)
    return StoreProxy.reqStoreBuy(id, num)
  }

  private hasFreeAd(ad: number) {
    const used = GData.myAdsDataPool.curAdData.find(({ id }) => id === ad)?.free_num ?? 0
    return used < GData.aaa.sADDataPool.getLine(ad)!.daily_free
  }

  /** Vouchers pay for money goods if the player wants it. Nobody pays again while the goods are being paid. */
  checkDJJ(id: number) {
    if (StoreProxy.isPaying(id)) return void GFun.tellOnItsWay()
    const goods = GData.aaa.sShopDataPool.getLine(id)
    if (!goods?.voucher || !this.vouchers) return this.payWithMoney(id)
    if (GData.mySettingInfoPool.confirmList[ComfirmType.DJJ])
      return this.keepsVouchers ? this.payWithMoney(id) : this.payWithVouchers(id)
    GModule.openPanel('Common', 'DJJCostPanel', { param: id })
  }

  /** Vouchers that the player has. */
  get vouchers(): number {
    return GData.myUserInfoPool.getRes(configItem('voucher').itemid).count
  }

  /** As many of them as the price takes. They are whole: a price of 18.99 takes 19. */
  vouchersFor(id: number): number {
    return Math.min(Math.ceil(this.getPriceByShopID(id)), this.vouchers)
  }

  payWithVouchers(id: number) {
    return StoreProxy.reqStorePay(id, 0, 0, this.vouchersFor(id))
  }

  payWithMoney(id: number) {
    return StoreProxy.reqStorePay(id)
  }

  // --- ads: no video plays here, but there is a pause between two

  private showAd() {
    if (GData.myAdsDataPool.isCardSkipAd()) return this.onAdPlayComplete()
    if (this.cooldownTimer > 0) return void GFun.showMessageNotice(notices.adPauses)
    const wish = this.onAdPlayComplete()
    if (wish?.isTaken) {
      this.cooldownTimer = this.COOLDOWNTIME
      GTime.addTimerEvent(adTimer, 1000, this, this.updateAdTimer)
    }
    return wish
  }

  updateAdTimer() {
    if (--this.cooldownTimer <= 0) GTime.removeTimerEvent(adTimer)
  }

  onAdPlayComplete() {
    if (this.adId) return StoreProxy.reqStorePay(0, this.adId)
    if (this.curShopData) return StoreProxy.reqStorePay(this.curShopData.id, this.curShopData.ad_id)
  }
}
