/*
 * Draws the dragon, the top ranks and the news from the shared pool, and asks the server for ranks
 * when it opens. Answers arrive as events: ranks are redrawn at once, whereas news only sets a
 * flag and shortens a countdown. A tick each second then draws the news, runs the countdowns and
 * requests the ranks when due. Challenges and purchases are checked against the pool before a
 * request is sent or a window is opened.
 */
import type { LegionBossTrends } from '#gen/proto'
import { MoLongPanelUI } from '#gen/ui/MoLong'
import { IconSize } from '../../common/icons/IconItem'
import { FigurePreview } from '../../common/looks/FigurePreview'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GModule } from '../../core/GModule'
import { GServer } from '../../core/GServer'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TimeTool } from '../../core/TimeTool'
import { GRedPoint } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { notices } from '../../tables'
import { MoLongProxy } from './MoLongProxy'
import { challengeOffer } from './offers'

/** Key of a `Description` row. */
const rules = 10005

const topRows = 10
const figureHeight = 310
/** Seconds from a line of news to the request for the changed ranks. */
const followTime = 5
/** Seconds before the end from which a countdown is shown. */
const lastHours = 3 * 3600
/** Pages of `c4`. */
const Hours = { closed: 0, open: 1, ending: 2 } as const

/** The dragon with its skills, the ranking and the news, and the button that challenges it. */
export class MoLongPanel extends PanelBase<MoLongPanelUI> {
  static view = MoLongPanelUI
  /**
   * Created in `initView`, which has to run before `showFigure`.
   */
  private figure!: FigurePreview
  private hasNews = false
  /** Seconds until the ranks are requested. */
  private ranksIn = Number.POSITIVE_INFINITY
  /**
   * The list drawn last, kept to find out how many of its first lines have since dropped out.
   */
  private deeds: readonly LegionBossTrends[] = []

  private get pool() {
    return GData.myMoLongDataPool
  }

  override initView() {
    this.figure = new FigurePreview(this.baseui.nd_boss)
    GRedPoint.show(RedPoint.MODULE_BANGPAI_XIELONGFIGHT_FIGHT, this.baseui.img_red)
  }

