export { ActNewGiftPanel } from './ActNewGiftPanel'
