/*
 * Tags the new-server gifts with shop type 1 and the luxury gifts with 2.
 */
import { giftIds } from '../gifts'
import { numbered } from '../goods'

export default numbered([
  ...giftIds('newServer').map(shop_id => ({ shop_type: 1, shop_id })),
  ...giftIds('luxury').map(shop_id => ({ shop_type: 2, shop_id })),
])
