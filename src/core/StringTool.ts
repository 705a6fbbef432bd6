const steps: [number, string][] = [
  [1e24, 'uu'],
  [1e21, 'cc'],
  [1e18, 'bb'],
  [1e15, 'aa'],
  [1e12, 'T'],
  [1e9, 'B'],
  [1e6, 'M'],
]

const digitNames = '零一二三四五六七八九'
const placeNames = ['', ...'十百千万十百千亿十百千万十百千亿']

type Value = string | number

/** Formats numbers and templates. */
export class StringTool {
  private static theme: [search: string, replacement: string][] = []

  /** The short form of a count, such as 86.4K. It is truncated, never rounded. Empty for a missing value. */
  static formatNumberThousand(value: number | null | undefined, decimals = 1): string {
    if (value === null || value === undefined) return ''
    if (value < 10_000) return String(Math.floor(value))
    const [divisor, suffix] = steps.find(([limit]) => value > limit) ?? [1000, 'K']
    const quotient = value / divisor
    const text = value % divisor === 0 ? String(quotient) : StringTool.formatDecimal2(quotient, decimals)
    return text + suffix
  }

  static formatDecimal(value: number | null | undefined, decimals = 1): string {
    return value?.toFixed(decimals) ?? ''
  }

  /** Truncates to the decimals: 1.99 becomes 1.9. */
  static formatDecimal2(value: number, decimals: number): string {
    const [whole = '', fraction = ''] = String(value).split('.')
    return decimals > 0 ? `${whole}.${fraction.slice(0, decimals).padEnd(decimals, '0')}` : whole
  }

  /** Replaces the first `{0}`, `{1}` and so on with the value at that position. */
  static paramFormat(text: string, values: readonly Value[]): string {
    const left = new Map(values.map((value, position) => [`{${position}}`, String(value)]))
    return text.replace(/\{\d+\}/g, place => {
      const value = left.get(place) ?? place
      left.delete(place)
      return value
    })
  }

  static isNumeric(value: unknown): boolean {
    if (typeof value === 'number') return true
    return typeof value === 'string' && /^[+-]?(\d+(\.\d+)?|\.\d+)(e[+-]?\d+)?$/i.test(value)
  }

  static trim(text: string | null | undefined): string {
    return text?.trim() ?? ''
  }

  /** Pads to exactly this many digits. A longer number keeps its last ones. */
  static repairNumber(value: number, width = 2): string {
    return String(value).padStart(width, '0').slice(-width)
  }

  static startWith(text: string, start: string): boolean {
    return text.startsWith(start)
  }

  static endWith(text: string, end: string): boolean {
    return text.endsWith(end)
  }

  /** Counts characters. An emoji is one. */
  static getStringLen(text: string): number {
    return [...text].length
  }

  /** 105 becomes 一百零五. Up to 17 digits. */
  static convertToChinaNum(value: number | null | undefined): string {
    if (!value) return '零'
    const digits = [...String(value)]
    return digits
      .map((digit, at) => digitNames[Number(digit)]! + placeNames[digits.length - 1 - at])
      .join('')
      .replace(/零[千百十]/g, '零')
      .replace(/十零/g, '十')
      .replace(/零+/g, '零')
      .replace(/零([亿万])/g, '$1')
      .replace(/亿万/g, '亿')
      .replace(/零$/, '')
      .replace(/^一十/, '十')
  }

  /** Words that `convertToBlack` replaces. */
  static setStringTheme(searches: string[], replacements: string[]) {
    StringTool.theme = searches.map((search, at) => [search, replacements[at] ?? ''])
  }

  static convertToBlack(text: string): string {
    return StringTool.theme.reduce((result, [search, by]) => result.replace(search, () => by), text)
  }
}
