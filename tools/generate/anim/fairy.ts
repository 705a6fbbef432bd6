/*
 * Draws a small winged creature as an SVG string and pairs it with the motion that moves it.
 * `fairy` looks up one drawing function for the ears and one for the tail, then stacks wings, body
 * and head so that later shapes cover the roots of earlier ones. The parts sit in named groups,
 * and the pivots and the extra `sparks` motion refer to those names, so a group and its entries
 * must be renamed together.
 */
import { dark, light } from './colours'
import { flier } from './creature'
import type { Drawn } from './motion'
import { circle, group, groupAt, line, mirrored, oval, path } from './shapes'

export interface Fairy {
  kind: 'fairy'
  /** Colours of the fur, of the wings, and of ears and belly. */
  colours: [main: string, wings: string, second: string]
  /**
   * The choices come from the table's keys, so a new entry in `ears` can be used here at once.
   */
  ears: keyof typeof ears
  tail?: keyof typeof tails
  size?: number
}

type Ink = { main: string; second: string }

/**
 * Takes shapes for the left half only. Ears that cross the middle, such as `horn` and `leaf`, must
 * not go through it or they would be painted twice.
 */
const both = (shapes: string) => shapes + mirrored(shapes)

/** Drawn for a head around (0, 0) with a radius of 36 pixels. */
const ears = {
  cat: ({ main, second }: Ink) =>
    both(path('M-33-14L-37-50L-6-34Z', main) + path('M-30-22L-32-42L-15-33Z', second)),
  rabbit: ({ main, second }: Ink) =>
    both(
      path('M-8-30C-34-50-40-84-26-90C-10-88-2-60-4-32Z', main) +
        path('M-13-38C-28-54-30-74-24-80C-15-76-9-58-10-40Z', second),
    ),
  fox: ({ main, second }: Ink) =>
    both(path('M-36-6L-50-54L-4-34Z', main) + path('M-34-18L-43-44L-16-32Z', second)),
  bear: ({ main, second }: Ink) => both(circle(-27, -27, 14, main) + circle(-27, -27, 8, second)),
  horn: ({ second }: Ink) =>
    path('M-9-33L0-68L9-33Z', second) + line('M-6-42L6-46M-4-52L4-56', dark(second), 2.5),
  feelers: ({ main, second }: Ink) =>
    both(line('M-10-32Q-14-56-30-62', dark(main), 4) + circle(-31, -63, 7, second)),
  leaf: ({ second }: Ink) =>
    path('M0-30C-6-50-26-62-44-56C-38-38-20-28 0-30ZM0-30C4-54 24-70 46-62C40-42 22-28 0-30Z', second) +
    line('M-36-53Q-14-46 0-30Q14-50 38-58', dark(second), 2.5),
  flame: ({ second }: Ink) =>
    path('M-24-26C-32-46-16-54-18-74C-2-68 2-54 4-46C10-50 12-58 10-64C26-52 32-38 24-26Z', second) +
    path('M-8-30C-12-42-2-46-2-56C10-46 14-38 8-30Z', light(second, 0.6)),
}

/**
 * Drawn in the body's coordinates and painted before the body, which hides the end where the tail
 * is attached.
 */
const tails = {
  puff: ({ second }: Ink) => circle(-26, 46, 12, second),
  long: ({ main, second }: Ink) =>
    path('M-10 52C-38 62-62 46-56 20C-50 12-42 18-44 28C-44 42-28 44-12 40Z', main) +
    path('M-56 20C-50 12-42 18-44 28C-48 30-54 28-56 20Z', second),
  bushy: ({ main, second }: Ink) =>
    path('M-8 54C-46 66-74 40-60 4C-52 20-36 22-22 32Z', main) +
    path('M-64 26C-66 18-64 10-60 4C-56 14-50 18-42 22C-48 28-58 30-64 26Z', second),
}

/** A small winged creature, floating. */
export function fairy({ colours: [main, wing, second], ears: ear, tail = 'puff', size = 1 }: Fairy): Drawn {
  const ink = { main, second }
  // The wing's root is at (0, 0), so the mirrored copy meets it there. The picture moves both down
  // by 22 onto the back.
  const petals =
    path('M0 0C-24-50-66-62-78-40C-82-16-40 4 0 6Z', wing, 'opacity=".9"') +
    path('M0 4C-34 0-60 14-56 34C-42 46-14 26 0 10Z', light(wing, 0.3), 'opacity=".9"') +
    line('M-6 0Q-36-34-66-38M-8 8Q-30 16-46 28', light(wing, 0.7), 2.5, 'opacity=".8"')
  const body =
    group('tail', tails[tail](ink)) +
    path('M-12 52L-14 64H-3V52ZM14 52L15 64H4V52Z', dark(main, 0.3)) +
    path('M-22 26C-28 50-16 58 0 58C18 58 28 50 22 26Z', main) +
    oval(3, 44, 12, 11, light(second, 0.4)) +
    oval(-24, 36, 6, 9, dark(main, 0.12), 'transform="rotate(35 -24 36)"') +
    oval(25, 36, 6, 9, dark(main, 0.12), 'transform="rotate(-35 25 36)"')
  // The eyes stand at -12 and 22, so their middle is 5, the x given to `groupAt`. That lies right
  // of the head's centre and makes the face look right.
  const head =
    ears[ear](ink) +
    oval(0, 0, 40, 35, main) +
    oval(6, 14, 22, 13, light(second, 0.4)) +
    groupAt(
      'eyes',
      5,
      -2,
      ...[-12, 22].map(x => oval(x, -2, 6.6, 9, '#33202f') + circle(x + 2.4, -5.6, 2.8, '#fff')),
    ) +
    oval(-25, 10, 6, 3.6, '#ff7d8f', 'opacity=".6"') +
    oval(33, 10, 5, 3.6, '#ff7d8f', 'opacity=".6"') +
    oval(5, 7, 3.4, 2.4, '#54303c') +
    line('M-1 12Q2 16 5 12Q8 16 11 12', '#54303c', 2.2)
  const spark = (x: number, y: number) =>
    path(
      `M${x} ${y - 8}L${x + 2} ${y - 2}L${x + 8} ${y}L${x + 2} ${y + 2}L${x} ${y + 8}L${x - 2} ${y + 2}L${x - 8} ${y}L${x - 2} ${y - 2}Z`,
      light(wing, 0.6),
    )
  const actions = flier(1.1)
  // Extends the idle action in place. Start and end are both invisible, so a repeat shows no jump.
  actions.idle!.parts.sparks = { '0 100': 'opacity:0', 50: 'opacity:1' }
  // The shift happens inside the scale: the feet at y 64 end at -20 for size 1 and at -40 for size
  // 2. The sparks stay outside `all`, so its movement does not carry them along.
  return {
    actions,
    pivots: { tail: '-14px 44px' },
    picture: `<g transform="scale(${size}) translate(0 -84)">${group('all', group('body', `<g transform="translate(0 22)">${group('wings', petals, mirrored(petals))}</g>`, body, head))}${group('sparks', spark(-60, -44), spark(62, -30), spark(52, 52))}</g>`,
  }
}
