/** Mixes a colour with another one: `share` 0 keeps it, 1 replaces it. */
function mix(colour: string, other: string, share: number) {
  // Expects `#` and six hex digits: `#1d1030` becomes 29, 16, 48.
  const channels = (text: string) => [1, 3, 5].map(at => Number.parseInt(text.slice(at, at + 2), 16))
  const to = channels(other)
  const mixed = channels(colour).map((value, i) => Math.round(value + (to[i]! - value) * share))
  return `#${mixed.map(value => value.toString(16).padStart(2, '0')).join('')}`
}

/**
 * White with the usual share becomes `#c7c3cb`: red goes from 255 a quarter of the way to 29,
 * which is 198.5, rounded to 199.
 */
export const dark = (colour: string, share = 0.25) => mix(colour, '#1d1030', share)
export const light = (colour: string, share = 0.3) => mix(colour, '#ffffff', share)
