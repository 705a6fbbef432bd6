import { basename } from 'node:path'
import type { Instrument, Score } from '../../src/engine/synth'
import { filesBelow, readJson, write } from './files'

/** Turns written music (assets/media) into the notes that the client plays. */
export const inputs = ['assets/media']

interface Voice {
  instrument: Instrument
  volume: number
  /**
   * Bars, separated by `|`, which repeat until the piece ends. Each consists of equal steps: `e5` is a note, `c3+g3`
   * are several at once, `-` holds the last one, `.` is a rest. A number is a tone of the bar's chord, counted up from
   * its root.
   */
  bars: string
  /** For numbers: the octave of the chord's root. */
  octave?: number
  /** The bars in which it plays, counted from 0 and without the bar `to`. All by default. */
  from?: number
  to?: number
}

interface Piece {
  /** Length of a bar in seconds. */
  bar: number
  /** One chord per bar, such as `C`, `Am` or `F7`. Their number is the length of the piece. */
  chords: string
  loops?: boolean
  voices: Voice[]
}

const steps: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 }

/** The note's number as in all music software, where `c4` is 60. */
function pitchOf(note: string) {
  const found = /^([a-g])([#b]?)(\d)$/.exec(note)
  if (!found) throw new Error(`Invalid note: ${note}`)
  const [, name, sign, octave] = found
  return 12 * (Number(octave) + 1) + steps[name!]! + (sign === '#' ? 1 : sign === 'b' ? -1 : 0)
}

function chordTone(chord: string, tone: number, octave: number) {
  const [, root = '', kind = ''] = /^([A-G][#b]?)(m7|m|7|sus)?$/.exec(chord) ?? []
  const tones = { '': [0, 4, 7], m: [0, 3, 7], 7: [0, 4, 7, 10], m7: [0, 3, 7, 10], sus: [0, 5, 7] }[kind]!
  const at = tone - 1
  return pitchOf(root.toLowerCase() + octave) + tones[at % tones.length]! + 12 * Math.floor(at / tones.length)
}

function compile({ bar, chords, loops, voices }: Piece): Score {
  const harmony = chords.split(/\s+/)
  const notes: Score['notes'] = []
  for (const { instrument, volume, bars, octave = 4, from = 0, to = harmony.length } of voices) {
    const written = bars.split('|').map(text => text.trim().split(/\s+/))
    for (let at = from; at < to; at++) {
      const tokens = written[(at - from) % written.length]!
      const step = bar / tokens.length
      for (const [i, token] of tokens.entries()) {
        if (token === '.' || token === '-') continue
        const next = tokens.findIndex((other, j) => j > i && other !== '-')
        const seconds = step * ((next < 0 ? tokens.length : next) - i)
        for (const note of token.split('+')) {
          const pitch = Number(note) ? chordTone(harmony[at]!, Number(note), octave) : pitchOf(note)
          const start = at * bar + i * step
          notes.push([Number(start.toFixed(3)), Number(seconds.toFixed(3)), pitch, instrument, volume])
        }
      }
    }
  }
  return { length: Number((harmony.length * bar).toFixed(3)), loops, notes }
}

export function run() {
  for (const file of filesBelow('assets/media', '.json')) {
    const score = compile(readJson(file))
    write(`generated/public/media/sound/${basename(file)}`, JSON.stringify(score))
  }
}
