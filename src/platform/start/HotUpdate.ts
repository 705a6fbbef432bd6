import { md5 } from 'js-md5'
import { GLog } from '../../core/GLog'
import { fetchInTime } from '../../engine/inTime'
import { GPlatform } from '../GPlatform'

interface Asset {
  /** MD5 of the downloaded file. */
  md5: string
  /** Bytes. */
  size: number
  /** Whether it is packed with gzip. */
  compressed?: boolean
}

/** The list of the client's files, stored among them as `project.json`. */
export interface Manifest {
  version: string
  /** Address of the newest manifest. */
  remoteVersionUrl: string
  /** Folder of the remote files. */
  packageUrl: string
  /** By path. */
  assets: Record<string, Asset>
  /** Folders where the host looks for files, the newest first. */
  searchPaths?: string[]
}

/** Folders in the host's storage. Downloads stay in the second one until they are complete. */
const storage = 'asset-mote/'
const incoming = 'asset-mote-incoming/'
/** Number of parallel downloads. */
const atOnce = 6

/** Downloads the changed files of a newer version into the host's storage, and verifies each of them. */
export class HotUpdate {
  remote?: Manifest
  private readonly stopper = new AbortController()
  private readonly kept = new Set<string>()

  constructor(private readonly local: Manifest) {}

  /** Cancels the update. Later results are ignored. */
  stop() {
    this.stopper.abort()
  }

  get stopped() {
    return this.stopper.signal.aborted
  }

  /** Returns whether the newest manifest could be read. */
  async check(): Promise<boolean> {
    try {
      const manifest: Manifest = JSON.parse(
        new TextDecoder().decode(await this.get(this.local.remoteVersionUrl)),
      )
      if (!manifest.version || !manifest.assets) throw new Error('The manifest is incomplete')
      this.remote = manifest
    } catch (error) {
      GLog.logSDK('无法读取远程版本', error)
    }
    return !!this.remote
  }

  private get changed() {
    const { assets } = this.remote!
    return Object.keys(assets).filter(path => assets[path]!.md5 !== this.local.assets[path]?.md5)
  }

  private sizeOf(paths: Iterable<string>) {
    return [...paths].reduce((sum, path) => sum + this.remote!.assets[path]!.size, 0)
  }

  /** Bytes. */
  get size() {
    return this.sizeOf(this.changed)
  }

  /**
   * Downloads the missing files. Failed ones are retried as long as each round makes progress. Returns true once the
   * new version is in place.
   */
  async download(onProgress: (share: number) => void): Promise<boolean> {
    const { size, changed } = this
    // Remove files of a cancelled update.
    await GPlatform.callNative('removeFiles', { path: incoming })
    for (;;) {
      const before = this.kept.size
      const missing = changed.filter(path => !this.kept.has(path))
      const fetchNext = async () => {
        for (let path = missing.shift(); path && !this.stopped; path = missing.shift())
          if (await this.fetchAsset(path)) onProgress(size ? this.sizeOf(this.kept) / size : 1)
      }
      await Promise.all(Array.from({ length: atOnce }, fetchNext))
      if (this.stopped) return false
      if (this.kept.size === changed.length) return this.finish()
      if (this.kept.size === before) return false
    }
  }

  private async fetchAsset(path: string): Promise<boolean> {
    try {
      if (path.startsWith('/') || path.split('/').includes('..'))
        throw new Error('Path outside the storage folder')
      const { md5: digest, compressed } = this.remote!.assets[path]!
      const bytes = await this.get(this.remote!.packageUrl + path)
      if (md5(bytes) !== digest) throw new Error('Size or MD5 differs from the manifest')
      await save(path, compressed ? await unpack(bytes) : bytes)
      this.kept.add(path)
      return true
    } catch (error) {
      GLog.logSDK(`更新文件失败:${path}`, error)
      return false
    }
  }

  private async finish() {
    await save('project.json', new TextEncoder().encode(JSON.stringify(this.remote)))
    if (this.stopped) return false
    await GPlatform.callNative('moveFiles', { from: incoming, to: storage })
    return true
  }

  private async get(address: string) {
    const answer = await fetchInTime(address, { signal: this.stopper.signal, cache: 'no-store' })
    if (!answer.ok) throw new Error(`${address}: ${answer.status}`)
    return new Uint8Array(await answer.arrayBuffer())
  }
}

async function save(path: string, bytes: Uint8Array<ArrayBuffer>) {
  const data = await new Promise<string>(resolve => {
    const reader = new FileReader()
    reader.onload = () => resolve((reader.result as string).split(',')[1] ?? '')
    reader.readAsDataURL(new Blob([bytes]))
  })
  await GPlatform.callNative('saveFile', { path: incoming + path, data })
}

async function unpack(bytes: Uint8Array<ArrayBuffer>) {
  const plain = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'))
  return new Uint8Array(await new Response(plain).arrayBuffer())
}
