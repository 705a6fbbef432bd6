import { outline, silhouette } from '../glyphs'
import type { Drawn } from '../motion'
import { circle, group, path } from '../shapes'
import { glow, type Ink, looped, star, swift } from './ink'

/** Please wait: stars chase each other around a ring. */
export const spinner = ({ main, bright }: Ink): Drawn => ({
  actions: swift(1100, {
    chase: { 0: '', 100: 'rotate(360deg)' },
    core: { '0 100': 'scale(.85)', 50: 'scale(1.05)' },
  }),
  picture:
    `<circle r="68" fill="none" stroke="${main}" stroke-width="9" opacity=".22"/>` +
    group(
      'chase',
      ...Array.from(
        { length: 9 },
        (_, i) =>
          `<g transform="rotate(${-i * 24})" opacity="${(1 - i * 0.105).toFixed(2)}">${i ? circle(0, -68, 9.5 - i * 0.75, main) : star(0, -68, 24, bright)}</g>`,
      ),
    ) +
    group('core', star(0, 0, 30, bright), star(0, 0, 16, main)),
})

/** A gleam that runs along a progress bar. */
export const gleam = ({ bright }: Ink): Drawn => ({
  actions: swift(1600, {
    run: {
      0: 'transform:translateX(-100px);opacity:0',
      30: 'opacity:.9',
      70: 'opacity:.9',
      100: 'transform:translateX(100px);opacity:0',
    },
  }),
  picture: group(
    'run',
    path('M-16 9L-6-9H16L6 9Z', bright, 'opacity=".7"'),
    path('M12 9L22-9H28L18 9Z', bright, 'opacity=".5"'),
  ),
})

/** The tip of a progress bar. */
export const spark = ({ main, bright }: Ink): Drawn => ({
  actions: swift(1000, {
    core: { '0 100': 'scale(.85)', 50: 'scale(1.1)' },
    cross: { 0: '', 100: 'rotate(90deg)' },
  }),
  picture:
    group('core', glow('core', main, 90, 1)) +
    group('cross', star(0, 0, 74, bright)) +
    circle(0, 0, 20, '#fff'),
})

/** A hand that shows where to tap: its finger touches the origin. */
export const finger = ({ main, bright }: Ink): Drawn => ({
  actions: looped(
    1000,
    {
      hand: { '0 100': 'translate(22px,26px)', 45: '' },
      ring: {
        '0 40': 'transform:scale(.15);opacity:0',
        50: 'transform:scale(.3);opacity:1',
        100: 'transform:scale(1);opacity:0',
      },
    },
    50,
  ),
  picture:
    group(
      'ring',
      `<circle r="86" fill="${main}" opacity=".25"/><circle r="84" fill="none" stroke="${bright}" stroke-width="9"/>`,
    ) +
    group(
      'hand',
      `<g transform="scale(.36) translate(-128 -84)">${path(silhouette('click').replace(/^.*?(?=M)/, ''), '#6a4420', 'stroke="#6a4420" stroke-width="40" stroke-linejoin="round"')}${path(outline('click'), '#fff3d6')}</g>`,
    ),
})

/** The place to tap: rings that close in on it. */
export const target = ({ main, bright }: Ink): Drawn => ({
  actions: swift(1200, {
    ring: {
      0: 'transform:scale(1.15);opacity:0',
      40: 'opacity:1',
      85: 'transform:scale(.62);opacity:1',
      100: 'transform:scale(.6);opacity:0',
    },
    core: { '0 100': 'transform:scale(.55);opacity:.8', 50: 'transform:scale(.66);opacity:1' },
    ticks: { 0: '', 100: 'rotate(90deg)' },
  }),
  picture:
    group(
      'core',
      glow('core', main, 96, 0.7),
      `<circle r="84" fill="none" stroke="${bright}" stroke-width="9"/>`,
    ) +
    group('ring', `<circle r="84" fill="none" stroke="${main}" stroke-width="10"/>`) +
    group(
      'ticks',
      ...[0, 90, 180, 270].map(turn => path('M-10-92H10L0-72Z', bright, `transform="rotate(${turn})"`)),
    ),
})
