/*
 * Describes, for each type of icon, when it shows, what its red dot counts and which panel lies
 * behind it. The column reads the red-dot keys, while the list of open icons and the entry on a
 * tap work from the conditions and the panel. The conditions are functions, so they read the
 * player's pools at the time of the question and not when this table is built. An icon can
 * therefore be visible and still refuse entry, or lose its panel between drawing and tap.
 */
import type { NoticeId } from '#gen/names'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import type { PanelName } from '../../core/GView'
import { FunctionUnLockType as Gate, notices, settlement } from '../../tables'
import { RedPoint } from '../RedPoint'
import { ActivityType } from './ActivityType'

/** The panel behind an icon, and the conditions for showing it. */
interface Activity {
  /**
   * FACEBOOK has none and is listed before anything has been unlocked.
   */
  gate?: Gate
  /**
   * The column registers a handler for each entry that has one; icons without it stay without a
   * dot.
   */
  redPoint?: RedPoint
  /** Whether there is something to show. The default is always. */
  isOpen?(): boolean
  /** A row of `Notice` to show instead of the panel. */
  refusal?(): NoticeId | undefined
  module: string
  /** Undefined if the event has closed while its icon was still visible. */
  panel: PanelName | (() => PanelName | undefined)
}

/**
 * Returns a function, so the gate is looked up anew at each question. Calling getFunctionUnlock
 * directly in the table would fix the answer at load time.
 */
const isUnlocked = (gate: Gate) => () => GData.myUserInfoPool.getFunctionUnlock(gate)

/** The notice that refuses the entry while an event's ranks are settled. */
export function settling(deadline: number) {
  const left = GServer.getCountDown(deadline)
  // Both bounds are exclusive: with exactly settlement.begins or settlement.ends left, the entry
  // is allowed. Undefined means that there is no refusal.
  return left > settlement.ends && left < settlement.begins ? notices.eventSettles : undefined
}

