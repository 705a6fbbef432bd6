const told = new Set<string>()
let tell = (address: string) => console.error(`Missing: ${address}`)

/** Whoever keeps a log hears once of each picture and animation that was asked for and is not there. */
export function onMissing(listener: (address: string) => void) {
  tell = listener
}

export function reportMissing(address: string) {
  if (told.has(address)) return
  told.add(address)
  tell(address)
}
