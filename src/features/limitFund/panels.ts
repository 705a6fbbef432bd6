export { ActLimitFundPanel } from './ActLimitFundPanel'
