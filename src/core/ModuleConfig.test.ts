/*
 * Compares the extra packages of each module row with the entries of `assets/ui`, relative to the
 * working directory. A module's own name is exempt.
 */
import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { ModuleConfig } from './ModuleConfig'

test("a row lists the packages that a module's screens use from others", () => {
  const packages = readdirSync('assets/ui')
  const missing = ModuleConfig.getModuleList().flatMap(({ name, res }) =>
    res
      .filter(other => other !== name && !packages.includes(other))
      .map(other => `${name} asks for ${other}`),
  )
  expect(missing).toEqual([])
})
