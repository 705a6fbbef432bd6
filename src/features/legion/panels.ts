/*
 * Gives access to the legion's panels and calls the binder when the module is first loaded; the
 * panel modules have been evaluated by then.
 */
import { JunTuanBinder } from '#gen/ui/JunTuanBinder'

export { JunTuanCreatePanel } from './JunTuanCreatePanel'
export { JunTuanInfoPanel } from './JunTuanInfoPanel'
export { JunTuanListPanel } from './JunTuanListPanel'
export { JunTuanMemberListPanel } from './JunTuanMemberListPanel'
export { JunTuanNoticeChangePanel } from './JunTuanNoticeChangePanel'
export { JunTuanPanel } from './JunTuanPanel'
export { JunTuanReqPanel } from './JunTuanReqPanel'
export { JunTuanYuanZhuPanel } from './JunTuanYuanZhuPanel'

JunTuanBinder.bindAll()
