/*
 * Draws a trophy icon whose look depends on the trophy and a few optional states. `setInfo` stores
 * what the tap listener needs, so one listener serves the icon however often it is filled again.
 */
import { WujinIconCompUI } from '#gen/ui/Wujin'
import { IconSize } from '../../common/icons/IconItem'
import { framePicture } from '../../common/icons/pictures'
import { GData } from '../../core/GData'
import { GView } from '../../core/GView'
import type { Row } from '../../tables'

type Trophy = Row<'EndlessTrophy'>

export const trophyPicture = ({ icon }: Trophy) => `ui://IconTrophy/${icon}`

interface State {
  size?: IconSize
  showsLevel?: boolean
  isLocked?: boolean
  isSelected?: boolean
  /** Whether a tap describes the trophy. */
  hasTip?: boolean
}

/** A trophy, or an empty or locked place for one. */
export class WujinIconComp extends WujinIconCompUI {
  private trophy?: Trophy | null
  private hasTip = false

  override onCreate() {
    this.on('tap', () => {
      if (this.trophy && this.hasTip) GView.showUI('WujinTrophyTipsPanel', { param: this.trophy })
    })
  }

  setInfo(trophy: Trophy | null | undefined, state: State = {}) {
    // States that the caller leaves out return to their defaults on each call, so a reused icon
    // keeps no lock, selection or tip from its last use.
    const { size = IconSize.SIZE100, showsLevel = true, isLocked, isSelected, hasTip = false } = state
    const isSmall = size === IconSize.SIZE80
    this.trophy = trophy
    this.hasTip = hasTip
    this.c1.page = isLocked ? 1 : 0
    this.c2.page = isSelected ? 1 : 0
    this.element.classList.toggle('small', isSmall)
    this.img_bg.url = framePicture(trophy?.quality, isSmall)
    this.img_icon.url = trophy ? trophyPicture(trophy) : ''
    // An empty place shows no level, whatever `showsLevel` says.
    this.lbl_level.visible = !!trophy && showsLevel
    // The level is the player's own, looked up by id, since the trophy row doesn't hold it.
    if (trophy) this.lbl_level.setVar('value', GData.myWujinDataPool.getTrophyLevel(trophy.id)).flushVars()
  }
}
