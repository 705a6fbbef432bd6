/*
 * Lights a dot for each key whose next level can be activated.
 */
import { GData } from '../../core/GData'
import type { RedPointCheck, RedPointChecks } from '../../hud/GRedPoint'
import { RedPoint } from '../../hud/RedPoint'
import { FunctionUnLockType } from '../../tables'
import { Key } from './MyActZRDataPool'

/**
 * The key must be owned and have a further level: if that one costs 50, a count of 50 lights the
 * dot and 49 doesn't.
 */
const check = (key: Key): RedPointCheck => ({
  gate: FunctionUnLockType.ZRKEY,
  isOn: () => GData.myActZRDataPool.canActivate(key),
})

export const zarnuKeyRedPoints: RedPointChecks = {
  [RedPoint.MODULE_ACTZRKEY_CHUJIE]: check(Key.JUNIOR),
  [RedPoint.MODULE_ACTZRKEY_GAOJIE]: check(Key.SENIOR),
}
