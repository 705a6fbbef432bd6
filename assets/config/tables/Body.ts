import { readdirSync, readFileSync } from 'node:fs'

const folder = 'assets/anim/units'
/** Pixels from the feet to the health bar of a figure of plain size. */
const height = 250

/** One row for each drawn figure, and for each weapon, shield and pair of wings. */
export default Object.fromEntries(
  readdirSync(folder).flatMap(file => {
    const units: Record<string, { size?: number }> = JSON.parse(readFileSync(`${folder}/${file}`, 'utf8'))
    return Object.entries(units).map(([name, { size = 1 }]) => [
      name,
      {
        skin_path: file.replace('.json', ''),
        body_act: ['idle', 'walk', 'atk', 'hurt'],
        blood_height: Math.round(height * Math.min(size, 2)),
      },
    ])
  }),
)
