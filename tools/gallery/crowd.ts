/** Figures that walk about, as many as the address says (`?figures=30`), each in its layers. */
import servitors from '../../assets/anim/units/servitors.json'
import { Animation, loadAnimation } from '../../src/engine/anim'
import { clock } from '../../src/engine/clock'

const count = Number(new URLSearchParams(location.search).get('figures') ?? 30)
const ground = document.querySelector('main')!
clock.start()

/** The figures that walk about in the game: servitors in their five parts, and every third a fairy. */
const layers = (i: number): [look: string, height?: number][] => {
  if (i % 3 === 2) return [[`fairy${(i % 16) + 1}`]]
  const id = (i % 16) + 1
  const { height } = servitors[`shimo2_${id}` as 'shimo2_1']
  return [
    [`shimo1_${id}`],
    [`shimo2_${id}`],
    [`shimo3_${id}`, height],
    [`shimo4_${id}`, height + 46],
    [`shimo5_${(i % 8) + 1}`],
  ]
}

const loads: Promise<boolean>[] = []
for (let i = 0; i < count; i++) {
  const figure = document.createElement('div')
  figure.className = 'figure'
  figure.style.scale = '0.7'
  ground.append(figure)
  for (const [look, height = 0] of layers(i)) {
    const path = `unitspine/${look}`
    loads.push(loadAnimation(path))
    const layer = new Animation(path)
    layer.element.style.top = `${-height}px`
    figure.append(layer.element)
    layer.play('walk', { loop: true })
  }
  const y = 160 + ((i * 211) % 1120)
  const from = (i * 137) % 700
  figure.animate([{ translate: `${from}px ${y}px` }, { translate: `${700 - from}px ${y}px` }], {
    duration: 6000,
    iterations: Number.POSITIVE_INFINITY,
    direction: 'alternate',
  })
}

await Promise.all(loads)
Object.assign(globalThis, { isCrowded: true })
