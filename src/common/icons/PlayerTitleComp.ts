/*
 * Shows a title's picture at one of three scales.
 */
import { PlayerTitleCompUI } from '#gen/ui/Common'
import { GData } from '../../core/GData'

export enum TitleSize {
  SIZE70,
  SIZE80,
  SIZE100,
}

/**
 * Factors for the full-size picture: `SIZE80` draws it at 0.8 of its width and height.
 */
const scales = { [TitleSize.SIZE70]: 0.7, [TitleSize.SIZE80]: 0.8, [TitleSize.SIZE100]: 1 }

/** A player's title by row key, 0 for none. */
export class PlayerTitleComp extends PlayerTitleCompUI {
  setInfo(titleId: number, size = TitleSize.SIZE100) {
    const title = GData.aaa.sTitleDataPool.getLine(titleId)
    // A key without a row, such as 0 for no title, clears the picture.
    this.img_title.url = title ? `ui://IconCommon/${title.pic_name}` : ''
    this.img_title.setScale(scales[size])
  }
}
