/*
 * Shows one wild boss as a list row, with buttons to fight it, sweep it or see its attributes. The
 * state comes from the player's level and from `boss_id`, the next boss to beat, and decides page
 * and rewards.
 */
import { MaoXianBossItemUI } from '#gen/ui/MaoXian'
import { IconSize } from '../../common/icons/IconItem'
import { GData } from '../../core/GData'
import { GFun } from '../../core/GFun'
import { GView } from '../../core/GView'
import { notices, type Row } from '../../tables'
import { MaoXianProxy } from './MaoXianProxy'

/**
 * The values are page numbers of `c1`, and `setInfo` compares them with `<`, so their order
 * matters.
 */
enum State {
  LOCKED,
  TO_BEAT,
  BEATEN_LAST,
  BEATEN,
}

/** Wild bosses can only be beaten in order. */
function stateOf({ id, unlock_level }: Row<'WildBoss'>) {
  // With `boss_id` 4, bosses 4 and 5 are TO_BEAT, 3 is BEATEN_LAST and 2 is BEATEN.
  const next = GData.myUserInfoPool.bossInfo?.boss_id ?? 1
  if (GData.myUserInfoPool.level < unlock_level) return State.LOCKED
  if (next <= id) return State.TO_BEAT
  return next === id + 1 ? State.BEATEN_LAST : State.BEATEN
}

export class MaoXianBossItem extends MaoXianBossItemUI {
  private boss!: Row<'WildBoss'>

  override onCreate() {
    this.btn_tiaozhan.on('tap', this.challenge, this)
    this.btn_saodang.on('tap', () => GView.showUI('MaoXianBossSaoDangPanel', { param: this.boss }))
    this.btn_xiang.on('tap', () => GView.showUI('MaoXianBossDetailPanel', { param: this.battleRow() }))
  }

  private battleRow() {
    return GData.aaa.sBattleIdDataPool.getLine(this.boss.battle_id)!
  }

  setInfo(boss: Row<'WildBoss'>) {
    // Must come first, as `battleRow` and `isNext` read it.
    this.boss = boss
    const state = stateOf(boss)
    this.c1.page = state
    this.lbl_title.text = boss.name
    this.img_boss.url = `ui://IconMonster/${GData.aaa.sMonsterDataPool.getLine(this.battleRow().monsterid)?.icon}`
    this.btn_jiesuo.setVar('value', boss.unlock_level).flushVars()
    this.btn_tiaozhan.grayed = !this.isNext
    // Beaten bosses show `reward_2`, the reward that the sweep panel lists too.
    this.ls_item.show(state < State.BEATEN_LAST ? boss.reward : boss.reward_2, (icon, item) =>
      icon.setInfo(item, IconSize.SIZE80),
    )
  }

  private get isNext() {
    return GData.myUserInfoPool.bossInfo?.boss_id === this.boss.id
  }

  private challenge() {
    if (this.isNext) MaoXianProxy.reqBossFight(this.boss.id, 0)
    else GFun.showMessageNotice(notices.earlierBossFirst)
  }
}
