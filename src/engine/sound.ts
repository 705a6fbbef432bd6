import { addressOf } from './files'
import { fetchStubbornly } from './inTime'
import { render, type Score } from './synth'

const sounds = new Map<string, Promise<AudioBuffer | undefined>>()

/** Browsers let a page sound only after a first touch. */
let awake: Promise<AudioContext> | undefined
let speaker: AudioContext | undefined

function wake(): Promise<AudioContext> {
  awake ??= new Promise(resolve => {
    const start = () => {
      speaker ??= new AudioContext()
      // A phone call or another app silences the page until it is touched again.
      if (speaker.state !== 'running') speaker.resume()
      resolve(speaker)
    }
    for (const touch of ['pointerup', 'keydown']) addEventListener(touch, start, true)
    if (navigator.userActivation?.hasBeenActive) start()
  })
  return awake
}

function load(path: string) {
  let sound = sounds.get(path)
  if (!sound) {
    sound = fetchStubbornly(addressOf(`${path}.json`))
      .then(answer => (answer.ok ? answer.json() : undefined))
      .then((score?: Score) => score && render(score))
      .catch(() => {
        sounds.delete(path)
        return undefined
      })
    sounds.set(path, sound)
  }
  return sound
}

/** Plays one sound at a time; the last one asked for is heard, however long it loads. */
export class SoundChannel {
  private asked?: symbol
  private playing?: { source: AudioBufferSourceNode; level: GainNode }
  private loudness = 1

  /** Before the first touch a sound that loops waits, any other is dropped. A missing file is silent. */
  async play(path: string, { loop = false } = {}) {
    this.stop()
    const waking = wake()
    if (!loop && !speaker) return
    const asked = Symbol(path)
    this.asked = asked
    const [context, sound] = await Promise.all([waking, load(path)])
    if (this.asked !== asked || !sound) return
    const level = new GainNode(context, { gain: this.loudness })
    const source = new AudioBufferSourceNode(context, { buffer: sound, loop })
    source.connect(level).connect(context.destination)
    source.start()
    this.playing = { source, level }
  }

  stop() {
    this.asked = undefined
    if (!this.playing) return
    const { source, level } = this.playing
    const now = level.context.currentTime
    level.gain.setTargetAtTime(0, now, 0.03)
    source.stop(now + 0.2)
    this.playing = undefined
  }

  get volume() {
    return this.loudness
  }
  set volume(volume: number) {
    this.loudness = volume
    this.playing?.level.gain.setTargetAtTime(volume, this.playing.level.context.currentTime, 0.02)
  }
}
