/** Negative when the second version is newer. Parts are compared as numbers, so 1.0.9 is older than 1.0.10. */
export function compareVersions(local: string, remote: string): number {
  const parts = remote.split('.')
  const own = local.split('.')
  for (const [index, part] of own.entries()) {
    const difference = (Number.parseInt(part, 10) || 0) - (Number.parseInt(parts[index] ?? '', 10) || 0)
    if (difference) return difference
  }
  return parts.length > own.length ? -1 : 0
}

/** A size such as 300K or 2M, rounded up. */
export function sizeText(bytes: number): string {
  const kilobytes = bytes / 1024
  return kilobytes < 1024 ? `${Math.ceil(kilobytes)}K` : `${Math.ceil(kilobytes / 1024)}M`
}
