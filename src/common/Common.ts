import type { RespLegionAssistCreate } from '#gen/proto'
import { CommonBinder } from '#gen/ui/CommonBinder'
import { GAnim } from '../core/GAnim'
import { GData } from '../core/GData'
import { type EventData, type EventName, GEvent } from '../core/GEvent'
import { GFun } from '../core/GFun'
import { GLog } from '../core/GLog'
import { GModule } from '../core/GModule'
import { GStage } from '../core/GStage'
import { GTime } from '../core/GTime'
import { GView, type OpenOptions, OpenPanelTweenType, type PanelName } from '../core/GView'
import { ModuleBase } from '../core/ModuleBase'
import type { UIEvent } from '../engine/ui'
import { GNet } from '../net/GNet'
import { GPlatform } from '../platform/GPlatform'
import { notices } from '../tables'
import { HornEffect } from './dialogs/HornEffect'
import { MessageEffect } from './dialogs/MessageEffect'
import { endFight, showFight, showFightResult } from './fights'
import { MyCommonInfoPool } from './MyCommonInfoPool'
import { showRole } from './queryRole'
import { celebrations } from './rewards/celebrations'
import { showReward } from './rewards/rewards'
import { ScrollNumberEffect } from './rewards/ScrollNumberEffect'
import { layerOfPanel, sharedPanels } from './sharedPanels'
import { TipsDesc } from './tips/TipsDesc'

/** Milliseconds for reading the new power. */
const powerMs = 1000

/** Things shown at any time: rewards, fights, announcements. */
const events: { [Name in EventName]?: (name: Name, data: EventData<Name>) => void } = {
  EVENT_OPEN_PANEL(_, id) {
    const row = GData.aaa.sOpenPanelDataPool.getLine(id)
    if (row) GModule.openPanel(row.module_name, row.panel_name as PanelName, { page: row.page })
  },
  EVENT_COMMON_REWARD: (_, message) => showReward(message),
  EVENT_MAOXIAN_FIGHT: showFight,
  EVENT_MAOXIAN_FIGHT_RESULT: showFightResult,
  /** If the fight can't be shown, show its result. */
  MODULE_LOAD_FAILED: (_, name) => name === 'PvpFight' && showFightResult(),
  /** Wait a tick: the scene closes all panels when it is ready. */
  SCENE_READY: () => GTime.nextFrame(null, celebrations.release, [Common]),
  EVENT_LOGIN_OUT: endFight,
  EVENT_GET_EQUIP: (_, isUnasked) => GModule.openPanel('MoFaZhen', 'MoFaZhenEquipGetPanel', { isUnasked }),
  EVENT_QUERY_ROLE: (_, role) => showRole(role),
  EVENT_SHIMO_RANK_UP: (_, before) => GModule.openPanel('ShiMo', 'ShiMoRankSuccessPanel', { param: before }),
  EVENT_WING_RANKUP: () => GModule.openPanel('Wing', 'WingRankSuccessPanel'),
  EVENT_ACTKNIGHT_UP_SUCCESS: (_, change) =>
    GModule.openPanel('ActKnight', 'ActKnightUpPanel', { param: change }),
  EVENT_JUNTUAN_ASSIST_RESULT: (_, { result }: RespLegionAssistCreate) =>
    GFun.showMessageNotice(result ? notices.helpRefused : notices.helpAsked),
  EVENT_SHOW_RACENOTIFY: (_, { id, param }: { id: number; param: string[] }) => announce(id, param),
  EVENT_CONNECT_DISSCONNECT() {
    if (GNet.needReconnecting() && GData.myUserInfoPool.isLogin) GNet.startReconnect()
  },
  async EVENT_GEM_INFO(_, { gems }) {
    if (GView.isShowUI('GemHeChengPanel')) return
    // Other celebrations wait for this window, also while its module loads.
    celebrations.hold(gems)
    GModule.openPanel('Gem', 'GemRewardPanel', { param: gems })
    await GModule.whenLoaded('Gem')
    celebrations.release(gems)
  },
  EVENT_ROLE_BATTTLE_UPDATE: celebratePower,
}

/** Shows the change since the power that the player saw last, when its turn comes. */
function celebratePower() {
  const role = GData.myRoleDataPool!
  const before = role.lastBattleEffe
  celebrations.add(onEnd => {
    if (before !== role.curBattleEffe) GFun.showScrollNumberMessage(before, role.curBattleEffe)
    GTime.once(powerMs, null, onEnd)
  }, 'power')
}

const listeners = Object.entries(events) as [EventName, () => void][]

/** The row of `NoticeLoop` that announces a new rank, whose parameter is a row key. */
const rankNotice = 5

function announce(id: number, [...values]: string[]) {
  if (id === rankNotice) values[1] = GData.aaa.sRoleRankDataPool.getLine(values[1]!)?.name ?? ''
  GFun.showAllRaceMessage(id, values)
}

/** Dialogs, toasts, tips and rewards for all features. Never disposed. */
export class Common extends ModuleBase {
  override init() {
    CommonBinder.bindAll()
    for (const [name, panel] of Object.entries(sharedPanels)) this.regUI(name, panel)
    GData.addPools({ myCommonInfoPool: new MyCommonInfoPool() })
    Object.assign(GFun.effects, MessageEffect, ScrollNumberEffect, { showHorn: HornEffect.showHorn })
    for (const [event, show] of listeners) GEvent.on(event, this, show)
    GStage.stage.on('tap', this.onStageClick, this).on('key', this.onKeyBoardDown, this)
    super.init()
  }

  /** The first run completes a start-up step. */
  override start() {
    GEvent.dispatch('CORE_INIT_STEP_COMPLETE')
  }

  override dispose() {
    // Celebrations wait until the home screen is back in the new language.
    celebrations.hold(Common)
    for (const [event, show] of listeners) GEvent.off(event, this, show)
    GStage.stage.off('tap', this.onStageClick, this).off('key', this.onKeyBoardDown, this)
    super.dispose()
  }

  override openPanel(name: PanelName, options: OpenOptions = {}) {
    const layer = layerOfPanel[name]
    const con = layer ? GStage.getLayer(layer) : options.con
    const tweenType = name === 'CommonTip' ? OpenPanelTweenType.BOTTLE : options.tweenType
    GView.showUI(name, { ...options, con, tweenType })
  }

  /** Opens tips even if the tutorial forbids panels. */
  openTips(name: PanelName | 'TipsDesc', options: OpenOptions = {}) {
    if (name === 'TipsDesc') TipsDesc.show(options.param as string)
    else this.openPanel(name, options)
  }

  private onStageClick({ x, y }: UIEvent) {
    GAnim.playSpineAnimOnce('dianjifankui_2', GStage.getLayer('topmax'), x, y, undefined, 2).touchable = false
  }

  private onKeyBoardDown({ data: key }: UIEvent) {
    if (!GPlatform.isdebuguser) return
    GLog.logD(`按下了${key}`)
    if (key === '`') this.openPanel('DebugPanel')
  }
}
