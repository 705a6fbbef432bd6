export { ActSectPanel } from './ActSectPanel'
