import { readFileSync } from 'node:fs'

const parts: Record<string, { kind: string; height?: number }> = JSON.parse(
  readFileSync('assets/anim/units/servitors.json', 'utf8'),
)
/** Pixels from the top of the body to the ornament on the cap. */
const capHeight = 46

export default Object.fromEntries(
  Object.entries(parts).map(([skin, { kind, height = 0 }]) => [
    skin.replace('shimo', ''),
    { skin, canopy_shifting: height, jewelry_shifting: kind === 'jewel' ? capHeight : 0 },
  ]),
)
