import { adventure } from './adventure'
import { digBosses, dragonFights } from './dragons'
import { rivals } from './rivals'
import { sealBosses, sealMinions, towerFights } from './trials'
import { wildBosses } from './wildBosses'

/** All fights against opponents that the server controls. */
export const fights = [
  ...digBosses,
  ...rivals,
  ...wildBosses.map(({ fight }) => fight),
  ...dragonFights,
  ...adventure.flatMap(({ stages }) => stages.map(({ fight }) => fight)),
  ...towerFights,
  ...sealMinions,
  ...sealBosses,
]
