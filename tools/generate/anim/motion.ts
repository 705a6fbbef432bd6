import { apart } from './joints'

/**
 * Transforms by their position in the pass, in per cent: '0 100', '50'. Other properties are written with their name,
 * as in `opacity:1`.
 */
export type Keyframes = Record<string, string>

export interface Action {
  /** Milliseconds of one pass. */
  length: number
  /** Movements of the parts, by their style class. */
  parts: Record<string, Keyframes>
  easing?: string
  /**
   * Milliseconds between two pictures: 100 or 50, and `length` must be a multiple. For figures that move by a few
   * pixels a second. Ten pictures a second look as good as sixty there, and the page rests in between.
   */
  beat?: number
}

export type Actions = Record<string, Action>

const declaration = (value: string) => (/^[a-z-]+:/.test(value) ? value : `transform:${value || 'none'}`)

function inBeats(frames: Keyframes, length: number, beat: number) {
  const places = Object.entries(frames)
    .flatMap(([at, value]) => at.split(' ').map(percent => [Number(percent), value] as const))
    .map(([percent, value]) => ({ at: Math.round(((percent / 100) * length) / beat), value }))
    .sort((a, b) => a.at - b.at)
  return places.map(({ at, value }, index) => {
    const beats = Math.max(1, (places[index + 1]?.at ?? at) - at)
    const percent = +((at * beat * 100) / length).toFixed(4)
    return `${percent}%{${declaration(value)};animation-timing-function:steps(${beats})}`
  })
}

/** The style sheet of a file. Only transforms and opacity are animated, so that a frame needs no layout. */
function styleSheet({ actions, pivots = {}, picture }: Drawn) {
  const isDrawn = ([part]: [string, unknown]) => new RegExp(`class="[^"]*\\b${part}\\b`).test(picture)
  const rules = Object.entries(pivots)
    .filter(isDrawn)
    .map(([part, point]) => `.${part}{transform-origin:${point}}`)
  for (const [action, { length, parts, easing = 'ease-in-out', beat }] of Object.entries(actions)) {
    for (const [part, frames] of Object.entries(parts).filter(isDrawn)) {
      // Names of keyframes can't begin with a digit, as some actions do.
      const name = `${part}-${action}`
      const steps = beat
        ? inBeats(frames, length, beat)
        : Object.entries(frames).map(
            ([at, value]) => `${at.replace(/\d+/g, '$&%').replaceAll(' ', ',')}{${declaration(value)}}`,
          )
      rules.push(
        `@keyframes ${name}{${steps.join('')}}`,
        `:host([data-action="${action}"]) .${part}{animation:${name} calc(${length}ms/var(--speed)) ${easing} var(--passes) both}`,
      )
    }
  }
  return rules.join('\n')
}

export interface Drawn {
  actions: Actions
  pivots?: Record<string, string>
  picture: string
  /** Further rules, for parts that don't move. */
  styles?: string
}

/** The file that the client loads. */
export function toHtml(drawn: Drawn) {
  const moving = new Set(Object.values(drawn.actions).flatMap(({ parts }) => Object.keys(parts)))
  return `<style>${drawn.styles ?? ''}${styleSheet(drawn)}</style>${apart(drawn.picture, moving)}\n`
}
