/*
 * Checks the features' red point rules against the keys in `RedPoint`.
 */
import { expect, it } from 'vitest'
import { unused } from '../hud/GRedPoint'
import { RedPoint } from '../hud/RedPoint'
import { features } from './features'

it('every red point has a rule or keys below it', () => {
  const counted = features.flatMap(({ redPoints = {} }) =>
    Object.entries(redPoints).flatMap(([key, check]) => ('isOn' in check ? key : [])),
  )
  const used = Object.values(RedPoint).filter(key => !unused.includes(key))
  // The bar matters: `a|b` lies below `a`, but `ab` doesn't. Such a parent needs no `isOn`.
  const hasOthers = (key: string) => used.some(other => other.startsWith(`${key}|`))
  expect(used.filter(key => !counted.includes(key) && !hasOthers(key))).toEqual([])
})