export const activities: { [type: number]: Activity } = {
  [ActivityType.NEWGIFT]: {
    gate: Gate.ACT_NEWPLAYER,
    // The icon depends on the shop data being there, not on what it contains.
    isOpen: () => !!GData.myNewGiftDataPool.newGiftShopData,
    module: 'ActivityDaily',
    panel: 'ActNewGiftPanel',
  },
  [ActivityType.SEVENLOGIN]: {
    gate: Gate.ACT_SEVEN,
    redPoint: RedPoint.MODULE_NEWACT,
    isOpen: () => !!GData.myActivityDataPool.getActChekIn,
    module: 'ActivityXFHD',
    panel: 'ActivityXFHDPanel',
  },
  [ActivityType.FUND]: {
    gate: Gate.ACT_DAILY_GIFT,
    redPoint: RedPoint.MODULE_ACTGIFT,
    module: 'ActivityDaily',
    panel: 'ActGiftListPanel',
  },
  [ActivityType.LIMIT]: {
    gate: Gate.ACT_LIMIT_GIFT,
    // An expired gift counts until it is taken out of the list; the column's countdown sees to
    // that.
    isOpen: () => GData.myLimitGiftDataPool.curLimitGifts.length > 0,
    // Asks the same question as isOpen, but at the tap: the last gift may have ended since the
    // icon was drawn, and the player then gets a notice instead of an empty window.
    refusal: () => (GData.myLimitGiftDataPool.curLimitGifts.length ? undefined : notices.noLimitedGifts),
    module: 'ActivityDaily',
    panel: 'ActLimitPanel',
  },
  [ActivityType.SECT]: {
    gate: Gate.ACT_SECT,
    redPoint: RedPoint.MODULE_ACTSECT,
    // The reverse of the other conditions: the icon shows until a sect is chosen, and also while
    // isChosen is undefined.
    isOpen: () => !GData.mySectDataPool.isChosen,
    module: 'ActivityDaily',
    panel: 'ActSectPanel',
  },
  [ActivityType.SHIMO_ACT]: {
    gate: Gate.ACT_SHIMO,
    redPoint: RedPoint.MODULE_ACTSHIMO,
    isOpen: () => GData.myActShimoDataPool.isOpen,
    // isOpen knows nothing of the settlement, so the icon stays in the column during it and only
    // the entry is refused. FAIRY_ACT and DIG work the same way.
    refusal: () => settling(GData.myActShimoDataPool.deadline),
    module: 'ActShimo',
    panel: 'ActShimoMainPanel',
  },
  [ActivityType.FAIRY_ACT]: {
    gate: Gate.ACT_FAIRY,
    redPoint: RedPoint.MODULE_ACTFAIRY,
    isOpen: () => GData.myFairyActDataPool.isOpen,
    refusal: () => settling(GData.myFairyActDataPool.deadline),
    module: 'FairyAct',
    panel: 'FairyActPanel',
  },
  [ActivityType.CICLE]: {
    gate: Gate.ACT_CIRCLE,
    redPoint: RedPoint.MODULE_ACTCIRCLE,
    isOpen: () => GData.myActivityCircleDataPool.isOpen,
    module: 'ActivityCircle',
    panel: 'ActCirclePanel',
  },
  [ActivityType.KNIGHT]: {
    gate: Gate.KNIGHT_TITLE,
    redPoint: RedPoint.MODULE_ACTKNIGHT,
    module: 'ActKnight',
    panel: 'ActKnightPanel',
  },
  [ActivityType.DIG]: {
    gate: Gate.ACT_DIG,
    redPoint: RedPoint.MODULE_ACTDIG,
    isOpen: () => GData.myActDigDataPool.isOpen,
    refusal: () => settling(GData.myActDigDataPool.deadline),
    module: 'ActDig',
    panel: 'ActDigPanel',
  },
  [ActivityType.ACTPASS]: {
    gate: Gate.ActivityPass,
    redPoint: RedPoint.MODULE_ACTPASS_ENTRY,
    isOpen: () => GData.myActivityPassDataPool.isOpen,
    module: 'ActivityPass',
    panel: 'ActPassPanel',
  },
  [ActivityType.FACEBOOK]: { module: 'FaceBook', panel: 'FaceBookPanel' },
  [ActivityType.SHIMOGIFT]: {
    gate: Gate.SHIMOGIFT,
    isOpen: isUnlocked(Gate.SHIMOGIFT),
    module: 'MaoXian',
    panel: 'MaoXianShiMoRewardPanel',
  },
  [ActivityType.FUND_LIMIT]: {
    gate: Gate.ACT_FUND_LIMIT,
    redPoint: RedPoint.MODULE_ACTLIMITFUND,
    // Only -1 means closed. The result must not be tested for truth: -1 would pass as open, and 0
    // as closed.
    isOpen: () => GData.myLimitFundDataPool.isLimitFundOpen() !== -1,
    module: 'ActivityDaily',
    panel: 'ActLimitFundPanel',
  },
  [ActivityType.ZARNUZHILV]: {
    gate: Gate.ZRZL,
    redPoint: RedPoint.MODULE_ACTZRZL_ENTRY,
    isOpen: isUnlocked(Gate.ZRZL),
    module: 'ActZRZL',
    panel: 'ActZRZLPanel',
  },
  [ActivityType.ZARNUKEY]: {
    gate: Gate.ZRKEY,
    redPoint: RedPoint.MODULE_ACTZRKEY_ENTRY,
    isOpen: isUnlocked(Gate.ZRKEY),
    module: 'ActZRKey',
    // Two or more keys lead to the Up panel; one key or none leads to the plain one.
    panel: () => (GData.myActZRDataPool.zrKeyData.length > 1 ? 'ActZRKeyUpPanel' : 'ActZRKeyPanel'),
  },
  [ActivityType.MINISGIN]: {
    gate: Gate.MINISGIN,
    redPoint: RedPoint.MODULE_ACTMINI,
    isOpen: () => GData.myMiniSignDataPool.isActMiniOpen,
    module: 'ActivityPass',
    // Asked again at the tap, because the event may have closed since isOpen let the icon in;
    // undefined then says that there is no panel.
    panel: () => (GData.myMiniSignDataPool.isActMiniOpen ? 'ActMiniPanel' : undefined),
  },
  [ActivityType.FOREST_BOX]: {
    gate: Gate.FOREST_BOX,
    redPoint: RedPoint.MODULE_ACTFORESTBOX,
    module: 'ActForestBox',
    panel: 'ActForestBoxPanel',
  },
}
