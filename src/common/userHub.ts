/*
 * Passes server messages about the player to the data pools, then checks red points and dispatches
 * events where other code has to react. Storing comes first, so that listeners and checks find the
 * new state. Coin messages go on to `announceCounts`, which picks the events by the items
 * concerned.
 */
import type { RespCoin } from '#gen/proto'
import { GData } from '../core/GData'
import { GEvent } from '../core/GEvent'
import type { HubSlice } from '../net/DataCenter'
import { redPoints } from '../platform/redPoints'
import { FunctionUnLockType, ItemClazz } from '../tables'
import { awaitBoss, isDugOut } from './fights'

/** Handlers of messages about the player himself. */
export const userHub: HubSlice = {
  RespCoin(message) {
    GData.myUserInfoPool.onRespCoin(message)
    redPoints.check(
      'ROOT|VIP',
      'ROOT|MAINCITY|WINGPANEL',
      'ROOT|MOFANGZHEN|SHENGJIPANEL',
      'ROOT|STAGETASK',
      'ROOT|FUSHI',
    )
    announceCounts(message)
  },

  RespEquip(message) {
    // The pool's result is handed on as the event's data.
    const fresh = GData.myUserInfoPool.onRespEquip(message)
    GEvent.dispatch('EVENT_MAINHUD_EQUIP_UPDATE', fresh)
  },

  RespEquipSlotActive(message) {
    GData.myUserInfoPool.onRespEquipSlotActive(message)
  },

  RespRoleAttr(message) {
    GData.myUserInfoPool.onRespRoleAttr(message)
    redPoints.check('ROOT|FUSHI')
    GEvent.dispatch('EVENT_MAINHUD_ROLEATTR_UPDATE')
  },

  RespStage(message) {
    GData.myUserInfoPool.onRespStage(message)
    GEvent.dispatch('EVENT_MAINHUD_STAGE_UPDATE')
  },

  RespBattle(message) {
    const role = GData.myRoleDataPool
    // Without role data the message is dropped.
    if (!role) return
    role.onRespBattle(message)
    const { lastBattleEffe, curBattleEffe } = role
    // -1 stands for no earlier value, so the first value raises no event, and neither does an
    // unchanged one.
    if (lastBattleEffe !== -1 && lastBattleEffe !== curBattleEffe)
      GEvent.dispatch('EVENT_ROLE_BATTTLE_UPDATE')
  },

  RespVipData(message) {
    GData.myUserInfoPool.onRespVipData(message)
    redPoints.check('ROOT|VIP')
    GEvent.dispatch('EVENT_VIP_DETAIL_UPDATE')
  },

  RespFruit(message) {
    GData.myUserInfoPool.onRespFruit(message)
    GEvent.dispatch('EVENT_GUOSHI_UPDATE')
  },

  RespBossInfo(message) {
    GData.myUserInfoPool.onRespBossInfo(message)
    redPoints.check('ROOT|TIAOZHAN|YEWAISHOULING|BOSS')
    GEvent.dispatch('EVENT_MAOXIAN_BOSSINFO')
  },

  RespChallenge(message) {
    const user = GData.myUserInfoPool
    // Read before the pool is updated, as only the change from 0 to 1 announces the purchase.
    const before = user.isBuyShiMoRewards
    user.onRespChallenge(message)
    if (before === 0 && user.isBuyShiMoRewards === 1) GEvent.dispatch('EVENT_MAOXIAN_SHIMOREWARDBUY')
    redPoints.check('ROOT|MAOXIAN|MAOXIANTIAOZHAN|TIAOZHAN')
    GEvent.dispatch('EVENT_MAOXIAN_CHALLENGE')
  },

  RespFight(message) {
    // Another fight may be requested or on.
    if (isDugOut(message)) return awaitBoss(message)
    GData.myUserInfoPool.onRespFight(message)
    // A message with rounds is announced as a fight, one without rounds as a result only.
    GEvent.dispatch(message.rounds.length ? 'EVENT_MAOXIAN_FIGHT' : 'EVENT_MAOXIAN_FIGHT_RESULT')
  },
}

/**
 * Reports new counts to the functions in each item's `red_check`. The arena and the raw stones have events of their
 * own, all others share the general one.
 */
function announceCounts(message: RespCoin) {
  // A set, so that several coins with the same function cause one report.
  const concerned = new Set(
    message.coins.flatMap(({ id }) => {
      const item = GData.myBagInfoPool.getItemStaticInfo({ itemclazz: ItemClazz.PROB, itemid: id, count: 0 })
      // Items without functions to check, or without static info, add -1. It matches neither
      // special case and so leads to the general event.
      return item?.red_check.length ? item.red_check : [-1]
    }),
  )
  // `delete` returns whether the id was present and also takes it out of the remainder.
  if (concerned.delete(FunctionUnLockType.JJC)) redPoints.check('ROOT|TIAOZHAN|JJC')
  if (concerned.delete(FunctionUnLockType.YUANSHI)) {
    redPoints.check('ROOT|YEWAI|YUANSHI|CUT')
    GEvent.dispatch('EVENT_ROLE_RES_UPDATE_YUANSHI', message)
  }
  // With only `JJC` concerned the set is empty by now and the general event is skipped. With `JJC`
  // and -1 it is still sent.
  if (concerned.size) GEvent.dispatch('EVENT_ROLE_RES_UPDATE', message)
}
