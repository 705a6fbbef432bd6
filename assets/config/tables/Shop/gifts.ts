/*
 * One shop row per gift, keyed by the gift's own id.
 */
import { allGifts, goodsOf } from '../../gifts'
import { joined } from '../../goods'

export default joined(...allGifts.map(gift => ({ [gift.id]: goodsOf(gift) })))
