import type { TreasureMainPanelUI } from '#gen/ui/Treasure'
import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GTime } from '../../core/GTime'
import { GView } from '../../core/GView'

/** Milliseconds at normal speed. */
const searchTime = 5000
const celebration = 1800
const rise = 1000
/** Milliseconds for which the compass stays visible after a search. */
const afterglow = 300
/** Key of the `TreasureAttr` row that shortens searches. */
const haste = 6

/** The light over a find: the animation in which it rises, and the loop that follows. */
const pillars = (quality: number) => {
  if (quality <= 3) return ['guangzhuchuxiantongyong', 'guangzhuxunhuantongyong'] as const
  if (quality === 4) return ['guangzhuchuxianzi', 'guangzhuxunhuanzi'] as const
  if (quality === 5) return ['guangzhuchuxiancheng', 'guangzhuxunhuancheng'] as const
  return ['guangzhuchuxiancai', 'guangzhuxunhuancai'] as const
}

/**
 * Plays the animation of a search. Its steps follow the clock even while the hunt screen is closed, so that each find
 * arrives and the next search can begin.
 */
export class TreasureAnimHelper {
  private wave?: AnimationNode
  private compass?: AnimationNode
  private pillar?: AnimationNode
  /** Id of the find that the light marks, 0 for none. */
  private lit = 0

  constructor(private readonly ui: TreasureMainPanelUI) {
    GEvent.on('EVENT_TREASURE_FIND', this, this.showFindAnim)
    GEvent.on('EVENT_LOGIN_OUT', this, this.stop)
  }

  dispose() {
    this.stop()
    GEvent.off('EVENT_TREASURE_FIND', this, this.showFindAnim)
    GEvent.off('EVENT_LOGIN_OUT', this, this.stop)
  }

  private stop() {
    GTime.clearAll(this)
    GData.myTreasureDataPool.isFinding = false
    this.clearSearch()
    this.darken()
    for (const transition of [this.ui.t4, this.ui.t5, this.ui.t6]) transition.stop()
    this.ui.img_weitance.visible = this.ui.img_shibai.visible = false
  }

  private darken() {
    this.pillar?.release()
    this.pillar = undefined
    this.lit = 0
  }

  private get isOpen() {
    return GView.isShowUI('TreasureMainPanel')
  }

  // --- buttons

  /** Shows the search button unless a find is waiting. The find opens by a tap on its light. */
  refresh() {
    const pool = GData.myTreasureDataPool
    const { btn_detect, lbl_click, nd_click } = this.ui
    const waits = pool.hasFind && !pool.isFinding
    if (pool.hasFind || pool.isFinding) btn_detect.visible = lbl_click.visible = false
    else if (!pool.isAuto) btn_detect.visible = lbl_click.visible = true
    nd_click.visible = waits
    if (waits) this.showLoopAnim()
    else if (!pool.isFinding) this.darken()
  }

  // --- a search, step by step

  private showFindAnim(_: string, result: number) {
    const pool = GData.myTreasureDataPool
    const { msg, result: told } = pool.newArtifactData
    const hasMore = !!msg || told === 1 || told === 2
    if (result < 0 && hasMore) return
    this.stop()
    pool.isFinding = result >= 0
    this.refresh()
    if (result >= 0) this.search(result)
    else if (pool.isAuto) GEvent.dispatch('EVENT_TREASURE_REAUTOFIND')
  }

  private search(result: number) {
    const pool = GData.myTreasureDataPool
    const speed = pool.animSpeed
    const { nd_findanim, nd_animdetect, t6 } = this.ui
    const { rank } = pool.ToolList[0]!
    const skin = pool.getToolCfgByTypeIdAndRank(1, rank)?.icon ?? ''
    const quality = pool.newArtifactData.cfg?.quality ?? 1
    const track = quality <= 3 ? '1' : quality === 4 ? '2' : '3'
    this.wave = GAnim.playSpineAnimLoop('guangbo', nd_animdetect, 0, 0, null, speed)
    this.compass = GAnim.playSpineAnimActiveSkinLoop(
      'zhinanzhen',
      track,
      skin,
      nd_findanim,
      0,
      0,
      null,
      speed,
    )
    t6.play({ speed })
    const faster = pool.getToolAttr().find(({ id }) => id === haste)?.value ?? 0
    GTime.once(searchTime / (1 + faster / 10_000) / speed, this, this.showResultAnim, [result])
  }

  private showResultAnim(result: number) {
    const speed = GData.myTreasureDataPool.animSpeed
    GTime.once(afterglow, this, this.clearSearch)
    if (result) return this.showMiss(result)
    if (this.isOpen)
      GAnim.playSpineAnimOnce('chenggongguangxiao', this.ui.nd_animresult, 0, 0, null, speed / 2)
    GTime.once(this.isOpen ? celebration / speed : rise, this, this.showOnceAnim)
  }

  private clearSearch() {
    this.wave?.release()
    this.compass?.release()
    this.wave = this.compass = undefined
  }

  /** Shows that nothing was found, or that the find broke. */
  private showMiss(result: number) {
    const pool = GData.myTreasureDataPool
    const { img_weitance, img_shibai, nd_animresult, t4, t5 } = this.ui
    const [sign, transition] = result === 1 ? [img_weitance, t5] : [img_shibai, t4]
    if (this.isOpen) {
      GAnim.playSpineAnimOnce('shibaiguangxiao', nd_animresult, 0, 0, null, pool.animSpeed / 2)
      sign.visible = true
      // Always plays at normal speed, so that the player can read the result.
      transition.play({
        onEnd: () => {
          sign.visible = false
        },
      })
    }
    pool.isFinding = false
    this.refresh()
    if (pool.isAuto) GEvent.dispatch('EVENT_TREASURE_REAUTOFIND')
  }

  /** Raises the light at the place of the find. */
  private showOnceAnim() {
    const pool = GData.myTreasureDataPool
    const { cfg } = pool.newArtifactData
    if (cfg && this.isOpen) {
      this.darken()
      this.pillar = GAnim.playSpineAnimOnceNoRecover(
        pillars(cfg.quality)[0],
        this.spot(cfg.id),
        0,
        0,
        null,
        pool.animSpeed,
      )
    }
    GTime.once(rise, this, this.showFind)
  }

  private showFind() {
    const pool = GData.myTreasureDataPool
    pool.isFinding = false
    this.refresh()
    if (pool.isAuto) GEvent.dispatch('EVENT_TREASURE_AUTOSELL')
    else if (pool.hasFind) GEvent.dispatch('EVENT_TREASURE_GET')
  }

  /** Keeps the light burning until the player has decided about the find. */
  private showLoopAnim() {
    const { cfg, msg } = GData.myTreasureDataPool.newArtifactData
    const id = msg!.artifact!.artifact_id
    if (this.lit === id) return
    this.darken()
    this.lit = id
    const spot = this.spot(cfg!.id)
    this.pillar = GAnim.playSpineAnimLoop(pillars(cfg!.quality)[1], spot)
    this.ui.nd_click.moveTo(spot, -95, -250)
  }

  private spot(id: number) {
    const { nd_anim1, nd_anim2, nd_anim3, nd_anim4, nd_anim5, nd_anim6, nd_anim7, nd_anim8 } = this.ui
    return [nd_anim1, nd_anim2, nd_anim3, nd_anim4, nd_anim5, nd_anim6, nd_anim7, nd_anim8][id % 8]!
  }
}
