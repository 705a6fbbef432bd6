import {
  closeSync,
  fdatasyncSync,
  openSync,
  readdirSync,
  readFileSync,
  rmSync,
  truncateSync,
  writeSync,
} from 'node:fs'
import { join } from 'node:path'

/** Contents of files, by their path in the folder. */
export type Texts = Map<string, Buffer>

const lineEnd = 10
const volume = /^journal-(\d+)$/

/**
 * The journal contains changes that aren't in their files yet. Each record is a line with names and lengths, followed
 * by the texts. An incomplete record at the end is ignored, as no client has heard of it. While the files are updated
 * from older volumes, new changes go into a further one.
 */
export class Journal {
  /** The volumes whose changes this process has read or written. */
  private volumes: number[] = []
  private number: number
  private file?: number
  /** Length of the complete records in the current volume, in bytes. */
  private size = 0
  /** Size of all volumes from which the files haven't been updated yet, in bytes. */
  weight = 0
  private isTorn = false

  constructor(
    private readonly folder: string,
    private readonly flush: boolean,
  ) {
    this.volumes = readdirSync(folder)
      .flatMap(name => volume.exec(name)?.[1] ?? [])
      .map(Number)
      .sort((a, b) => a - b)
    this.number = (this.volumes.at(-1) ?? 0) + 1
  }

  private path(number: number) {
    return join(this.folder, `journal-${number}`)
  }

  read(): Texts {
    const changes: Texts = new Map()
    for (const path of this.volumes.map(number => this.path(number))) {
      try {
        readVolume(readFileSync(path), changes)
      } catch (error) {
        throw new Error(`Cannot read ${path}`, { cause: error })
      }
    }
    return changes
  }

  /** Writes all changes permanently or, if it throws, none. */
  write(changes: readonly (readonly [name: string, text: Buffer])[]) {
    const names = JSON.stringify(changes.map(([name, text]) => [name, text.length]))
    const record = Buffer.concat([
      Buffer.from(`${names}\n`),
      ...changes.map(([, text]) => text),
      Buffer.of(lineEnd),
    ])
    this.cut()
    if (this.file === undefined) {
      this.file = openSync(this.path(this.number), 'a')
      this.volumes.push(this.number)
    }
    this.isTorn = true
    for (let written = 0; written < record.length; ) written += writeSync(this.file, record, written)
    if (this.flush) fdatasyncSync(this.file)
    this.isTorn = false
    this.size += record.length
    this.weight += record.length
  }

  /** Removes an incomplete record. Opens the file anew, as a drive that was disconnected never continues the old one. */
  private cut() {
    if (!this.isTorn) return
    this.close()
    truncateSync(this.path(this.number), this.size)
    this.isTorn = false
  }

  private close() {
    const { file } = this
    // Even if `closeSync` fails, the system has closed the file.
    this.file = undefined
    if (file !== undefined) closeSync(file)
  }

  /** Begins a new volume. Returns the number of the previous one. */
  turnOver() {
    this.cut()
    this.close()
    this.size = 0
    return this.number++
  }

  /** Deletes all volumes up to this one, as their changes are in the files now. */
  forget(last: number) {
    for (const number of this.volumes) if (number <= last) rmSync(this.path(number), { force: true })
    this.volumes = this.volumes.filter(number => number > last)
    this.weight = this.size
  }
}

/** After a power failure, the last record can contain zeros where it wasn't written. JSON contains none. */
function readVolume(whole: Buffer, changes: Texts) {
  const gap = whole.indexOf(0)
  const bytes = gap < 0 ? whole : whole.subarray(0, gap)
  for (let at = 0; at < bytes.length; ) {
    let end = bytes.indexOf(lineEnd, at)
    if (end < 0) return
    const texts: [string, Buffer][] = []
    for (const [name, length] of JSON.parse(bytes.toString('utf8', at, end++)) as [string, number][]) {
      texts.push([name, bytes.subarray(end, end + length)])
      end += length
    }
    if (bytes[end] !== lineEnd) return
    for (const [name, text] of texts) changes.set(name, text)
    at = end + 1
  }
}
