export { ActFundPanel } from './ActFundPanel'
