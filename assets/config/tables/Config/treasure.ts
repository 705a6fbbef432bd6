import { pack } from '../../goods'

export default {
  /** One search, and the map pieces at which they stop growing back. */
  63: pack({ mapPiece: 1 }),
  65: [[50]],
  /** A new order, all orders new. */
  67: pack({ orderTicket: 1 }),
  68: pack({ ordersTicket: 1 }),
  /** Reforging a tool, plainly and with diamonds. */
  71: pack({ craftHammer: 1, diamond: 50 }),
  /** Full flawlessness, in ten-thousandths. */
  76: [[10000]],
  /** Gift packs. */
  135: [[2301, 2302, 2303]],
}
