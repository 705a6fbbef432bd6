import type { RespGem, RespGemCompose, RespGemDrawing, RespGemScheme } from '#gen/proto'
import type { GemComp } from './GemComp'
import type { GemLargeComp } from './GemLargeComp'
import type { GemShopComp } from './GemShopComp'

declare module '../../core/GEvent' {
  interface Events {
    /** New gems have arrived. */
    EVENT_GEM_INFO: RespGem
    EVENT_TUZHI_INFO: RespGemDrawing
    EVENT_FANGAN_INFO: RespGemScheme
    EVENT_HECHENG_RESULT: RespGemCompose
    /** The player has tapped a gem in the bag to compose it. */
    EVENT_BAG_ITEM_CLICK: GemComp
    /** The player has tapped a drawing in the shop. */
    EVENT_TUZHI_SHOP_CLICK: GemShopComp
    /** The player starts dragging a gem, from the bag or on the board. */
    EVENT_START_DRAG: GemComp | GemLargeComp
    /** The player has dropped the gem. `pos` is the cell, or -1 beside the board. */
    EVENT_ADD_GEM: { pos: number; id: number }
  }
}
