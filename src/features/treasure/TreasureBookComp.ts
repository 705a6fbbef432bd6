/*
 * Fills one map tile of the handbook from the static tables and the player's record. It gathers
 * the members of the map's sets, then shows how many of them are recorded and marks the tile if at
 * least one set can be activated.
 */
import { TreasureBookCompUI } from '#gen/ui/Treasure'
import { GData } from '../../core/GData'

/** A map in the handbook: how many artifacts of its sets the player has found. */
export class TreasureBookComp extends TreasureBookCompUI {
  map = 0

  setInfo(map: number) {
    this.map = map
    const pool = GData.myTreasureDataPool
    const sets = GData.aaa.sTreasureHandbookDataPool.getLines().filter(({ map_id }) => map_id === map)
    // Duplicates are kept, so an artifact that belongs to two sets counts twice in both numbers.
    const members = sets.flatMap(({ combination }) => combination)
    const { name = '', icon = '1' } = GData.aaa.sTreasureMapDataPool.getLine(map) ?? {}
    this.img_bg.url = `ui://Treasure/area_${icon}`
    this.lbl_name.text = name
    const found = members.filter(id => pool.ArtifactRecord.has(id)).length
    this.img_red.visible = sets.some(set => pool.canActivate(set))
    this.lbl_num.setVar('num', found).setVar('max', members.length).flushVars()
  }
}
