import type { RespStore, RespStoreBuy, RespStoreDouble, StoreReload } from '#gen/proto'
import { GData, type PlayerPool } from '../../core/GData'
import { ComfirmType, GFun } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { GLog } from '../../core/GLog'
import { GModule } from '../../core/GModule'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'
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

/** Goods with a discount or a double amount on the first purchase. */
const firstTimeGoods = [discountedGoods, 108, 109]
const adTimer = 'ShowAdCoolDownTimer'

/** The goods of all shops, how often the player has bought them, and the function that buys them. */
export class MyStoreDataPool implements PlayerPool {
  /** Seconds between two ads. */
  readonly COOLDOWNTIME = 5
  cooldownTimer = 0
  lastStoreInfo?: StoreReload
  lastStoreID = 0
  /** The goods that the player last tried to buy. */
  curShopData?: Goods
  adId = 0
  /** The player's answer after he has switched off the question about vouchers: true means that he pays with money. */
  keepsVouchers = false
  private bought = new Map<number, number>()

  init() {
    this.bought.clear()
    this.cooldownTimer = 0
    GTime.removeTimerEvent(adTimer)
  }

  // --- catalogue. All lists are sorted by id.

  getShopMap(): ReadonlyMap<number, Goods> {
    return new Map(this.goods.map(row => [row.id, row]))
  }

  getShopMapByShopType(type: number): Goods[] {
    return this.goods.filter(({ shop_type }) => shop_type === type)
  }

  /** The goods of a shop by `item_type`. */
  getItemShopMap(type: number): ReadonlyMap<number, Goods[]> {
    const kinds = new Set(this.getShopMapByShopType(type).map(({ item_type }) => item_type))
    return new Map([...kinds].map(kind => [kind, this.getShopMapByItemType(type, kind)]))
  }

  /** The goods of a group. `itemType` 0 means no group, and returns an empty list. */
  getShopMapByItemType(type: number, itemType: number): Goods[] {
    return this.getShopMapByShopType(type).filter(({ item_type }) => item_type && item_type === itemType)
  }

  /** The heading of a group. Groups count from 1. */
  getItemTypeByItemType(itemType: number): string {
    return configTexts('storeGroups')[itemType - 1] ?? ''
  }

  private get goods() {
    return GData.aaa.sShopDataPool.getLines()
  }

  // --- server messages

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

  /** How often the player has bought these goods. */
  getShopItemNum(id: number): number {
    return this.bought.get(id) ?? 0
  }

  /** How often the player can still buy the goods, or -1 if there is no limit. */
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

  /** The current price in the currency of the platform. It includes the discount on a first purchase. */
  getPriceByShopCfg(goods: Goods): number {
    const platform = GData.aaa.sPlatformDataPool.getLine(GLanguage.platform.operation_plat)
    return moneyPrice(goods, this.getShopItemNum(goods.id), takesDollars(platform))
  }

  checkFirstPurchase(id: number): boolean {
    return firstTimeGoods.includes(id) && !this.getShopItemNum(id)
  }

  // --- buying

  /**
   * Buys goods, whether they cost items, money, an ad or nothing. `reqStoreBuy(0, 1, ad)` claims the reward of an ad.
   * With `paysInstead`, the player pays the price of the ad instead of watching it; the caller has checked that he can.
   * Returns undefined if nothing was requested, for example if the player is asked about vouchers first.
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

  /**
   * Pays for goods that cost money, with vouchers if the player agrees. Refuses if a payment for the same goods is
   * pending.
   */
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

  /**
   * Number of vouchers to spend on the goods, at most those that the player has. Vouchers can't be split: a price of
   * 18.99 takes 19.
   */
  vouchersFor(id: number): number {
    return Math.min(Math.ceil(this.getPriceByShopID(id)), this.vouchers)
  }

  /** If the player doesn't have that many vouchers any more, the server refuses, so he never pays more money. */
  payWithVouchers(id: number, count = this.vouchersFor(id)) {
    return this.pay(id, count)
  }

  payWithMoney(id: number) {
    return this.pay(id)
  }

  /** Every payment in money passes here. Vouchers count as money, since they replace it. */
  private pay(id: number, vouchers = 0) {
    GView.ignoreHastyTap()
    return StoreProxy.reqStorePay(id, 0, 0, vouchers)
  }

  // --- ads. No video is played, but there is a cooldown between two ads.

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
