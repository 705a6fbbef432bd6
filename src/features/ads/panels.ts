export { ActAdGiftPanel } from './ActAdGiftPanel'
