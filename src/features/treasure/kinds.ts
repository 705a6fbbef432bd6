import { ComfirmType } from '../../core/GFun'
import type { Row } from '../../tables'

/** Types of artifacts: the house has slots for the first four. */
export const housedTypes = [1, 2, 3, 4]

/** The sign that stands for a housed type everywhere. */
export const kindPicture = (type: number) => `ui://Treasure/kind${type}`

const rarest = 6

/** A player who is tired of a question still hears it about the rarest artifacts. */
export const questionAbout = ({ quality }: Row<'Treasure'>, type: ComfirmType) =>
  quality < rarest ? type : ComfirmType.NONE
