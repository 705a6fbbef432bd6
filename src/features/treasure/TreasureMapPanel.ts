/*
 * Lets the player page through the maps and derives the state of the visible one from the treasure
 * pool and the quest counts. The map number is the only state kept here: browsing sets it and
 * redraws, and the unlock, travel and preview buttons act on it. Replies are not handled directly,
 * since house and task events redraw the map.
 */
import { TreasureMapPanelUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import { PanelBase } from '../../core/PanelBase'
import { TreasureProxy } from './TreasureProxy'

/** State of a map, and page of `c1`. */
enum Page {
  IN_PROGRESS,
  UNLOCKED,
  CURRENT,
  LOCKED,
  UNLOCKABLE,
}

/** Shows one map at a time: the quests that unlock it, its possible finds, and a button to go there. */
export class TreasureMapPanel extends PanelBase<TreasureMapPanelUI> {
  static view = TreasureMapPanelUI
  private map = 1

  override addListeners() {
    const { btn_close, btn_left, btn_right, btn_lock, btn_go, btn_pre } = this.baseui
    this.onTap(btn_close, this.removeSelf)
    this.onTap(btn_left, () => this.browse(this.map - 1))
    this.onTap(btn_right, () => this.browse(this.map + 1))
    this.onTap(btn_lock, () => TreasureProxy.reqTreasureUnlockMap(this.map))
    this.onTap(btn_go, () => TreasureProxy.reqTreasureChangeMap(this.map))
    this.onTap(btn_pre, () => GView.showUI('TreasurePreviewPanel', { param: this.map }))
    this.onEvent('EVENT_TREASURELIB_REFRESH', this.showMap)
    this.onEvent('EVENT_TASK_UPDATE', this.showMap)
  }

  override beforeAdd() {
    // Starts at the current map, or without house data at the one shown last.
    this.browse(GData.myTreasureDataPool.TreasureLib?.cur_map ?? this.map)
  }

  private browse(map: number) {
    this.map = map
    this.showMap()
  }

  private get page() {
    const pool = GData.myTreasureDataPool
    if (this.map === pool.TreasureLib?.cur_map) return Page.CURRENT
    if (pool.isMapUnlock(this.map)) return Page.UNLOCKED
    // Maps open in order. If 1 to 3 are unlocked, the quests decide about map 4, while map 5 is
    // locked whatever its quests say.
    if (!pool.isMapUnlock(this.map - 1)) return Page.LOCKED
    return rowOf(this.map)!.unlock.every(isDone) ? Page.UNLOCKABLE : Page.IN_PROGRESS
  }

  private showMap() {
    const { c1, img_bg, lbl_place, lbl_number, ls_lock, btn_left, btn_right } = this.baseui
    const { name, icon, unlock } = rowOf(this.map)!
    c1.page = this.page
    img_bg.url = `ui://Treasure/area_${icon}`
    lbl_place.setVar('value', name).flushVars()
    lbl_number.text = String(this.map)
    // Hiding the arrow where no neighbour exists keeps browse in range, since showMap relies on a
    // row for the map.
    btn_left.visible = !!rowOf(this.map - 1)
    btn_right.visible = !!rowOf(this.map + 1)
    const isOpen = c1.page === Page.UNLOCKED || c1.page === Page.CURRENT
    ls_lock.show(unlock, (row, quest) => row.setInfo(quest, isOpen))
  }
}

const rowOf = (map: number) => GData.aaa.sTreasureMapDataPool.getLine(map)

const isDone = (quest: number) =>
  GData.myTaskDataPool.treasureTaskMap.get(quest)?.count === GData.aaa.sTaskDataPool.getLine(quest)?.count
