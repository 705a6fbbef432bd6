/** Milliseconds. Stepped animations take one beat a step, or half a beat. */
const beat = 100

/**
 * The last beat before a time on the page's timeline. Loops that start on a beat step together, and the browser has
 * nothing to draw in between.
 */
export const onBeat = (time: number) => time - (time % beat)

/** Aligns the loops of style sheets with the beat as well. */
export function keepBeat() {
  document.addEventListener('animationstart', ({ target }) => {
    // The browser may not have set the start time yet.
    for (const motion of (target as Element).getAnimations())
      if (motion.effect!.getTiming().iterations === Number.POSITIVE_INFINITY)
        motion.startTime = onBeat(Number(motion.startTime ?? document.timeline.currentTime))
  })
}
