/**
 * Panels that are still to be made: tables may lead to them already. Nobody has to touch this list, since a panel
 * that is there counts.
 */
export const panelsToCome = new Set(
  `
  ActAdGiftPanel ActCardPanel ActCirclePanel ActDailyPanel ActDigPanel ActDigRewardPanel ActDigTipsPanel
  ActForestBoxPanel ActForestBoxSelectPanel ActFundPanel ActGiftListPanel ActKnightPanel
  ActKnightTipsPanel ActKnightUpPanel ActLimitFundPanel ActLimitPanel ActMiniPanel ActNewGiftPanel
  ActPassPanel ActSectPanel ActShimoConfinPanel ActShimoFlushPanel ActShimoMainPanel ActShimoRewardPanel
  ActShimoSetPanel ActShimoTipsPanel ActZRKeyAttrPanel ActZRKeyPanel ActZRKeyUpPanel ActZRZLPanel
  ActivityXFHDPanel ChatMainPanel FYYWAttrPanel FYYWBoxPanel FYYWEnemyInfoPanel FYYWGuessPanel
  FYYWLevelRewardPanel FYYWMainPanel FYYWQuestionPanel FYYWRankPanel FYYWRewardPanel
  FYYWStoreDetailPanel FYYWStorePanel FYYWTargetRewardsPanel FYYWThunderPanel FYYWTraderPanel
  FairyActConfigPanel FairyActPanel FairyActRewardPanel FairyActTipsPanel JunTuanCreatePanel
  JunTuanInfoPanel JunTuanListPanel JunTuanMemberListPanel JunTuanNoticeChangePanel JunTuanPanel
  JunTuanReqPanel JunTuanYuanZhuPanel LingDiAdPanel LingDiCBDPanel LingDiGiftPanel LingDiGuaJiPanel
  LingDiGuaJiXuFeiPanel LingDiPanel LingDiQiangDuoPanel LingDiRecordPanel LingDiResFightPanel
  LingDiResGetPanel LingDiResReflashPanel LingDiWorkerPanel MoLongBuyNumPanel MoLongDefRecordPanel
  MoLongJuJiDetailPanel MoLongPanel MoLongRankPanel MoLongRewardPanel MoLongSkillPanel WujinBanTipsPanel
  WujinBootyPanel WujinBootyReplacePanel WujinBuyPanel WujinEndPanel WujinEnemyInfoPanel WujinMainPanel
  WujinPanel WujinPlayerInfoPanel WujinRankPanel WujinStorePanel WujinTrophyTipsPanel
`.split(/\s+/),
)
