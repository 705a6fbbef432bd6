/*
 * Numbers the ids that `giftIds` returns for the daily gifts.
 */
import { giftIds } from '../gifts'
import { numbered } from '../goods'

export default numbered(giftIds('daily'))
