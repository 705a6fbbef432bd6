/*
 * Registers the Start module, which is imported only when its loader is called.
 */
import type { Feature } from '../../app/Feature'

export const start: Feature = {
  modules: { Start: () => import('./Start') },
}
