const told = new Set<string>()
let tell = (address: string) => console.error(`Missing: ${address}`)

/** Calls the listener once for each picture, animation or sound that is missing or fails to load. */
export function onMissing(listener: (address: string) => void) {
  tell = listener
}

export function reportMissing(address: string) {
  if (told.has(address)) return
  told.add(address)
  tell(address)
}
