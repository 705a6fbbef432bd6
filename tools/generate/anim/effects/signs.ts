/*
 * Builds effects around a glyph that the caller names: signs floating up, a busy ring, a rocking
 * thing, one that bursts open and a tool striking sparks. In each, `emblem` draws the glyph with a
 * darker rim, and a named group around it carries the keyframes, so part names must match between
 * actions and picture. `floating` and `opening` play through and fade out, whereas `busy` and
 * `rocking` end as they began so that they can repeat. `working` does too, but writes its
 * animation out itself and sets no easing, where `looped` would set a linear one.
 */
import { dark } from '../colours'
import type { Drawn, Keyframes } from '../motion'
import { group, line, path } from '../shapes'
import { around, emblem, glow, type Ink, looped, once, star } from './ink'

/** Signs that float up out of a glow: life gained, luck, growth. */
export const floating = ({ main, bright }: Ink, glyph: string): Drawn => {
  // Hidden and low until `from`, fully shown 30 points later, gone at 100. `up(18)` gives frames
  // at 0 and 18, 48 and 100. Keep `from` below 70, or the middle frame reaches the last. Late
  // groups have less time for the same climb and so rise faster.
  const up = (from: number): Keyframes => ({
    [`0 ${from}`]: 'transform:translateY(30px) scale(.3);opacity:0',
    [from + 30]: 'transform:translateY(-10px) scale(1);opacity:1',
    100: 'transform:translateY(-80px) scale(.8);opacity:0',
  })
  // The place is fixed inside the moving group, so the group's scale affects it as well: a sign at
  // x = 44 starts near 13, spreads to 44 and ends near 35.
  const sign = (x: number, y: number, size: number) =>
    `<g transform="translate(${x} ${y})">${emblem(glyph, size, bright, dark(main, 0.2))}</g>`
  // The glow peaks at 30%, before the second and third groups are fully visible at 48% and 64%,
  // and is drawn first so that it stays behind them.
  return {
    actions: once(1000, {
      core: {
        0: 'transform:scale(.3);opacity:0',
        30: 'transform:scale(1);opacity:1',
        100: 'transform:scale(1.1);opacity:0',
      },
      up0: up(1),
      up1: up(18),
      up2: up(34),
    }),
    picture:
      group('core', glow('core', main, 84, 0.8)) +
      group('up0', sign(-38, 10, 32), sign(44, -6, 24)) +
      group('up1', sign(4, 0, 42)) +
      group('up2', sign(-16, 34, 26), sign(30, 36, 32)),
  }
}

/** A sign in a ring of light that shows that something is at work. */
export const busy = ({ main, bright }: Ink, glyph: string): Drawn => ({
  actions: looped(2000, {
    turning: { 0: '', 100: 'rotate(180deg)' },
    sign: { '0 50 100': 'scale(.92)', '25 75': 'scale(1.06)' },
  }),
  picture:
    glow('back', main, 100, 0.7) +
    group(
      'turning',
      line('M0-78A78 78 0 0178 0', bright, 10),
      line('M0 78A78 78 0 01-78 0', bright, 10),
      star(78, 0, 18, '#fff'),
      star(-78, 0, 18, '#fff'),
    ) +
    group('sign', emblem(glyph, 92, bright, dark(main, 0.55))),
})

/** A thing that asks to be noticed: it rocks now and then. */
export const rocking = ({ main, bright }: Ink, glyph: string): Drawn => ({
  actions: looped(3200, {
    thing: { '0 40 100': '', '48 64 80': 'rotate(-13deg)', '56 72 88': 'rotate(13deg)' },
    core: { '0 100': 'transform:scale(.85);opacity:.6', 50: 'transform:scale(1);opacity:1' },
  }),
  picture:
    group('core', glow('core', main, 96)) + group('thing', emblem(glyph, 104, bright, dark(main, 0.55))),
})

/** A thing bursts open and is gone. */
export const opening = ({ main, bright }: Ink, glyph: string): Drawn => ({
  actions: once(900, {
    thing: {
      0: '',
      15: 'rotate(-10deg)',
      28: 'rotate(10deg)',
      40: 'scale(1.15)',
      75: 'transform:scale(1.3);opacity:1',
      100: 'transform:scale(1.5);opacity:0',
    },
    core: {
      '0 28': 'transform:scale(.2);opacity:0',
      45: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.3);opacity:0',
    },
    fly: {
      '0 30': 'transform:translateY(-10px) scale(.3);opacity:0',
      40: 'opacity:1',
      100: 'transform:translateY(-92px);opacity:0',
    },
  }),
  picture:
    group('core', glow('core', main, 98, 1)) +
    around(9, 'fly', star(0, 0, 13, bright)) +
    group('thing', emblem(glyph, 104, bright, dark(main, 0.55))),
})

/** A tool at work: it swings and strikes sparks. */
export const working = ({ main, bright }: Ink, glyph: string): Drawn => ({
  actions: {
    animation: {
      length: 1200,
      beat: 100,
      parts: {
        tool: { '0 100': 'rotate(-38deg)', '40 52': 'rotate(18deg)' },
        sparks: {
          '0 38 100': 'transform:scale(.2);opacity:0',
          46: 'transform:scale(1);opacity:1',
          80: 'transform:scale(1.4);opacity:0',
        },
      },
    },
  },
  picture:
    path('M-30 78L-14 34L20 22L54 40L72 78Z', '#8d8a84') +
    path('M-14 34L20 22L10 52L-6 60ZM54 40L72 78H40L34 52Z', '#a9a69e') +
    star(28, 48, 10, main) +
    `<g transform="translate(-44 44)">${group('tool', `<g transform="translate(40 -44)">${emblem(glyph, 110, bright, '#4a2e1b')}</g>`)}</g>` +
    group('sparks', star(36, 18, 14, '#fff'), star(58, 4, 10, main), star(14, 6, 9, main)),
})
