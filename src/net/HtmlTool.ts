export type QueryValues = Record<string, string | number>

/** Helpers for web addresses. */
export class HtmlTool {
  /** Returns `a=1&b=2` without escaping. */
  static obj2query(values: QueryValues = {}): string {
    return Object.entries(values)
      .map(([name, value]) => `${name}=${value}`)
      .join('&')
  }

  /** Like `obj2query`, sorted by character code, so capitals come first. */
  static sort_ascii(values: QueryValues): string {
    const names = Object.keys(values).sort()
    return HtmlTool.obj2query(Object.fromEntries(names.map(name => [name, values[name]!])))
  }

  /** The query parameters, not decoded. */
  static getUrlParams(address = location.href): Record<string, string | undefined> {
    const start = address.indexOf('?') + 1
    const parts = start ? address.slice(start).split('&') : []
    return Object.fromEntries(parts.map(part => part.split('=')))
  }

  static getCookie(): Record<string, string | undefined> {
    const { cookie } = document
    if (!cookie.includes(';')) return {}
    return Object.fromEntries(cookie.split(';').map(part => part.replace(' ', '').split('=')))
  }

  /** The device's pixel ratio in percent. */
  static getCurRatio(): number {
    return Math.round((devicePixelRatio || 0) * 100)
  }
}
