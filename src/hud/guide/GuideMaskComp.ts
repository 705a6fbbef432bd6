import { GuideMaskCompUI } from '#gen/ui/Guide'
import type { Box } from './guidePlace'

/** Darkens the screen and blocks taps, except on a control. */
export class GuideMaskComp extends GuideMaskCompUI {
  setBgColor(colour: number) {
    this.nd_dark.visible = colour > 0
  }

  /** The area that stays bright and can be tapped. Without one, everything is blocked. */
  setHole(hole?: Box, corner = 0) {
    this.nd_dark.element.style.clipPath = hole ? allBut(hole, corner) : ''
    this.nd_graph.element.style.clipPath = hole ? allBut(hole, 0) : ''
  }
}

function allBut({ x, y, width, height }: Box, r: number) {
  const turn = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`
  const hole =
    `M${x + r} ${y}h${width - 2 * r}${turn(r, r)}v${height - 2 * r}${turn(-r, r)}` +
    `h${2 * r - width}${turn(-r, -r)}v${2 * r - height}${turn(r, -r)}Z`
  return `path(evenodd, "M-4000-4000H8000V8000H-4000Z${hole}")`
}
