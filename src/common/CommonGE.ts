import type { RespCoin, RespGmCmd, RespItemGain, RespUnlock } from '#gen/proto'

/** Events that belong to no feature. */
declare module '../core/GEvent' {
  interface Events {
    EVENT_GM_CMD: RespGmCmd
    /** Asks for a panel; the data is the key of an OpenPanel row. */
    EVENT_OPEN_PANEL: number
    EVENT_DAILY_RESET: undefined
    /** Counts of items have changed. */
    EVENT_ROLE_RES_UPDATE: RespCoin
    /** Counts have changed that the raw stones pay with. */
    EVENT_ROLE_RES_UPDATE_YUANSHI: RespCoin
    EVENT_COMMON_REWARD: RespItemGain
    EVENT_FUNCTION_OPEN: RespUnlock
    EVENT_SETTING_UPDATE: undefined
    /** A summoned piece is to be looked at; true where the player has not asked for it. */
    EVENT_GET_EQUIP: boolean | undefined
    EVENT_REFRESH_EQUIP: undefined
    EVENT_LOTTERY_EFFECT_END: undefined
    // The record of a fight has come; then the player has seen it.
    EVENT_MAOXIAN_FIGHT: undefined
    EVENT_MAOXIAN_FIGHT_RESULT: undefined
    EVENT_MAOXIAN_BOSSINFO: undefined
    EVENT_MAOXIAN_CHALLENGE: undefined
    EVENT_MAOXIAN_SHIMOREWARDBUY: undefined
    /** Carries the key of a NoticeLoop row and what fills its variables. */
    EVENT_SHOW_RACENOTIFY: { id: number; param: string[] }
    // Nothing raises these yet.
    EVENT_COMMON_REWARD_CLOSE: undefined
    EVENT_KEY_ENTER_DOWN: undefined
    EVENT_RECORD_OPT_UPDATE: undefined
    EVENT_ROLE_ATTR_UPDATE: undefined
    EVENT_ROLE_BATTLE_UPDATE: undefined
  }
}
