import { addressOf } from './files'
import { fetchPatiently } from './inTime'
import { render, type Score } from './synth'

const sounds = new Map<string, Promise<AudioBuffer | undefined>>()

/** Browsers allow sound only after the first touch. */
let awake: Promise<AudioContext> | undefined
let speaker: AudioContext | undefined

function wake(): Promise<AudioContext> {
  awake ??= new Promise(resolve => {
    const start = () => {
      speaker ??= new AudioContext()
      followPage()
      resolve(speaker)
    }
    for (const touch of ['pointerup', 'keydown']) addEventListener(touch, start, true)
    document.addEventListener('visibilitychange', followPage)
    if (navigator.userActivation?.hasBeenActive) start()
  })
  return awake
}

/**
 * Mutes the game while the tab is hidden or the phone locked; the music then resumes where it was. After a phone call
 * or another app's sound, the browser may keep the page silent until the next touch.
 */
function followPage() {
  if (document.hidden) speaker?.suspend()
  else if (speaker && speaker.state !== 'running') speaker.resume()
}

/** Silent until the page is touched or shown again, then everything resumes. */
export const pauseSounds = () => speaker?.suspend()

function load(path: string) {
  let sound = sounds.get(path)
  if (!sound) {
    sound = fetchPatiently(addressOf(`${path}.json`))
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

/** Milliseconds. A sound that loads later than this is dropped: it no longer fits what is on the screen. */
const latest = 2000

/** Plays one sound at a time. The latest request wins, however long it loads. */
export class SoundChannel {
  private asked?: symbol
  private playing?: { path: string; source: AudioBufferSourceNode; level: GainNode }
  private loudness = 1

  /**
   * Before the first touch and in a hidden tab, a looping sound waits and any other is dropped. A loop that already
   * plays just goes on. A missing file is silent.
   */
  async play(path: string, { loop = false } = {}) {
    if (loop && this.playing?.source.loop && this.playing.path === path) return
    this.stop()
    const waking = wake()
    if (!loop && !speaker) return
    const asked = Symbol(path)
    this.asked = asked
    const since = performance.now()
    const [context, sound] = await Promise.all([waking, load(path)])
    if (this.asked !== asked || !sound) return
    if (!loop && (document.hidden || performance.now() - since > latest)) return
    const level = new GainNode(context, { gain: this.loudness })
    const source = new AudioBufferSourceNode(context, { buffer: sound, loop })
    source.connect(level).connect(context.destination)
    source.start()
    this.playing = { path, source, level }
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
