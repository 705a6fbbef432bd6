/*
 * Assigns gift packs to the three events by the unlock ids that GardenRanking also uses.
 */
import { giftIds } from '../gifts'
import { numbered } from '../goods'

export default numbered([
  ...giftIds('mine').map(shop_id => ({ unlock_id: 117, shop_id })),
  ...giftIds('garden').map(shop_id => ({ unlock_id: 118, shop_id })),
  ...giftIds('dig').map(shop_id => ({ unlock_id: 119, shop_id })),
])
