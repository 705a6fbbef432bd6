/*
 * Runs the group loader against a fake set of loading functions that work in memory: `log` records
 * the calls in order, `packages` holds what is loaded now, and `broken` names the paths whose load
 * rejects. They are rebuilt together with the loader before each test, so reference counts don't
 * carry over.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { GLog } from './GLog'
import { GroupLoader } from './GroupLoader'
import { Handler } from './Handler'

GLog.LOG_ENABLE = false

let log: string[]
let packages: Set<string>
let broken: Set<string>
let loader: GroupLoader

beforeEach(() => {
  log = []
  packages = new Set()
  broken = new Set()
  loader = new GroupLoader({
    async loadPackage(path) {
      log.push(`load ${path}`)
      // Throws after logging but before adding, so a failed package shows up in `log` and not in
      // `packages`.
      if (broken.has(path)) throw new Error(`${path} is missing`)
      packages.add(path)
    },
    removePackage: path => packages.delete(path),
    loadFiles: async paths => {
      log.push(`files ${paths}`)
    },
    releaseFiles: paths => log.push(`release ${paths}`),
  })
})

/** Loads a group and resolves at its end. */
const load = (name: string) =>
  new Promise<boolean>(resolve => {
    const done = (isLoaded: boolean) => {
      log.push(`${name} ${isLoaded}`)
      resolve(isLoaded)
    }
    loader.load(name, Handler.create(null, done))
  })

test('groups load one after another, and the next one starts before the last one is reported', async () => {
  loader.create('Mail', ['Mail', 'Icons'], true)
  loader.create('Bag', ['Bag'], true)
  await Promise.all([load('Mail'), load('Bag')])
  expect(log).toEqual(['load Mail', 'load Icons', 'load Bag', 'Mail true', 'Bag true'])
})

test('a package is unloaded with the last group that contains it', async () => {
  loader.create('Common', ['Common', 'Icons'], true)
  loader.create('Treasure', ['Treasure', 'Icons', 'Common'], true)
  await load('Common')
  await load('Treasure')
  // Icons and Common have two holders by now, so only Treasure drops to zero.
  loader.unload('Treasure')
  expect([...packages]).toEqual(['Common', 'Icons'])
  // The first unload has deleted the group, so this call must not lower the counts again.
  loader.unload('Treasure')
  loader.unload('Common')
  expect(packages.size).toBe(0)
})

test('a loaded group reports at once, without progress', async () => {
  loader.create('Mail', ['Mail'], true)
  await load('Mail')
  const [completion, progress] = [vi.fn(), vi.fn()]
  // Nothing is awaited here: the completion has to run inside `load` itself.
  loader.load('Mail', Handler.create(null, completion), Handler.create(null, progress, null, false))
  expect(completion).toHaveBeenCalledExactlyOnceWith(true)
  expect(progress).not.toHaveBeenCalled()
})

test('a package that fails to load ends its group, blocks no other, and can be retried', async () => {
  loader.create('Common', ['Icons'], true)
  loader.create('Mail', ['Icons', 'Fonts', 'Mail'], true)
  loader.create('Bag', ['Bag'], true)
  await load('Common')
  broken.add('Mail')
  expect(await Promise.all([load('Mail'), load('Bag')])).toEqual([false, true])
  // Icons went from 2 holders back to 1 and stays, while Fonts went from 1 to 0 and was removed.
  expect([...packages]).toEqual(['Icons', 'Bag'])
  loader.unload('Common')
  expect([...packages]).toEqual(['Bag'])

  broken.clear()
  // A failed group may be defined anew, here without Fonts.
  loader.create('Mail', ['Icons', 'Mail'], true)
  expect(await load('Mail')).toBe(true)
  expect([...packages]).toEqual(['Bag', 'Icons', 'Mail'])
})
