/** What notches, corners and system bars cover at each side of the screen, in design pixels; 0 in most browsers. */
export const safeArea = { top: 0, right: 0, bottom: 0, left: 0 }

type Side = keyof typeof safeArea

/** Reads the insets anew: the stage does, whenever its size changes. */
export function readSafeArea(scale: number) {
  const probe = document.createElement('div')
  document.body.append(probe)
  for (const side of Object.keys(safeArea) as Side[]) {
    probe.style.width = `env(safe-area-inset-${side}, 0px)`
    safeArea[side] = Math.ceil(Number.parseFloat(getComputedStyle(probe).width) / scale)
    // For style sheets: `top: var(--safe-top)`.
    document.documentElement.style.setProperty(`--safe-${side}`, `${safeArea[side]}px`)
  }
  probe.remove()
}
