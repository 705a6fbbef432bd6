import { readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { ModuleConfig } from './ModuleConfig'

test('whoever builds a screen finds the packages that its module borrows from others', () => {
  const packages = readdirSync('assets/ui')
  const missing = ModuleConfig.getModuleList().flatMap(({ name, res }) =>
    res
      .filter(other => other !== name && !packages.includes(other))
      .map(other => `${name} asks for ${other}`),
  )
  expect(missing).toEqual([])
})
