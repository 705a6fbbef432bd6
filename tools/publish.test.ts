/*
 * Runs the plugin's `writeBundle` on a temporary folder, with builds on days 0, 60, 66 and 68 of a
 * faked clock. Each build reads the dates that the one before left in the folder, so their order
 * matters.
 */
import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { earlierFiles } from './publish'

test('files of an old version stay for a week after the last version that contained them', () => {
  const dir = mkdtempSync(join(tmpdir(), 'dist-'))
  const { writeBundle } = earlierFiles() as unknown as {
    writeBundle(options: { dir: string }, bundle: object): void
  }
  const build = (...files: string[]) => {
    for (const file of files) {
      mkdirSync(dirname(join(dir, file)), { recursive: true })
      writeFileSync(join(dir, file), '')
    }
    writeBundle({ dir }, Object.fromEntries(files.map(file => [file, {}])))
  }
  const [old, back, fresh] = ['assets/a/ui/Mail.html', 'assets/b.js', 'assets/c.js'] as const
  const left = () => [old, back, fresh].filter(file => existsSync(join(dir, file)))
  vi.useFakeTimers({ toFake: ['Date'] })
  const pass = (days: number) => vi.setSystemTime(Date.now() + days * 24 * 3600 * 1000)
  build(old, back)
  pass(60)
  build(fresh)
  pass(6)
  // On day 66 `old` is six days past its replacement on day 60 and stays. As `back` is in this
  // bundle, its date is dropped, and day 68 starts a new week for it.
  build(fresh, back)
  expect(left()).toEqual([old, back, fresh])
  pass(2)
  build(fresh)
  expect(left()).toEqual([back, fresh])
  expect(existsSync(join(dir, 'assets/a'))).toBe(false)
  vi.useRealTimers()
  rmSync(dir, { recursive: true })
})
