import { md5 } from 'js-md5'
import { host } from '../engine/hostBridge'
import type { Point } from '../engine/ui'
import { GLog } from './GLog'
import type { Handler } from './Handler'

type Fields = Record<string, unknown>

/** RGBA, four bytes a pixel. */
type Pixels = Uint8Array | Uint8ClampedArray

export class SimpleTool {
  // --- geometry

  static angle2Rad(degrees: number) {
    return (degrees * Math.PI) / 180
  }

  static rad2Angle(radians: number) {
    return (radians * 180) / Math.PI
  }

  /** The direction from the second point to the first, in degrees. */
  static point2Angle(x1: number, y1: number, x2: number, y2: number) {
    return SimpleTool.rad2Angle(Math.atan2(y1 - y2, x1 - x2))
  }

  static calculateEllipsePoint(a: number, b: number, percent: number): Point {
    const angle = (percent / 100) * 2 * Math.PI
    return { x: a * Math.cos(angle), y: b * Math.sin(angle) }
  }

  static rotateVector2({ x, y }: Point, radians: number): Point {
    const [sin, cos] = [Math.sin(radians), Math.cos(radians)]
    return { x: x * cos - y * sin, y: x * sin + y * cos }
  }

  static getSum(a: number, b: number) {
    return ((a + b) * (b - a)) / 2
  }

  static mod(a: number, b: number) {
    return a % b
  }

  static IF<T>(condition: unknown, a: T, b: T): T {
    return condition ? a : b
  }

  // --- chance

  /** A random integer from low to high, both included, or with `whole = false` any number in between. */
  static random(low: number, high: number, whole = true): number {
    if (low === high) return low
    const first = Math.min(low, high)
    const drawn = first + Math.random() * (Math.max(low, high) + 1 - first)
    return Math.min(whole ? Math.floor(drawn) : drawn, high)
  }

  static randomN(low: number, high: number, count: number, whole = true): number[] {
    return Array.from({ length: count }, () => SimpleTool.random(low, high, whole))
  }

