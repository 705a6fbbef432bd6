/*
 * Receives the server's legion messages and spreads their effects. Where a message changes stored
 * data, the pool is updated first, then any red dots concerned are checked, and the event is
 * dispatched after that, because the listeners and the red dots read the pool. Other handlers just
 * pass the message on as an event.
 */
import { ChatChannel, MessageType, sendChatMsg } from '../../common/chat'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GFun } from '../../core/GFun'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import type { HubSlice } from '../../net/DataCenter'
import { notices } from '../../tables'

export const legionHub: HubSlice = {
  RespMyLegion(message) {
    const pool = GData.myJunTuanDataPool
    // Has to be read before the pool takes the message, which overwrites the old membership. The
    // notice below needs both states to recognize a loss of the legion.
    const wasMember = pool.isJoinJunTuan
    pool.onRespMyLegion(message)
    // A player who leaves by himself knows it, and has to wait before he can join another legion.
    if (wasMember && !pool.isJoinJunTuan && !message.quit_cooldown_time)
      GFun.showMessageNotice(notices.legionLeft)
    GRedPoint.check(RedPoint.MODULE_BANGPAI)
    GEvent.dispatch('EVENT_JUNTUAN_MYINFO', message)
  },
  RespLegionReward(message) {
    GData.myJunTuanDataPool.onRespLegionReward(message)
    GEvent.dispatch('EVENT_JUNTUAN_REWARD', message)
  },
  RespLegionCreate: message => GEvent.dispatch('EVENT_JUNTUAN_CREATE', message),
  RespLegionRename: message => GEvent.dispatch('EVENT_JUNTUAN_RENAME', message),

  RespLegionList(message) {
    GData.myJunTuanDataPool.onRespLegionList(message)
    GEvent.dispatch('EVENT_JUNTUAN_LIST', message)
  },
  // Nothing is stored, so a listener has to take the result from the event's message.
  RespLegionSearch: message => GEvent.dispatch('EVENT_JUNTUAN_SEARCH', message),
  RespLegionInfo(message) {
    GData.myJunTuanDataPool.onRespLegionInfo(message)
    GEvent.dispatch('EVENT_JUNTUAN_INFO', message)
  },
  // The pool marks the legion as requested in its stored list before the event, so a listener that
  // redraws from that list sees the mark.
  RespLegionJoin(message) {
    GData.myJunTuanDataPool.onRespLegionJoin(message)
    GEvent.dispatch('EVENT_JUNTUAN_JOIN', message)
  },
  /** Nothing to do: the caller awaits the answer. */
  RespLegionMerge() {},

  RespLegionMembers(message) {
    GData.myJunTuanDataPool.onRespLegionMembers(message)
    GEvent.dispatch('EVENT_JUNTUAN_MEMBERS', message)
  },
  // The pool counts an empty list as nothing left to decide, so the check that follows can clear
  // the red dot.
  RespLegionJoinList(message) {
    GData.myJunTuanDataPool.onRespLegionJoinList(message)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_REQ)
    GEvent.dispatch('EVENT_JUNTUAN_JOINLIST', message)
  },
  RespLegionMergeList(message) {
    GData.myJunTuanDataPool.onRespLegionMergeList(message)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_REQ)
    GEvent.dispatch('EVENT_JUNTUAN_MERGELIST', message)
  },
  // Brings no list, just the kind of request that is new. An open requests window reacts to the
  // event by asking for the list it shows.
  RespLegionJoinOrMergeChanged(message) {
    GData.myJunTuanDataPool.onRespLegionJoinOrMergeChanged(message)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_REQ)
    GEvent.dispatch('EVENT_JUNTUAN_JOIN_OR_MERGE_CHANGED', message)
  },

  RespLegionAssist(message) {
    GData.myJunTuanDataPool.onRespLegionAssist(message)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_HELP)
    GEvent.dispatch('EVENT_JUNTUAN_ASSIST_INFO', message)
  },
  // Dispatches no event: the counts are there for whoever next calls `getAssistInfoByType`.
  RespLegionAssistInfo: message => GData.myJunTuanDataPool.onRespLegionAssistInfo(message),
  RespLegionAssistUpdate(message) {
    const pool = GData.myJunTuanDataPool
    pool.onRespLegionAssistUpdate(message)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_HELP)
    GEvent.dispatch('EVENT_JUNTUAN_ASSIST_UPDATE', message)
    const { assist_id } = message.assists!
    // `takeNewRequest` also records the id, so it must be called once per message. A later update
    // of the same request, for example with its first helper, returns false and isn't posted
    // again.
    if (pool.takeNewRequest(message.assists!))
      sendChatMsg({ typ: MessageType.help, pS: String(assist_id), pN: 0 }, ChatChannel.legion)
  },
  // Shares its event with the updates, but its message carries a list of ids instead of a request.
  // Listeners should therefore read the pool and not rely on the message's shape.
  RespLegionAssistRemoved(message) {
    GData.myJunTuanDataPool.onRespLegionAssistRemoved(message)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_HELP)
    GEvent.dispatch('EVENT_JUNTUAN_ASSIST_UPDATE', message)
  },
  // Leaves the pool as it is; the changed list of helpers comes in through
  // `RespLegionAssistUpdate`.
  RespLegionAssistAssist: message => GEvent.dispatch('EVENT_JUNTUAN_ASSIST_UPDATE', message),
  RespLegionAssistCreate: message => GEvent.dispatch('EVENT_JUNTUAN_ASSIST_RESULT', message),
}

// The daily reset has just emptied the list of requests for help.
GEvent.on('EVENT_DAILY_RESET', legionHub, () => GRedPoint.check(RedPoint.MODULE_BANGPAI_HELP))
