import type { RespGem, RespGemCompose, RespGemDrawing, RespGemScheme } from '#gen/proto'
import type { GemComp } from './GemComp'
import type { GemLargeComp } from './GemLargeComp'
import type { GemShopComp } from './GemShopComp'

declare module '../../core/GEvent' {
  interface Events {
    /** New gems have come. */
    EVENT_GEM_INFO: RespGem
    EVENT_TUZHI_INFO: RespGemDrawing
    EVENT_FANGAN_INFO: RespGemScheme
    EVENT_HECHENG_RESULT: RespGemCompose
    /** A gem of the bag was tapped, to be composed. */
    EVENT_BAG_ITEM_CLICK: GemComp
    /** A drawing in the shop was tapped. */
    EVENT_TUZHI_SHOP_CLICK: GemShopComp
    /** The player pulls a gem out of the bag, or one that lies on the board. */
    EVENT_START_DRAG: GemComp | GemLargeComp
    /** He has let go of it over a cell of the board, or beside the board with -1. */
    EVENT_ADD_GEM: { pos: number; id: number }
  }
}
