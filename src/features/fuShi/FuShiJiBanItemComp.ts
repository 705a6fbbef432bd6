/*
 * Draws one bond: its effect, the effect of its next level, the rune level needed for that, and
 * the icons of its runes. An inactive bond borrows the row of level 1, so the player can see what
 * it would give. Nothing is kept between calls; rows and owned runes are read from the pool each
 * time.
 */
import { FuShiJiBanItemCompUI } from '#gen/ui/FuShi'
import { CommonFunction } from '../../common/CommonFunction'
import { RuneLook } from '../../common/icons/runeStates'
import { GData } from '../../core/GData'
import type { Row } from '../../tables'
import type { RuneBondEntry } from './MyFuShiDataPool'

/**
 * Uses just the first attribute of the row, so a row must have at least one.
 */
function effectOf({ desc, attr: [attribute] }: Row<'RuneTrammels'>) {
  const { short_name } = GData.aaa.sBasicAttributeDataPool.getLine(attribute!.id)!
  return `${desc}${short_name}: ${CommonFunction.fromatAttrValue(attribute!)}`
}

/** A bond: runes that make each other stronger. */
export class FuShiJiBanItemComp extends FuShiJiBanItemCompUI {
  setInfo({ group, level }: RuneBondEntry) {
    const pool = GData.myFuShiDataPool
    // Level 0 gives the rows of levels 1 and 2, level 2 those of 2 and 3. After the last level,
    // next is undefined.
    const row = pool.getJiBanCfg(group, level || 1)!
    const next = pool.getJiBanCfg(group, (level || 1) + 1)
    this.img_quality.url = `ui://Common/tips_quality${row.quality}`
    this.lbl_title.text = row.name
    this.lbl_title.color = CommonFunction.getQualityColor(row.quality)
    this.lbl_desc1.text = effectOf(row)
    this.lbl_desc2.text = next ? effectOf(next) : ''
    // A combination holds pairs of rune id and level, and the highest level counts: 2, 3 and 2
    // give 3. The leading 0 prevents -Infinity when there is no next row.
    const needed = Math.max(0, ...(next?.combination.map(([, level]) => level!) ?? []))
    this.lbl_need.visible = !!next
    this.lbl_need.setVar('value', needed).flushVars()
    this.c1.page = level ? 1 : 0
    this.ls_item.show(row.combination, (icon, [id]) => {
      const rune = pool.getFuShiInfoById(id!)
      icon.setJiHuStatus(rune ? RuneLook.OWNED : RuneLook.MISSING)
      icon.showName(true)
      icon.setInfo(rune ?? null, GData.aaa.sRuneDataPool.getLine(id!), !!rune, undefined, !rune)
    })
  }
}
