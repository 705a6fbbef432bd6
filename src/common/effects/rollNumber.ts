import { type Tween, tween } from '../../engine/tween'

/** Counts from one value to another in integers. The first one shows at once. */
export function rollNumber(from: number, to: number, show: (value: number) => void): Tween {
  const shown = { value: from }
  const onUpdate = () => show(Math.round(shown.value))
  onUpdate()
  return tween(shown, { value: to }, 500, { ease: 'quadOut', onUpdate })
}
