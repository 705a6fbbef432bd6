import { addressOf } from '../engine/files'
import { fetchFile } from '../engine/inTime'
import { loadPackage, removePackage } from '../engine/ui'
import { GLog } from './GLog'
import { GroupLoader } from './GroupLoader'
import type { Handler } from './Handler'

const contents = new Map<string, unknown>()

/** Loads JSON documents (by paths without suffix) and UI packages, and gives access to them. */
export class GRes {
  private static readonly groups = new GroupLoader({
    loadPackage: path => loadPackage(packageName(path)),
    removePackage: path => removePackage(packageName(path)),
    loadFiles: (paths, onProgress) => loadFiles(paths, onProgress),
    releaseFiles: paths => GRes.unLoadRes(paths),
  })

  /** The content of a loaded JSON file. */
  static getRes<T = unknown>(path: string): T | undefined {
    return contents.get(path) as T | undefined
  }

  /** `completion` runs when all files have been tried. `getRes` returns undefined for those that failed. */
  static loadRes(paths: string | string[], completion?: Handler | null, progress?: Handler | null) {
    const list = typeof paths === 'string' ? [paths] : paths
    loadFiles(list, (done, total, path) => progress?.runWith([done, total, path])).then(() =>
      completion?.run(),
    )
  }

  static downloadRes(paths: string | string[], completion?: Handler | null, progress?: Handler | null) {
    GRes.loadRes(paths, completion, progress)
  }

  /** Like `loadRes` for one path. `completion` receives the content. */
  static loadResByType(path: string, completion?: Handler | null, progress?: Handler | null) {
    loadFiles([path], (done, total) => progress?.runWith([done, total, path])).then(() =>
      completion?.runWith([GRes.getRes(path)]),
    )
  }

  static unLoadRes(paths: string[]) {
    for (const path of paths) contents.delete(path)
  }

  static unLoadResList(entries: { url: string }[]) {
    GRes.unLoadRes(entries.map(entry => entry.url))
  }

  /** A group is a list of files or, for a module, of UI packages. */
  static createGroup(name: string, paths: string[], isModule = false) {
    GRes.groups.create(name, paths, isModule)
  }

  /** Loads groups one after another. `completion` receives false when a package has failed to load. */
  static loadGroup(name: string, completion?: Handler | null, progress?: Handler | null) {
    GRes.groups.load(name, completion, progress)
  }

  static unLoadGroup(name: string) {
    GRes.groups.unload(name)
  }
}

const packageName = (path: string) => path.slice(path.lastIndexOf('/') + 1)

/** Never rejects: files that fail to load are logged and left out. */
async function loadFiles(
  paths: string[],
  onProgress: (done: number, total: number, path: string) => void,
): Promise<void> {
  let done = 0
  await Promise.all(
    paths.map(async path => {
      try {
        if (!contents.has(path)) contents.set(path, await read(path))
      } catch (error) {
        GLog.logE(`加载资源失败::${path}`, error)
      }
      onProgress(++done, paths.length, path)
    }),
  )
}

async function read(path: string): Promise<unknown> {
  const file = addressOf(`${path}.json`)
  const answer = await fetchFile(file)
  if (!answer.ok) throw new Error(`${file}: ${answer.status}`)
  return answer.json()
}
