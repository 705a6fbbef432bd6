import { ComfirmType } from '../../core/GFun'
import type { Row } from '../../tables'

/** The types of artifacts that the treasure house has slots for. */
export const housedTypes = [1, 2, 3, 4]

/** The icon of such a type. */
export const kindPicture = (type: number) => `ui://Treasure/kind${type}`

const rarest = 6

/** The tick "don't ask again" doesn't apply to the rarest artifacts. */
export const questionAbout = ({ quality }: Row<'Treasure'>, type: ComfirmType) =>
  quality < rarest ? type : ComfirmType.NONE
