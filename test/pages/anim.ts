/*
 * Offers animations, sounds and the running game clock to a test through one global object,
 * `stage`. It also wraps the start of audio sources, so that a test can see which sounds began and
 * on which contexts.
 */
import { Animation, loadAnimation } from '../../src/engine/anim'
import { clock } from '../../src/engine/clock'
import { SoundChannel } from '../../src/engine/sound'

clock.start()

function add(path: string, holder: Element = document.body) {
  const animation = new Animation(path)
  holder.append(animation.element)
  return animation
}

/** Resolves when the game clock has advanced by `time` milliseconds. */
const pass = (time: number) =>
  new Promise<void>(resolve => {
    // From 1000, a pass of 500 ends at 1500. A tick at 1400 just asks to be woken at 1500 again.
    const end = clock.now + time
    const tick = () => {
      if (clock.now < end) return clock.wake(end)
      clock.remove(tick)
      resolve()
    }
    clock.add(tick)
    clock.wake(end)
  })

/** Length in seconds of each sound that the page has started. */
const heard: number[] = []
const speakers = new Set<BaseAudioContext>()
/**
 * Kept before the replacement, which would otherwise call itself without end.
 */
const { start } = AudioBufferSourceNode.prototype
AudioBufferSourceNode.prototype.start = function (...args) {
  if (this.context instanceof AudioContext) {
    heard.push(Math.round(this.buffer!.duration))
    speakers.add(this.context)
  }
  start.apply(this, args)
}

export const stage = { add, loadAnimation, pass, heard, speakers, channel: new SoundChannel() }
Object.assign(globalThis, { stage })
