import { allGifts, goodsOf } from '../../gifts'
import { joined } from '../../goods'

export default joined(...allGifts.map(([id, gift]) => ({ [id]: goodsOf(id, gift) })))
