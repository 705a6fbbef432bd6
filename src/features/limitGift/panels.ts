export { ActLimitPanel } from './ActLimitPanel'
