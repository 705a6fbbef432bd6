/** Figures that walk about, as many as the address says (`?figures=30`), each in its layers. */
import { Animation } from '../../src/engine/anim'
import { clock } from '../../src/engine/clock'

const count = Number(new URLSearchParams(location.search).get('figures') ?? 30)
const ground = document.querySelector('main')!
if (!location.search.includes('noclock')) clock.start()

/** A third are heroes in four layers, the others monsters and servitors. */
const looks = (i: number) => {
  if (i % 3 === 0)
    return [`wing${(i % 12) + 1}`, `weapon${(i % 20) + 1}`, `skin${(i % 12) + 1}`, `dun${(i % 12) + 1}`]
  return i % 3 === 1
    ? [`monster${(i % 30) + 1}`]
    : [`shimo1_${(i % 16) + 1}`, `shimo2_${(i % 16) + 1}`, `shimo5_${(i % 8) + 1}`]
}

for (let i = 0; i < count; i++) {
  const figure = document.createElement('div')
  figure.className = 'figure'
  figure.style.scale = '0.55'
  ground.append(figure)
  for (const look of looks(i)) {
    const layer = new Animation(`unitspine/${look}`)
    figure.append(layer.element)
    layer.play('walk', { loop: true })
  }
  const y = 160 + ((i * 211) % 1120)
  const from = (i * 137) % 700
  if (!location.search.includes('still'))
    figure.animate([{ translate: `${from}px ${y}px` }, { translate: `${700 - from}px ${y}px` }], {
      duration: 6000,
      iterations: Number.POSITIVE_INFINITY,
      direction: 'alternate',
    })
}
