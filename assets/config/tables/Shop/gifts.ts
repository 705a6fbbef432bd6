import { allGifts, goodsOf } from '../../gifts'

export default Object.fromEntries(allGifts.map(([id, gift]) => [id, goodsOf(id, gift)]))
