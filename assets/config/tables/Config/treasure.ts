import { pack } from '../../goods'

export default {
  /** Price of a search, and the number of map pieces up to which they grow back. */
  63: pack({ mapPiece: 1 }),
  65: [[50]],
  /** Prices of replacing one order, and all orders. */
  67: pack({ orderTicket: 1 }),
  68: pack({ ordersTicket: 1 }),
  /** Prices of reforging a tool, without and with diamonds. */
  71: pack({ craftHammer: 1, diamond: 50 }),
  /** Maximum flawlessness, in ten-thousandths. */
  76: [[10000]],
  /** Gift packs. */
  135: [[2301, 2302, 2303]],
}
