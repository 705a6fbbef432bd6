/** Music or a sound as notes: 20 KB play for a minute. */
export interface Score {
  /** Seconds. */
  length: number
  /** Music that repeats. Notes that still ring at the end are mixed into the beginning. */
  loops?: boolean
  notes: Note[]
}

type Note = [start: number, seconds: number, pitch: number, instrument: Instrument, volume: number]

interface Tone {
  /** Oscillators that sound together: shape, multiple of the pitch, share of the volume. */
  waves: [type: OscillatorType, multiple: number, share: number][]
  /** Seconds until full volume, and of the fade after the note. Without `holds` the fade begins at once. */
  attack: number
  fade: number
  holds?: boolean
  /** Low-pass frequency in hertz. */
  cutoff?: number
  /** The pitch slides down to this share of itself. */
  falls?: number
}

const instruments = {
  harp: {
    waves: [
      ['triangle', 1, 0.8],
      ['sine', 2, 0.2],
    ],
    attack: 0.004,
    fade: 0.9,
    cutoff: 3200,
  },
  bell: {
    waves: [
      ['sine', 1, 0.7],
      ['sine', 3, 0.18],
      ['sine', 5.4, 0.08],
    ],
    attack: 0.003,
    fade: 1.3,
  },
  flute: {
    waves: [
      ['sine', 1, 0.75],
      ['triangle', 2, 0.16],
    ],
    attack: 0.05,
    fade: 0.18,
    holds: true,
  },
  strings: {
    waves: [
      ['sawtooth', 0.998, 0.35],
      ['sawtooth', 1.003, 0.35],
    ],
    attack: 0.35,
    fade: 0.5,
    holds: true,
    cutoff: 900,
  },
  horn: {
    waves: [
      ['sawtooth', 1, 0.5],
      ['triangle', 1, 0.4],
    ],
    attack: 0.03,
    fade: 0.16,
    holds: true,
    cutoff: 1500,
  },
  bass: { waves: [['triangle', 1, 1]], attack: 0.008, fade: 0.5, cutoff: 700 },
  drum: { waves: [['sine', 1, 1]], attack: 0.002, fade: 0.28, falls: 0.45 },
  tick: {
    waves: [
      ['square', 1, 0.3],
      ['square', 1.47, 0.3],
    ],
    attack: 0.001,
    fade: 0.035,
    cutoff: 7000,
  },
} satisfies Record<string, Tone>

export type Instrument = keyof typeof instruments

const rate = 24_000
const echo = 1.4
/**
 * Seconds of music rendered at a time. Every note costs time for as long as its context lasts, and short contexts are
 * done quickly.
 */
const passage = 2
const hertz = (pitch: number) => 440 * 2 ** ((pitch - 69) / 12)

const toneOf = (instrument: Instrument): Tone => instruments[instrument]
const endOf = ([start, seconds, , instrument]: Note) => {
  const { holds, fade } = toneOf(instrument)
  return start + (holds ? seconds : 0) + fade
}

/** Renders the notes into a buffer that can be played any number of times. */
export async function render({ length, loops, notes }: Score): Promise<AudioBuffer> {
  const end = loops ? length : Math.max(...notes.map(endOf))
  const sound = new AudioBuffer({ length: Math.ceil(end * rate), sampleRate: rate })
  const samples = sound.getChannelData(0)
  for (let from = 0; from < length; from += passage) {
    const part = notes.filter(([start]) => start >= from && start < from + passage)
    if (!part.length) continue
    const played = await play(part.map(([start, ...note]) => [start - from, ...note]))
    // In a loop, notes that ring past the end are mixed into the beginning.
    let at = Math.round(from * rate)
    for (let i = 0; i < played.length; i++, at++) {
      if (at >= samples.length) at = 0
      samples[at]! += played[i]!
    }
  }
  return inRoom(sound, loops)
}

/**
 * Adds the reverb of a small hall. A loop is rendered from just before its end, so that its beginning has reverb too.
 */
async function inRoom(sound: AudioBuffer, loops = false) {
  const context = new OfflineAudioContext(1, sound.length + echo * rate, rate)
  const source = new AudioBufferSourceNode(context, { buffer: sound, loop: loops })
  source.connect(context.destination)
  source
    .connect(new ConvolverNode(context, { buffer: emptyRoom() }))
    .connect(new GainNode(context, { gain: 0.4 }))
    .connect(context.destination)
  source.start(0, loops ? sound.duration - echo : 0)
  const heard = await context.startRendering()
  if (!loops) return heard
  sound.copyToChannel(heard.getChannelData(0).subarray(echo * rate), 0)
  return sound
}

async function play(notes: Note[]) {
  const length = Math.max(...notes.map(endOf))
  const context = new OfflineAudioContext(1, Math.ceil(length * rate), rate)
  for (const note of notes) {
    const [start, seconds, pitch, instrument, volume] = note
    const { waves, attack, holds, cutoff = 10_000, falls } = toneOf(instrument)
    const end = endOf(note)
    const level = new GainNode(context, { gain: 0 })
    level.gain.setValueAtTime(0, start)
    level.gain.linearRampToValueAtTime(volume, start + attack)
    if (holds) level.gain.setValueAtTime(volume, Math.max(start + attack, start + seconds))
    level.gain.exponentialRampToValueAtTime(0.0004, end)
    const filter = new BiquadFilterNode(context, { type: 'lowpass', frequency: cutoff })
    level.connect(filter).connect(context.destination)
    for (const [type, multiple, share] of waves) {
      const wave = new OscillatorNode(context, { type, frequency: hertz(pitch) * multiple })
      if (falls) wave.frequency.exponentialRampToValueAtTime(hertz(pitch) * falls, end)
      wave.connect(new GainNode(context, { gain: share })).connect(level)
      wave.start(start)
      wave.stop(end)
    }
  }
  return (await context.startRendering()).getChannelData(0)
}

/** The impulse response of a hall: noise that dies away. */
function emptyRoom() {
  const buffer = new AudioBuffer({ length: echo * rate, sampleRate: rate })
  const samples = buffer.getChannelData(0)
  for (let i = 0; i < samples.length; i++) {
    samples[i] = (Math.random() * 2 - 1) * (1 - i / samples.length) ** 3.5
  }
  return buffer
}
