/*
 * A group is defined with `create`, loaded through a queue and given back with `unload`, which
 * also drops its definition. `load` starts work only when the queue is idle; from then on `finish`
 * hands over to the next request, whether the load succeeded or not. The loading and removing
 * itself is left to the `Loader` passed in, which is told to remove a shared package when its last
 * holder lets go.
 */
import { GLog } from './GLog'
import type { Handler } from './Handler'

interface Loader {
  loadPackage(path: string): Promise<void>
  removePackage(path: string): void
  loadFiles(paths: string[], onProgress: (done: number, total: number) => void): Promise<void>
  releaseFiles(paths: string[]): void
}

interface Group {
  paths: string[]
  /** Whether its paths are UI packages, which several groups may share. */
  isModule: boolean
  state: 'defined' | 'loaded' | 'failed'
}

interface Request {
  name: string
  completion?: Handler | null
  /**
   * May run several times in one load, so a once-handler would be on its way to the pool after the
   * first report.
   */
  progress?: Handler | null
}

/** Loads named lists of UI packages or files one after another, and counts the references to each package. */
export class GroupLoader {
  private readonly groups = new Map<string, Group>()
  private readonly holders = new Map<string, number>()
  /**
   * The head is the request being worked on and stays here until `finish`, so a length of 1 after
   * a push means that nothing was running.
   */
  private readonly queue: Request[] = []

  constructor(private readonly loader: Loader) {}

  create(name: string, paths: string[], isModule = false) {
    const old = this.groups.get(name)
    if (old && old.state !== 'failed') GLog.logE(`已经存在资源组${name},请勿重复添加`)
    else this.groups.set(name, { paths, isModule, state: 'defined' })
  }

  /** `completion` receives whether the group has loaded. A failed group is retried by the next call. */
  load(name: string, completion?: Handler | null, progress?: Handler | null) {
    this.queue.push({ name, completion, progress })
    if (this.queue.length === 1) this.start()
  }

  unload(name: string) {
    const group = this.groups.get(name)
    if (group?.state !== 'loaded') {
      GLog.logD(`重复清理资源组${name}`)
      return
    }
    this.groups.delete(name)
    if (!group.isModule) this.loader.releaseFiles(group.paths)
    else for (const path of group.paths) this.release(path)
  }

  private start() {
    const request = this.queue[0]
    if (!request) return
    // The state is read when the request's turn comes: a second request for the same group, queued
    // during the first load, finds it loaded and doesn't count its packages again.
    const group = this.groups.get(request.name)
    if (!group) GLog.logD(`注意！！！！：不存在资源组${request.name}`)
    if (!group || group.state === 'loaded') {
      this.finish(request, true)
      return
    }
    const report = (done: number, total: number) => request.progress?.runWith([done / total, 1])
    const loading = group.isModule
      ? this.loadPackages(group.paths, report)
      : this.loader.loadFiles(group.paths, report)
    // The failure callback is the second argument of `then`, not a later `catch`, so an error
    // thrown by `finish` can't mark a loaded group as failed and shift the queue twice.
    loading.then(
      () => {
        group.state = 'loaded'
        this.finish(request, true)
      },
      error => {
        group.state = 'failed'
        GLog.logE(`资源组加载失败:${request.name}`, error)
        this.finish(request, false)
      },
    )
  }

  /** Starts the next group before it reports this one. */
  private finish(request: Request, isLoaded: boolean) {
    if (isLoaded) GLog.logD(`资源组加载完成:${request.name}`)
    // `start` reads the head, so this request has to leave first.
    this.queue.shift()
    this.start()
    request.completion?.runWith(isLoaded)
  }

  private async loadPackages(paths: string[], report: (done: number, total: number) => void) {
    const held: string[] = []
    try {
      for (const path of paths) {
        await this.loader.loadPackage(path)
        this.holders.set(path, (this.holders.get(path) ?? 0) + 1)
        held.push(path)
        report(held.length, paths.length)
      }
    } catch (error) {
      // Gives back only the packages counted so far; the one that failed was never counted.
      for (const path of held) this.release(path)
      throw error
    }
  }

  private release(path: string) {
    const left = (this.holders.get(path) ?? 0) - 1
    if (left > 0) {
      this.holders.set(path, left)
    } else {
      this.holders.delete(path)
      this.loader.removePackage(path)
    }
  }
}
