export type QueryValues = Record<string, string | number>

/** Small things of a web page. */
export class HtmlTool {
  /** `a=1&b=2`, nothing escaped. */
  static obj2query(values: QueryValues = {}): string {
    return Object.entries(values)
      .map(([name, value]) => `${name}=${value}`)
      .join('&')
  }

  /** As `obj2query`, the names in the order of their characters, capitals first. */
  static sort_ascii(values: QueryValues): string {
    const names = Object.keys(values).sort()
    return HtmlTool.obj2query(Object.fromEntries(names.map(name => [name, values[name]!])))
  }

  /** What stands behind the "?", nothing decoded. */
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

  /** How many pixels of the screen make a hundred of the page. */
  static getCurRatio(): number {
    return Math.round((devicePixelRatio || 0) * 100)
  }
}
