export { ActCardPanel } from './ActCardPanel'
