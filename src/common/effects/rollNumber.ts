import { type Tween, tween } from '../../engine/tween'

/** Shows the whole numbers on the way from one value to another, the first one at once. */
export function rollNumber(from: number, to: number, show: (value: number) => void): Tween {
  const shown = { value: from }
  const onUpdate = () => show(Math.round(shown.value))
  onUpdate()
  return tween(shown, { value: to }, 500, { ease: 'quadOut', onUpdate })
}
