/** Members that give access to a player's session. */
const secrets = new Set(['token', 'reToken', 'user_token'])

/** Formats a value and its members as indented text, with aligned names. */
export function dumpText(value: unknown, name: string, depth: number): string {
  const lines: string[] = []

  const walk = (value: unknown, name: string, start: string, level: number, width: number) => {
    // The width is that of the longest quoted name among the siblings, so their equals signs line
    // up.
    const head = `${start}${plainText(name).padEnd(width)} = `
    // Comes before the type checks, so a secret is masked at any level, even if it is an object.
    if (secrets.has(name)) lines.push(`${head}"***"`)
    else if (typeof value === 'number' || typeof value === 'string') lines.push(head + plainText(value))
    else if (level > depth) lines.push(`${head}*MAX NESTING*`)
    else {
      lines.push(`${head}{`)
      // Null and undefined have no members and print as empty braces.
      const members = Object.entries(value ?? {}).sort(([a], [b]) => (a < b ? -1 : 1))
      const longest = Math.max(0, ...members.map(([member]) => plainText(member).length))
      for (const [member, inner] of members) walk(inner, member, `${start}    `, level + 1, longest)
      lines.push(`${start}}`)
    }
  }

  // The root is level 1: with a depth of 1, its numbers and strings are shown, but an object
  // inside it becomes `*MAX NESTING*`. This limit also ends circular references.
  walk(value, name || '<var>', '- ', 1, 0)
  return lines.map(line => `${line}\n`).join('')
}

export const plainText = (value: unknown) => (typeof value === 'string' ? `"${value}"` : String(value))
