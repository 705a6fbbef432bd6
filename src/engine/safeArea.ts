/** Insets of notches, rounded corners and system bars, in design pixels. They are 0 in most browsers. */
export const safeArea = { top: 0, right: 0, bottom: 0, left: 0 }

type Side = keyof typeof safeArea

/** Reads the insets again. The stage calls it whenever its size changes. */
export function readSafeArea(scale: number) {
  const probe = document.createElement('div')
  document.body.append(probe)
  for (const side of Object.keys(safeArea) as Side[]) {
    probe.style.width = `env(safe-area-inset-${side}, 0px)`
    safeArea[side] = Math.ceil(Number.parseFloat(getComputedStyle(probe).width) / scale)
    // Style sheets use it as `top: var(--safe-top)`.
    document.documentElement.style.setProperty(`--safe-${side}`, `${safeArea[side]}px`)
  }
  probe.remove()
}
