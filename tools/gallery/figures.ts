/**
 * Every figure and effect on one page. A tap on a button plays that action everywhere. In the address, `?only=skin`
 * shows only names that contain this text, and `?action=atk&at=300` stops the action after 300 ms for a screenshot.
 */
import { lengths } from '#gen/anim'
import servitors from '../../assets/anim/units/servitors.json'
import { Animation } from '../../src/engine/anim'
import { clock } from '../../src/engine/clock'

const asked = new URLSearchParams(location.search)
/**
 * The text is read as a case-sensitive regular expression, so `?only=skin1$` shows `unit/skin1`
 * but leaves out `unit/skin10`.
 */
const files = Object.keys(lengths).filter(file => new RegExp(asked.get('only') ?? '').test(file))
/**
 * Collects each animation that `show` makes, so that `play` and the screenshot timer reach them
 * all without searching the page.
 */
const shown: Animation[] = []

/** A file, its height above the ground, and its distance to the right, in pixels. */
type Layer = [path: string, height?: number, x?: number]

/**
 * Puts the layers into one holder in the order of the list, and records each in `shown`.
 */
function show(section: HTMLElement, name: string, layers: Layer[], kind: string) {
  const figure = document.createElement('figure')
  figure.className = kind
  const holder = document.createElement('div')
  for (const [path, height = 0, x = 0] of layers) {
    const animation = new Animation(path)
    // CSS counts `top` downwards, so a height of 46 becomes `-46px`, which is 46 pixels up.
    animation.element.style.top = `${-height}px`
    animation.element.style.left = `${x}px`
    holder.append(animation.element)
    shown.push(animation)
  }
  const caption = document.createElement('figcaption')
  caption.textContent = name
  figure.append(holder, caption)
  section.append(figure)
}

/**
 * Without names there is no heading either, so a narrow `only` leaves no bare sections behind. If
 * `layers` isn't given, each name is a figure of one layer.
 */
function section(title: string, names: string[], kind: string, layers = (name: string): Layer[] => [[name]]) {
  if (!names.length) return
  const element = document.createElement('section')
  element.innerHTML = `<h2>${title}</h2>`
  document.body.append(element)
  for (const name of names) show(element, name.split('/')[1]!, layers(name), kind)
}

const starting = (start: string) => files.filter(file => file.startsWith(`unit/${start}`))
const heroes = starting('skin')
/**
 * Picks one file of a kind by position and starts again after the last: with 4 files, `i` = 5
 * gives index 1. If the filter left none of that kind, the result has no layers, and the spread in
 * the caller adds nothing.
 */
const some = (kind: string, i: number, height?: number, x?: number): Layer[] => {
  const all = starting(kind)
  return all.length ? [[all[i % all.length]!, height, x]] : []
}
section('Dressed', heroes, 'unit', name => {
  const i = heroes.indexOf(name)
  return [
    ...some('wing', i),
    ...some('weapon', i),
    [name],
    ...some('companion', i, 160, -105),
    ...some('dun', i),
  ]
})
section('Servitors', starting('shimo2_'), 'unit', name => {
  // The position among the filtered names, not the number in the name. The other parts are chosen
  // by this position too.
  const i = starting('shimo2_').indexOf(name)
  const { height } = servitors[name.split('/')[1] as 'shimo2_1']
  return [
    ...some('shimo1_', i),
    [name],
    ...some('shimo3_', i, height),
    ...some('shimo4_', i, height + 46),
    ...some('shimo5_', i),
  ]
})
section(
  'Figures',
  files.filter(file => file.startsWith('unit/')),
  'unit',
)
section(
  'Effects',
  files.filter(file => file.startsWith('uieffect/')),
  'effect',
)

function play(action: string) {
  for (const animation of shown) {
    animation.play(animation.path.startsWith('unit') ? action : undefined, { loop: true })
  }
}

const header = document.querySelector('header')!
for (const action of ['idle', 'walk', 'atk', 'hurt']) {
  const button = document.createElement('button')
  button.textContent = action
  button.onclick = () => play(action)
  header.append(button)
}
clock.start()
play(asked.get('action') ?? 'idle')
const at = asked.get('at')
// The address gives text, so `?at=0` counts as given and stops at the first moment.
if (at) {
  setTimeout(() => {
    for (const animation of shown) {
      // The motions run inside each animation's shadow tree, so they are asked for there. The
      // title changes only after all are stopped, which tells a screenshot tool that the page is
      // ready.
      for (const motion of animation.element.shadowRoot!.getAnimations()) {
        motion.pause()
        motion.currentTime = Number(at)
      }
    }
    document.title = 'stopped'
  }, 1500)
}
