/** Shows something, and calls `onEnd` when the next one may come. */
type Celebration = (onEnd: () => void) => void

const waiting: { show: Celebration; name?: string }[] = []
const holders = new Set<object>()
let isShowing = false

/**
 * The queue of celebrations: a new level, more power, new items. A screen that they would cover or spoil calls
 * `celebrations.hold(this)` in `onAdded` and `celebrations.release(this)` in `onRemoved`.
 */
export const celebrations = {
  /** A name can be queued only once: the waiting entry shows the latest state. */
  add(show: Celebration, name?: string) {
    if (name && waiting.some(other => other.name === name)) return
    waiting.push({ show, name })
    showNext()
  },

  /** Whether nothing is shown, waiting or held. */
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

  /** Clears the queue when the player leaves. */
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
