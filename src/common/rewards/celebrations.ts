/** Shows something, and says when the next may come. */
type Celebration = (onEnd: () => void) => void

const waiting: { show: Celebration; name?: string }[] = []
const holders = new Set<object>()
let isShowing = false

/**
 * What celebrates comes one after the other: a new level, more power, what was gained. A screen that it would
 * cover or give away holds it back from `onAdded`, `celebrations.hold(this)`, to `onRemoved`,
 * `celebrations.release(this)`.
 */
export const celebrations = {
  /** One that waits under a name stands for all later ones of that name. */
  add(show: Celebration, name?: string) {
    if (name && waiting.some(other => other.name === name)) return
    waiting.push({ show, name })
    showNext()
  },

  /** Nothing is celebrated, and nothing is held back. */
  get isOver() {
    return !isShowing && !waiting.length && !holders.size
  },

  hold(screen: object) {
    holders.add(screen)
  },

  release(screen: object) {
    holders.delete(screen)
    showNext()
  },

  /** What waits is for a player who has left. */
  forget() {
    waiting.length = 0
    holders.clear()
  },
}

function showNext() {
  if (isShowing || holders.size) return
  const next = waiting.shift()
  if (!next) return
  isShowing = true
  const onEnd = () => {
    isShowing = false
    showNext()
  }
  try {
    next.show(onEnd)
  } catch (error) {
    onEnd()
    throw error
  }
}
