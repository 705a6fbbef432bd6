/*
 * Registers the loading module behind a dynamic import, which runs when the loader is called.
 */
import type { Feature } from '../../app/Feature'

export const loading: Feature = {
  modules: { Loading: () => import('./Loading') },
}
