/** Milliseconds. What moves in steps takes this long for each, or half of it. */
const beat = 100

/**
 * The last beat before a time of the page's timeline. Loops that begin on one take their steps together, and between
 * them the browser has nothing to draw.
 */
export const onBeat = (time: number) => time - (time % beat)

/** Puts the loops of style sheets on the beat, too. */
export function keepBeat() {
  document.addEventListener('animationstart', ({ target }) => {
    // The browser may still be about to start them.
    for (const motion of (target as Element).getAnimations())
      if (motion.effect!.getTiming().iterations === Number.POSITIVE_INFINITY)
        motion.startTime = onBeat(Number(motion.startTime ?? document.timeline.currentTime))
  })
}
