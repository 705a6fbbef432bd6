/** Width of every screen in design pixels; the height follows the window, within limits. */
export const designWidth = 750
export const designHeight = 1334

const stage = document.createElement('main')
stage.id = 'stage'
let scale = 1

/**
 * Scales the stage as a whole: to the window's width on a phone, its height following;
 * on a wide window to the design height, centred.
 */
function resize() {
  const narrow = innerWidth / innerHeight <= designWidth / designHeight
  scale = narrow ? innerWidth / designWidth : innerHeight / designHeight
  stage.style.height = `${narrow ? Math.round(innerHeight / scale) : designHeight}px`
  stage.style.left = `${Math.round((innerWidth - designWidth * scale) / 2)}px`
  stage.style.scale = String(scale)
}

export function mountStage() {
  document.body.append(stage)
  resize()
  addEventListener('resize', resize)
  return stage
}

/** A point of the window, in design pixels of the stage. */
export function stagePoint(clientX: number, clientY: number) {
  const box = stage.getBoundingClientRect()
  return { x: (clientX - box.left) / scale, y: (clientY - box.top) / scale }
}