  static randomOne<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(Math.random() * list.length)]
  }

  /** Up to `count` different elements, at random. */
  static randomArray<T>(list: readonly T[], count: number): T[] {
    return SimpleTool.randomArrayIdx(list, count).map(at => list[at]!)
  }

  static randomArrayIdx(list: readonly unknown[], count: number): number[] {
    const left = [...list.keys()]
    const drawn = Math.min(count, left.length)
    return Array.from({ length: drawn }, () => left.splice(SimpleTool.random(0, left.length - 1), 1)[0]!)
  }

  // --- records and lists

  /** Copies records, server messages and lists recursively. Class instances are shared. */
  static deepCopy<T>(value: T): T {
    if (Array.isArray(value)) return value.map(SimpleTool.deepCopy) as T
    if (!isRecord(value)) return value
    const members = Object.entries(value).map(([key, inner]) => [key, SimpleTool.deepCopy(inner)])
    return Object.assign(Object.create(Object.getPrototypeOf(value)), Object.fromEntries(members))
  }

  /**
   * Merges two lists of records. Records with the same value of `member` become one, and their other members are added
   * up.
   */
  static mergeArrayByProp<T extends object>(a: readonly T[], b: readonly T[], member: keyof T): T[] {
    const merged = a.map(record => {
      const other = b.find(each => each[member] === record[member])
      if (!other) return record
      const sums = Object.entries(other).map(([key, value]) => [
        key,
        ((record as Fields)[key] as number) + value,
      ])
      return { ...Object.fromEntries(sums), [member]: record[member] } as T
    })
    return [...merged, ...b.filter(record => !a.some(each => each[member] === record[member]))]
  }

  static findArrayByProp<T extends object>(
    list: readonly T[],
    member: keyof T,
    value: unknown,
  ): T | undefined {
    return list.find(record => isSame(record[member], value))
  }

  static isMatchArray(list: readonly unknown[], value: unknown): boolean {
    return list.some(each => isSame(each, value))
  }

  /** Logs every member recursively, and passes plain ones to the handler as (name, value). */
  static walkObject(value: object, handler?: Handler) {
    GLog.logD('walkObject---------')
    for (const [name, member] of Object.entries(value)) {
      GLog.logD(`key is ${name} value is ${member}`)
      if (typeof member === 'object' && member) SimpleTool.walkObject(member, handler)
      else handler?.runWith([name, member])
    }
  }

  /** The built-in type: `Object`, `Array`, `Date`. */
  static _getClass(value: unknown): string {
    return Object.prototype.toString.call(value).slice('[object '.length, -1)
  }

  static getClassName(value: object): string {
    return value.constructor.name
  }

  // --- clipboard, hashes, addresses

  static md5(text: string): string {
    return md5(text)
  }

  /** Returns whether the page could copy. The result of a host is not known. */
  static copyToClipboard(text: string): boolean {
    if (host.present) {
      host.call('setClipboardData', text)
      return false
    }
    const field = document.createElement('textarea')
    field.value = text
    field.style.cssText = 'position: fixed; opacity: 0'
    document.body.append(field)
    field.select()
    try {
      return document.execCommand('copy')
    } catch (error) {
      GLog.logE('无法复制到剪贴板:', error)
      return false
    } finally {
      field.remove()
    }
  }

  /** Returns the address of the QR code's picture, for `Picture.url`. */
  static async createQRCode(content: string): Promise<string> {
    const { renderSVG } = await import('uqr')
    return `data:image/svg+xml,${encodeURIComponent(renderSVG(content))}`
  }

  static isIPAddressOrDomain(text: string): boolean {
    return addressForms.some(form => form.test(text))
  }

  // --- pictures

  /** Lets the host save a part of the screen. The handler receives its path, or nothing if that failed. */
  static async captureScreenshot(
    fileName: string,
    handler: Handler,
    x: number,
    y: number,
    width: number,
    height: number,
  ) {
    const path = await host.call('captureScreen', JSON.stringify({ fileName, x, y, width, height }))
    if (!path) GLog.logE(host.present ? '保存文件失败' : '浏览器无法截屏')
    handler.runWith(path || undefined)
  }

  /**
   * Lets the host save the pixels as a picture. The handler receives its path and the pixels, or nothing if that
   * failed. Without a host it receives the file's name and the pixels at once.
   */
  static async saveImageData(
    pixels: Pixels,
    width: number,
    height: number,
    fileName: string,
    handler?: Handler,
  ) {
    if (!host.present) {
      handler?.runWith([fileName, pixels])
      return
    }
    const image = SimpleTool.pixelArrayToBase64(pixels, width, height)
    const path = await host.call('saveImage', JSON.stringify({ fileName, image }))
    GLog.logE(path ? '保存文件成功' : '保存文件失败')
    handler?.runWith(path ? [path, pixels] : undefined)
  }

  /** Mirrors horizontally. */
  static flipX(pixels: Pixels, width: number, height: number): Uint8Array {
    return rearranged(pixels, width, height, (x, y) => y * width + width - 1 - x)
  }

  /** Mirrors vertically. */
  static flipY(pixels: Pixels, width: number, height: number): Uint8Array {
    return rearranged(pixels, width, height, (x, y) => (height - 1 - y) * width + x)
  }

  /** A part of a picture as a PNG data URL. */
  static textureToBase64(texture: CanvasImageSource, x = 0, y = 0, width: number, height: number): string {
    return drawn(width, height, canvas => canvas.drawImage(texture, x, y, width, height, 0, 0, width, height))
  }

  static pixelArrayToBase64(pixels: Pixels, width: number, height: number): string {
    const image = new ImageData(new Uint8ClampedArray(pixels), width, height)
    return drawn(width, height, canvas => canvas.putImageData(image, 0, 0))
  }
}

function rearranged(pixels: Pixels, width: number, height: number, from: (x: number, y: number) => number) {
  const result = new Uint8Array(width * height * 4)
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const at = from(x, y) * 4
      result.set(pixels.subarray(at, at + 4), (y * width + x) * 4)
    }
  }
  return result
}

function drawn(width: number, height: number, draw: (canvas: CanvasRenderingContext2D) => void): string {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  draw(canvas.getContext('2d')!)
  return canvas.toDataURL()
}

const addressForms = [
  /^\d{1,3}(\.\d{1,3}){3}$/,
  /^[\da-f]{1,4}(:[\da-f]{1,4}){7}$/i,
  /^(?=.*::)(?!.*::.*::)(:|[\da-f]{1,4}:)(:?[\da-f]{1,4}|:){0,7}$/i,
  /^[a-z\d.-]+\.[a-z]{2,}$/i,
]

/** The prototype of a server message is a plain record with the defaults of unset fields. */
const isRecord = (value: unknown): value is Fields => {
  if (typeof value !== 'object' || value === null) return false
  const behind = Object.getPrototypeOf(value)
  return behind === Object.prototype || (isRecord(behind) && !Object.hasOwn(behind, 'constructor'))
}

/** Compares a number and its text as equal. */
const isSame = (a: unknown, b: unknown) =>
  a === b || (typeof a !== 'object' && typeof b !== 'object' && String(a) === String(b))
