import { readdirSync, readFileSync } from 'node:fs'

const folder = 'assets/anim/units'

/**
 * Height in pixels from the feet to the top of a figure of normal size, by kind. Heroes and their equipment use
 * `heroHeight`.
 */
const heights: Record<string, number> = {
  ...{ slime: 130, bat: 185, mushroom: 165, beast: 165, plant: 192, bird: 172, ghost: 168, crab: 130 },
  ...{ golem: 190, imp: 195, dragon: 210 },
}
const heroHeight = 232
/** Pixels that a hat adds; unlisted ones add `crownHeight`. */
const hats: Record<string, number> = { band: 0, laurel: 0, flower: 0, top: 52, wizard: 58 }
const crownHeight = 30
/** Pixels between the figure and its health bar. */
const gap = 18

interface Unit {
  kind?: string
  size?: number
  hat?: string
}

const barHeight = ({ kind = '', size = 1, hat }: Unit) =>
  Math.round(((heights[kind] ?? heroHeight) + (hat ? (hats[hat] ?? crownHeight) : 0)) * size) + gap

/** One row for each drawn figure, and for each weapon, shield and pair of wings. */
export default Object.fromEntries(
  readdirSync(folder).flatMap(file => {
    const units: Record<string, Unit> = JSON.parse(readFileSync(`${folder}/${file}`, 'utf8'))
    return Object.entries(units).map(([name, unit]) => [
      name,
      {
        skin_path: file.replace('.json', ''),
        body_act: ['idle', 'walk', 'atk', 'hurt'],
        blood_height: barHeight(unit),
      },
    ])
  }),
)
