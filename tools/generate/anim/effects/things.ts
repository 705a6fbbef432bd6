import { dark, light } from '../colours'
import type { Drawn } from '../motion'
import { circle, group, line, path } from '../shapes'
import { around, glow, type Ink, looped, once, star } from './ink'

/**
 * A ball of magic in which something changes. It moves as a single part, as each servitor of a crowd needs two of
 * these.
 */
export const orb = ({ main, bright }: Ink): Drawn => ({
  actions: once(
    1400,
    {
      ball: {
        0: 'transform:scale(.1);opacity:0',
        35: 'transform:rotate(190deg);opacity:1',
        55: 'transform:scale(.88) rotate(300deg)',
        75: 'transform:scale(1.08) rotate(405deg);opacity:1',
        100: 'transform:scale(1.5) rotate(540deg);opacity:0',
      },
    },
    'ease-in-out',
  ),
  picture: group(
    'ball',
    glow('halo', main, 92),
    circle(0, 0, 54, main),
    circle(0, 0, 54, dark(main, 0.3), 'opacity=".4"'),
    line('M0 0C20-30 48-10 40 16M0 0C-20 30-48 10-40-16', bright, 8),
    ...[0, 72, 144, 216, 288].map(turn => `<g transform="rotate(${turn})">${star(0, -72, 12, bright)}</g>`),
  ),
})

/** A rough stone with light inside. */
export const stone = ({ main, bright }: Ink): Drawn => ({
  actions: looped(2000, {
    core: { '0 100': 'transform:scale(.8);opacity:.6', 50: 'transform:scale(1);opacity:1' },
    thing: { '0 100': '', 50: 'translateY(-6px)' },
    gleam: { '0 100': 'opacity:.5', 50: 'opacity:1' },
  }),
  picture:
    group('core', glow('core', main, 100)) +
    group(
      'thing',
      path('M-46 34L-58-8L-30-50L12-60L50-30L56 16L26 52L-18 56Z', dark(main, 0.12)),
      path('M-58-8L-30-50L-8-16L-22 20L-46 34Z', light(main, 0.2)),
      path('M-30-50L12-60L50-30L-8-16Z', light(main, 0.45)),
      path('M50-30L56 16L26 52L20 8L-8-16Z', dark(main, 0.28)),
      group('gleam', path('M-8-16L20 8L6 34L-22 20Z', bright), star(-24, -34, 14, '#fff')),
    ),
})

/** A card turns over. */
export const card = ({ main, bright }: Ink): Drawn => ({
  actions: once(
    700,
    {
      card: {
        0: 'transform:scale(.7);opacity:0',
        20: 'transform:scale(1);opacity:1',
        40: 'scaleX(.04)',
        60: 'scaleX(1)',
        78: 'scaleX(.04)',
        90: 'transform:scaleX(1);opacity:1',
        100: 'transform:scale(1.15);opacity:0',
      },
      core: {
        0: 'transform:scale(.4);opacity:0',
        60: 'transform:scale(1);opacity:1',
        100: 'transform:scale(1.2);opacity:0',
      },
    },
    'ease-in-out',
  ),
  picture:
    group('core', glow('core', main, 100)) +
    group(
      'card',
      `<rect x="-46" y="-64" width="92" height="128" rx="12" fill="${main}" stroke="${bright}" stroke-width="6"/>`,
      `<rect x="-34" y="-52" width="68" height="104" rx="7" fill="none" stroke="${dark(main, 0.25)}" stroke-width="3"/>`,
      star(0, 0, 34, bright),
    ),
})

/** A chest shakes, its lid flies up, light comes out. */
export const chest = ({ main, bright }: Ink): Drawn => ({
  actions: once(
    1500,
    {
      box: {
        '0 8': '',
        '12 22 32': 'rotate(-4deg)',
        '17 27 37': 'rotate(4deg)',
        42: 'scale(1.06,.92)',
        50: 'scale(.97,1.05)',
        '58 100': '',
      },
      lid: { '0 44': '', '56 100': 'translateY(-34px) rotate(-24deg)' },
      beams: {
        '0 44': 'transform:scale(0);opacity:0',
        62: 'transform:scale(1);opacity:1',
        100: 'transform:scale(1.08);opacity:.9',
      },
      fly: {
        '0 46': 'transform:translateY(-10px) scale(.2);opacity:0',
        56: 'opacity:1',
        100: 'transform:translateY(-98px);opacity:0',
      },
    },
    'ease-in-out',
  ),
  pivots: { box: '0 60px', lid: '-56px -2px', beams: '0 0' },
  picture:
    `<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="120"><stop stop-color="${bright}"/><stop offset="1" stop-color="${bright}" stop-opacity="0"/></radialGradient>` +
    group(
      'beams',
      ...[-60, -36, -12, 12, 36, 60].map(turn =>
        path('M0 0L-13-120H13Z', 'url(#beam)', `transform="rotate(${turn})"`),
      ),
    ) +
    around(7, 'fly', star(0, 0, 11, bright), -78) +
    group(
      'box',
      path('M-58-4H58V12H-58Z', '#3b2418'),
      group(
        'lid',
        path('M-62 4V-14C-62-40-44-50-20-50H20C44-50 62-40 62-14V4Z', main),
        path('M-62-8H62V4H-62Z', '#f0c257'),
        path('M-40-47H-28V4H-40ZM28-47H40V4H28Z', '#f0c257'),
      ),
      path('M-60 4H60V52Q60 60 52 60H-52Q-60 60-60 52Z', dark(main, 0.15)),
      path('M-40 4H-28V60H-40ZM28 4H40V60H28Z', '#dc9322'),
      path('M-60 4H60V13H-60Z', '#f0c257'),
      '<rect x="-12" y="0" width="24" height="28" rx="5" fill="#ffe08a"/>',
      circle(0, 11, 4, '#6b4423'),
      path('M-2 11H2L3 21H-3Z', '#6b4423'),
    ),
})
