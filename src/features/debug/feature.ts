/*
 * Registers the debugging panels under `Common`, behind a dynamic import.
 */
import type { Feature } from '../../app/Feature'

export const debug: Feature = {
  panels: { Common: () => import('./panels') },
}
