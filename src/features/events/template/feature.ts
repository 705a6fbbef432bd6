import type { Feature } from '../../../app/Feature'
import { templateHub } from './templateHub'
import { templateRedPoints } from './templateRedPoints'

/**
 * What the events of a week have in common: the window with tasks, packs, the wheel and the ranking. An event brings
 * its first tab, `nd_main` and `btn_main` of its window: see `EventPanel`. On the server it is a `WeekEvent`.
 */
export const weekEvents: Feature = { hub: templateHub, redPoints: templateRedPoints }
