/** Ends a command with what was done wrong; where the code noticed it says nothing more. */
export function tellMistake(error: unknown): never {
  console.error(error instanceof Error && error.constructor === Error ? error.message : error)
  process.exit(1)
}
