import type { RespCoin, RespGmCmd, RespItemGain, RespUnlock } from '#gen/proto'

/** Events that belong to no feature. */
declare module '../core/GEvent' {
  interface Events {
    EVENT_GM_CMD: RespGmCmd
    /** Requests a panel: the key of an `OpenPanel` row. */
    EVENT_OPEN_PANEL: number
    EVENT_DAILY_RESET: undefined
    /** Item counts have changed. */
    EVENT_ROLE_RES_UPDATE: RespCoin
    /** Item counts that raw stones cost have changed. */
    EVENT_ROLE_RES_UPDATE_YUANSHI: RespCoin
    EVENT_COMMON_REWARD: RespItemGain
    EVENT_FUNCTION_OPEN: RespUnlock
    EVENT_SETTING_UPDATE: undefined
    /** A summoned piece needs a decision. True if it came without a tap. */
    EVENT_GET_EQUIP: boolean | undefined
    EVENT_REFRESH_EQUIP: undefined
    EVENT_LOTTERY_EFFECT_END: undefined
    // The record of a fight has arrived, and later: the player has watched it.
    EVENT_MAOXIAN_FIGHT: undefined
    EVENT_MAOXIAN_FIGHT_RESULT: undefined
    EVENT_MAOXIAN_BOSSINFO: undefined
    EVENT_MAOXIAN_CHALLENGE: undefined
    EVENT_MAOXIAN_SHIMOREWARDBUY: undefined
    /** The key of a `NoticeLoop` row, and the values of its variables. */
    EVENT_SHOW_RACENOTIFY: { id: number; param: string[] }
    // Not raised yet.
    EVENT_COMMON_REWARD_CLOSE: undefined
    EVENT_KEY_ENTER_DOWN: undefined
    EVENT_RECORD_OPT_UPDATE: undefined
    EVENT_ROLE_ATTR_UPDATE: undefined
    EVENT_ROLE_BATTLE_UPDATE: undefined
  }
}
