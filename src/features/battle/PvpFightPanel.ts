import { PvpFightPanelUI } from '#gen/ui/PvpFight'
import { endFight } from '../../common/fights'
import { celebrations } from '../../common/rewards/celebrations'
import { GData } from '../../core/GData'
import { GEvent } from '../../core/GEvent'
import { GLoading } from '../../core/GLoading'
import { GSound } from '../../core/GSound'
import { PanelBase } from '../../core/PanelBase'
import { SkinDir } from '../../core/SkinAdapter'
import { FightType } from '../../tables'
import { floatingTexts } from './floatingTexts'
import { Playback } from './Playback'
import type { PvpFightUnitComp } from './PvpFightUnitComp'

/** Plays the record of the last fight. */
export class PvpFightPanel extends PanelBase<PvpFightPanelUI> {
  static view = PvpFightPanelUI
  private playback?: Playback
  private isTest = false

  override addListeners() {
    this.onTap(this.baseui.btn_close, () => this.playback?.end())
    this.onTap(this.baseui.btn_next, () => this.playback?.next())
    this.onTap(this.baseui.btn_animtest, this.showTexts)
    this.onEvent('EVENT_PLAY_FUSHI_EFFECT', this.flashRune)
  }

  /** Celebrations, such as that of a new level, wait for the end of the fight. */
  override onAdded() {
    celebrations.hold(this)
    GLoading.setWatching(true)
  }

  override beforeAdd() {
    const record = GData.myUserInfoPool.fightInfo!
    const ui = this.baseui
    const { nd_unit0, nd_unit1 } = ui
    const [left, right] = record.units
    const row = GData.aaa.sBattleIdDataPool.getLine(record.battle_id)
    GSound.playBgm('zhandou')
    ui.btn_next.visible = ui.btn_animtest.visible = this.isTest
    ui.img_bg.url = `ui://MaoXianPic/${row?.bg}`

    this.playback?.stop()
    floatingTexts.clear()
    nd_unit0.texts = ui.nd_texts0
    nd_unit1.texts = ui.nd_texts1
    for (const move of [ui.t1, ui.t2, ui.t3, ui.t4]) move.stop()
    nd_unit0.setInfo(left!)
    nd_unit0.setPlayerSkin(true)
    nd_unit1.setInfo(right!)
    // Monsters have no uid. Bots have a negative one, and look like monsters.
    if ((right!.player?.uid ?? 0) > 0) nd_unit1.setPlayerSkin(false)
    else nd_unit1.setMonsterSkin()
    if (row?.battle_type === FightType.XIELONG) nd_unit1.showDamageMeter()
    nd_unit1.setOrientation(SkinDir.LEFT)
    // Keeps a huge opponent from overlapping the player's figure.
    ui.element.style.setProperty('--bulk', `${nd_unit1.bulk / 2}px`)
    ui.nd_fushi.setInfo(record)
    this.playback = new Playback(ui, record, () => this.finish(), this.isTest)
  }

  private finish() {
    this.playback = undefined
    this.removeSelf()
    GEvent.dispatch('EVENT_MAOXIAN_FIGHT_RESULT')
    GSound.playBgm('yewai')
  }

  private flashRune(_: string, { idx, unit }: { idx: number; unit: PvpFightUnitComp }) {
    this.baseui.nd_fushi.addFuShiEffect(idx, unit === this.baseui.nd_unit0 ? 0 : 1)
  }

  override onRemoved() {
    // A change of scene has closed the panel before the end of the fight.
    if (this.playback) endFight()
    this.playback?.stop()
    this.playback = undefined
    celebrations.release(this)
    GLoading.setWatching(false)
  }

  // --- for the debug console

  /** Toggles whether steps wait for a tap, from the next fight on. */
  setTest() {
    this.isTest = !this.isTest
  }

  private showTexts() {
    const { nd_unit0, nd_unit1 } = this.baseui
    floatingTexts.combo(nd_unit0, 2)
    floatingTexts.crit(nd_unit1, 100)
    floatingTexts.stun(nd_unit1)
    floatingTexts.leech(nd_unit0, 10)
  }
}
