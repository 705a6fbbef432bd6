/*
 * Describes the VIP feature to the app; its panels load on demand.
 */
import type { Feature } from '../../app/Feature'
import { vipRedPoints } from './vipRedPoints'

export const vip: Feature = {
  panels: { Vip: () => import('./panels') },
  redPoints: vipRedPoints,
}