  override addListeners() {
    const { btn_close, btn_info, btn_add, btn_tiaozhan, btn_juji, btn_record, btn_phxq, btn_phjl } =
      this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_info, () => GModule.openPanel('Common', 'DescriptionPanel', { param: rules }))
    this.onTap(btn_tiaozhan, this.challenge)
    this.onTap(btn_add, this.buyChallenge)
    this.onTap(btn_juji, () => GView.showUI('MoLongJuJiDetailPanel'))
    this.onTap(btn_record, () => GModule.openPanel('MoLong', 'MoLongDefRecordPanel', { param: 0 }))
    this.onTap(btn_phxq, () => GView.showUI('MoLongRankPanel'))
    this.onTap(btn_phjl, () => GView.showUI('MoLongRewardPanel'))
    this.onTap(this.baseui.ls_buff, () => GView.showUI('MoLongSkillPanel'))
    this.onChange(this.baseui.c1, this.showRanks)
    this.onChange(this.baseui.c2, this.showLastDeeds)
    this.onEvent('EVENT_MOLONG_INFO', this.onInfo)
    this.onEvent('EVENT_MOLONG_PERSONAL_RANK', this.showRanks)
    this.onEvent('EVENT_MOLONG_LEGION_RANK', this.showRanks)
    this.onEvent('EVENT_MOLONG_TRENDS', this.noteNews)
    this.onEvent('EVENT_MOLONG_TRENDS_NEW', this.noteNews)
  }

  override beforeAdd() {
    this.askRanks()
    this.showDragon()
    this.showRanks()
    this.showLastDeeds()
    this.everySecond(this.onSecond)
    GRedPoint.check(RedPoint.MODULE_BANGPAI_XIELONGFIGHT)
  }

  /**
   * New dragon data can change the tries, the times and the ranking, so all three are brought up
   * to date.
   */
  private onInfo() {
    this.showDragon()
    this.showTimes()
    this.askRanks()
  }

  /** The window with the ranks lists all of them, this panel only the top ones. */
  private askRanks() {
    // Cancels a pending countdown, as the requests below already do its work. They are repeated
    // only after further news or dragon data.
    this.ranksIn = Number.POSITIVE_INFINITY
    const rows = GView.isShowUI('MoLongRankPanel') ? 0 : topRows
    MoLongProxy.reqLegionBossRank(rows)
    MoLongProxy.reqLegionBossLegionRank(rows)
  }

  private showDragon() {
    const { lbl_bossname, lbl_count, img_bg, ls_reward, ls_buff } = this.baseui
    const row = this.pool.getMoLongCfg()
    lbl_bossname.text = row.name
    lbl_count.setVar('value', this.pool.triesOf('fight')).setVar('max', row.battle_count).flushVars()
    img_bg.url = `ui://MaoXianPic/${this.pool.getMoLongBattleCfg().bg}`
    this.showFigure(this.pool.getMoLongMonsterCfg().body)
    ls_reward.show(row.reward, (icon, item) => icon.setInfo(item, IconSize.SIZE80, false))
    // Before the dragon's data has arrived, the list of skills is empty.
    const skills = this.pool.molongBossInfo?.boss_info?.spells ?? []
    ls_buff.show(skills, (icon, skill) => icon.setInfo(skill))
  }

  /** Scales all dragons to the same height. */
  private showFigure(body: string) {
    const { blood_height } = GData.aaa.sBodyDataPool.getLine(body)!
    // A body with a `blood_height` of 155 gets the size 310 / 155 = 2, one of 620 gets 0.5. The
    // row must exist, and its height must not be 0.
    this.baseui.nd_boss.element.style.setProperty('--size', String(figureHeight / blood_height))
    this.figure.show(body)
  }

  // --- updates

  private onSecond() {
    this.showTimes()
    // Without news the list is left alone, which saves a redraw each second.
    if (this.hasNews) this.showDeeds()
    // Infinity minus one is still Infinity, so nothing is requested while no news is pending.
    // After news the value runs 4, 3, 2, 1, 0, and the fifth tick sends the request.
    if (--this.ranksIn <= 0) this.askRanks()
  }

  private showTimes() {
    const { c4, lbl_countdown, lbl_huntcountdown } = this.baseui
    const left = GServer.getCountDown(this.pool.molongBossInfo?.boss_info?.close_time ?? 0)
    // A closed dragon comes first, whatever time is left. With 10801 seconds left the page is
    // `open`, with exactly 10800 it is already `ending`.
    c4.page = !this.pool.isOpen ? Hours.closed : left > lastHours ? Hours.open : Hours.ending
    lbl_countdown.text = TimeTool.formatTime(left)
    const rest = this.pool.restOf('fight')
    // The label is hidden once the rest is over, so its 0 isn't seen.
    lbl_huntcountdown.visible = rest > 0
    lbl_huntcountdown.setVar('value', TimeTool.formatTime(rest)).flushVars()
  }

  /** News is drawn once a second, as many lines may arrive together. */
  private noteNews() {
    this.hasNews = true
    // The minimum keeps a countdown that is already running: at 2 it stays 2. Setting it to 5 each
    // time would let steady news put off the request for ever.
    this.ranksIn = Math.min(this.ranksIn, followTime)
  }

  /** Keeps the scroll position, as the player may be reading older lines. */
  private showDeeds() {
    this.hasNews = false
    const { molongLogLegion, molongLogServer } = this.pool
    const { ls_juntuanrecord, c2 } = this.baseui
    // Page 0 of `c2` shows the legion's news, the other page the server's.
    const deeds = c2.page ? molongLogServer : molongLogLegion
    // Looks for the first line of the new list in the old one, by object identity. If a, b, c has
    // become c, d, the index is 2 and two rows are removed from the top. For an empty list, or one
    // that shares no such line, the result is -1 and no row is removed.
    const gone = this.deeds.indexOf(deeds[0]!)
    if (gone > 0) ls_juntuanrecord.removeFirst(gone)
    // Has to follow the comparison above, which needs the previous list.
    this.deeds = deeds
    this.baseui.element.classList.toggle('quiet', !deeds.length)
    ls_juntuanrecord.show(deeds, (line, deed) => line.setInfo(deed))
  }

  private showLastDeeds() {
    // The rows must be drawn before scrolling, or the end would be that of the old list.
    this.showDeeds()
    this.baseui.ls_juntuanrecord.scrollToEnd()
  }

  private showRanks() {
    const { molongBossPersonalRank: players, molongBossLegionRank: legions } = this.pool
    const { c1, c3, ls_rank, lbl_myscore, lbl_myrank, lbl_juntuanrank } = this.baseui
    const names = GData.myCrossDataPool
    // Stays undefined until the answer for the chosen tab is there; players and legions are
    // brought to the same shape, so one row type can draw both.
    const rows = c1.page
      ? players?.rank_list.map(({ rank, player }) => ({ rank, name: names.getMergedPlayerName(player!) }))
      : legions?.rank_list.map(({ rank, legion }) => ({ rank, name: names.getMergedLegionName(legion!) }))
    // The pool may hold the full ranking, requested while the window with the ranks was open, so
    // the list is cut here as well.
    const top = (rows ?? []).slice(0, topRows)
    ls_rank.show(top, (line, row) => line.setInfo(row))
    // Before the first answer, nobody knows whether the ranking is empty.
    c3.page = rows && !top.length ? 0 : 1
    // Three cases: blank before the answer, the player's own score if he has an entry, otherwise
    // 0. A score of 0 is kept, since `??` replaces only null and undefined.
    lbl_myscore.text = players ? (players.my_rank?.score ?? '0') : ''
    lbl_myrank.text = players ? (players.my_rank?.rank ?? '99+') : ''
    // Here `||` also turns a rank of 0 into "99+".
    lbl_juntuanrank.text = legions ? legions.my_rank?.rank || '99+' : ''
  }

  // --- challenges

  private challenge() {
    // A general obstacle is named before the rest time, so the player reads the reason that
    // matters first.
    const { obstacle } = this.pool
    if (obstacle) GFun.showMessageNotice(obstacle)
    else if (this.pool.restOf('fight') > 0) GFun.showMessageNotice(notices.challengeRests)
    else MoLongProxy.reqLegionBossFight()
  }

  private buyChallenge() {
    const { obstacle } = this.pool
    // Either way of getting a challenge is enough to open the window: without a price it still
    // opens while an ad is left.
    const { price, ads } = challengeOffer()
    if (obstacle) GFun.showMessageNotice(obstacle)
    else if (this.pool.triesOf('fight') >= this.pool.getMoLongCfg().battle_count)
      GFun.showMessageNotice(notices.enoughTries)
    else if (price === undefined && ads <= 0) GFun.showMessageNotice(notices.timesUsedUp)
    else GModule.openPanel('MoLong', 'MoLongBuyNumPanel')
  }
}
