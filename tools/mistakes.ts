/**
 * Ends a command with an error. A plain `Error` is a mistake of the user, so its message is enough; all others are
 * shown in full.
 */
export function tellMistake(error: unknown): never {
  console.error(error instanceof Error && error.constructor === Error ? error.message : error)
  process.exit(1)
}
