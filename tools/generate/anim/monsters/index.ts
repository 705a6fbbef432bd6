/*
 * Turns a short description of a monster into the actions, pivots and picture that `toHtml` takes.
 * The kind selects a drawing function, which gets the colours and mood and returns a body. The hat
 * is then put on the body's `top` point, and both are wrapped in the groups that actions move.
 */
import type { Drawn } from '../motion'
import { circle, group, path } from '../shapes'
import * as spirits from './spirits'
import * as walkers from './walkers'

/**
 * Each export of the two modules becomes a kind, so a helper exported there would become one too.
 * If both had the same name, the one from `spirits` would win.
 */
const kinds = { ...walkers, ...spirits }

export interface Monster {
  kind: keyof typeof kinds
  /** Colours of the body; of belly, spots or petals; of horns, claws and stones. */
  colours: [main: string, second: string, third: string]
  mood?: 'calm' | 'angry'
  hat?: keyof typeof hats
  size?: number
}

/**
 * Hats are drawn around 0 0, the point that lands on `top`. Negative y rises above the head, and
 * the small positive values overlap it.
 */
const hats = {
  none: () => '',
  crown: () =>
    path('M-34 6L-42-30L-20-14L0-38L20-14L42-30L34 6Q0-4-34 6Z', '#ffd35c') +
    path('M-34 6Q0-4 34 6L33 14Q0 4-33 14Z', '#c98a2f') +
    circle(0, -14, 6, '#e0455b') +
    circle(-42, -31, 4, '#7fe0ff') +
    circle(42, -31, 4, '#7fe0ff'),
  horns: () =>
    path('M-26 8C-62 0-70-32-56-56C-50-34-32-26-12-10ZM26 8C62 0 70-32 56-56C50-34 32-26 12-10Z', '#efe3c8') +
    path(
      'M-56-56C-54-44-48-38-42-34L-52-28C-60-36-62-46-56-56ZM56-56C54-44 48-38 42-34L52-28C60-36 62-46 56-56Z',
      '#b39b74',
    ),
  leaf: () =>
    path(
      'M0 8C-4-8-2-18 6-30C30-40 48-28 52-12C36-2 18-4 8-14L6 8ZM0 8C-10-6-26-12-40-6C-34 10-16 16 0 8Z',
      '#6fc15a',
    ),
  spikes: () => path('M-44 16L-50-16L-24 2L-18-34L0-4L18-34L24 2L50-16L44 16Z', '#8ef0e4'),
}

export function monster({
  kind,
  colours: [main, second, third],
  mood = 'calm',
  hat = 'none',
  size = 1,
}: Monster): Drawn {
  const { actions, pivots, picture, top } = kinds[kind]({ main, second, third, mood })
  const worn = `<g transform="translate(${top[0]} ${top[1]})">${hats[hat]()}</g>`
  // The hat is inside `body`, so it moves with it. The scale has a group of its own, because a CSS
  // transform on `all` would replace a transform attribute there. It scales about 0 0, so feet at
  // y 0 stay on the ground, while a `top` at -158 with size 2 ends up at -316.
  return {
    actions,
    pivots,
    picture: `<g transform="scale(${size})">${group('all', group('body', picture, worn))}</g>`,
  }
}

/**
 * Narrows by the kind alone, so the other fields must already fit `Monster`.
 */
export const isMonster = (unit: { kind: string }): unit is Monster => unit.kind in kinds
