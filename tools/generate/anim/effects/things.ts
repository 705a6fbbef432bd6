import { dark, light } from '../colours'
import { outline, silhouette } from '../glyphs'
import type { Drawn, Keyframes } from '../motion'
import { circle, group, line, oval, path } from '../shapes'
import { around, glow, type Ink, looped, once, star } from './light'

/** A glyph of the given width around the origin, with a rim. */
const emblem = (glyph: string, width: number, colour: string, rim: string) =>
  `<g transform="scale(${(width / 512).toFixed(3)}) translate(-256 -256)">${path(silhouette(glyph), rim, `stroke="${rim}" stroke-width="44" stroke-linejoin="round"`)}${path(outline(glyph), colour)}</g>`

/** A blade's trail. */
export const slash = ({ main, bright }: Ink): Drawn => ({
  actions: once(420, {
    trail: {
      0: 'transform:rotate(-50deg) scale(.4);opacity:0',
      40: 'transform:rotate(0) scale(1);opacity:1',
      100: 'transform:rotate(24deg) scale(1.05);opacity:0',
    },
    sparks: {
      '0 25': 'transform:scale(.3);opacity:0',
      50: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.3);opacity:0',
    },
  }),
  picture:
    `<g transform="rotate(-20)">${group('trail', path('M-92 40C-60-60 50-96 96-36C40-66-34-34-92 40Z', main), path('M-80 30C-46-46 44-74 90-36C40-56-26-26-80 30Z', bright))}</g>` +
    group(
      'sparks',
      star(60, -40, 14, bright),
      star(20, -64, 9, main),
      star(-40, -20, 8, bright),
      star(78, 2, 8, main),
    ),
})

/** Somebody takes a blow. */
export const impact = ({ main, bright }: Ink): Drawn => ({
  actions: once(440, {
    flash: {
      0: 'transform:scale(.2) rotate(-20deg);opacity:1',
      40: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.15) rotate(10deg);opacity:0',
    },
    chips: {
      0: 'transform:translateY(-20px);opacity:1',
      100: 'transform:translateY(-88px) scale(.3);opacity:0',
    },
  }),
  picture:
    group(
      'flash',
      path(
        'M0-84L16-34L60-60L38-14L86 0L38 16L58 60L16 36L0 84L-16 36L-60 60L-38 14L-86 0L-38-16L-58-60L-16-34Z',
        main,
      ),
      path(
        'M0-50L10-20L36-36L22-8L52 0L22 10L34 36L10 22L0 50L-10 22L-36 36L-22 8L-52 0L-22-10L-34-36L-10-20Z',
        bright,
      ),
      circle(0, 0, 15, '#fff'),
    ) + around(7, 'chips', path('M-4-6L5-4L2 7L-5 4Z', bright), 12),
})

/** Signs that float up out of a glow: life gained, luck, growth. */
export const floating = ({ main, bright }: Ink, glyph: string): Drawn => {
  const up = (from: number): Keyframes => ({
    [`0 ${from}`]: 'transform:translateY(30px) scale(.3);opacity:0',
    [from + 30]: 'transform:translateY(-10px) scale(1);opacity:1',
    100: 'transform:translateY(-80px) scale(.8);opacity:0',
  })
  const sign = (x: number, y: number, size: number) =>
    `<g transform="translate(${x} ${y})">${emblem(glyph, size, bright, dark(main, 0.2))}</g>`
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

/** A band of light runs over a row, a number, a button. */
export const shine = ({ main, bright }: Ink): Drawn => ({
  actions: once(700, {
    band: {
      0: 'transform:translateX(-90px) scaleX(.3);opacity:0',
      30: 'opacity:1',
      70: 'opacity:1',
      100: 'transform:translateX(90px) scaleX(.3);opacity:0',
    },
    under: { '0 100': 'transform:scaleX(.5);opacity:0', 50: 'transform:scaleX(1);opacity:.9' },
    stars: {
      '0 30': 'transform:scale(.2);opacity:0',
      60: 'transform:scale(1);opacity:1',
      100: 'transform:scale(.4) rotate(45deg);opacity:0',
    },
  }),
  picture:
    group('under', `<g transform="scale(1 .26)">${glow('under', main, 100)}</g>`) +
    group(
      'band',
      `<g transform="scale(.5 .5)">${glow('band', bright, 72, 1)}</g>`,
      path('M-40 0Q0-5 40 0Q0 5-40 0Z', '#fff'),
    ) +
    group('stars', star(-56, -12, 10, bright), star(10, 14, 8, bright), star(58, -10, 11, bright)),
})

/** Paper snippets and stars for a success. */
export const confetti = ({ main, bright }: Ink): Drawn => {
  const colours = [main, bright, '#6fc3f0', '#f08bb0', '#7fd08a', '#ffd35c']
  const piece = (i: number) =>
    `<g transform="rotate(${(i * 137) % 360})">${group(`fly${i % 3}`, i % 4 ? `<rect x="-5" y="-8" width="10" height="15" rx="2" fill="${colours[i % 6]}" transform="rotate(${i * 40})"/>` : star(0, 0, 12, colours[i % 6]!))}</g>`
  const fly = (far: number, turn: number): Keyframes => ({
    0: 'transform:scale(.2);opacity:1',
    55: `transform:translateY(${-far * 0.85}px) rotate(${turn}deg);opacity:1`,
    100: `transform:translateY(${-far}px) rotate(${turn * 2}deg) scale(.6);opacity:0`,
  })
  return {
    actions: once(1200, {
      core: {
        0: 'transform:scale(.1);opacity:1',
        40: 'transform:scale(1);opacity:.9',
        100: 'transform:scale(1.2);opacity:0',
      },
      fly0: fly(94, 170),
      fly1: fly(68, -200),
      fly2: fly(44, 140),
    }),
    picture: group('core', glow('core', main, 80)) + Array.from({ length: 24 }, (_, i) => piece(i)).join(''),
  }
}

/** Please wait: stars chase each other around a ring. */
export const spinner = ({ main, bright }: Ink): Drawn => ({
  actions: looped(1100, {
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
  actions: looped(1600, {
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
  actions: looped(1000, {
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
  actions: {
    animation: {
      length: 1000,
      easing: 'ease-in-out',
      parts: {
        hand: { '0 100': 'translate(22px,26px)', 45: '' },
        ring: {
          '0 40': 'transform:scale(.15);opacity:0',
          50: 'transform:scale(.3);opacity:1',
          100: 'transform:scale(1);opacity:0',
        },
      },
    },
  },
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
  actions: looped(1200, {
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

/** A sign in a ring of light that shows that something is at work. */
export const busy = ({ main, bright }: Ink, glyph: string): Drawn => ({
  actions: looped(2000, {
    turning: { 0: '', 100: 'rotate(360deg)' },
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
  actions: looped(1600, {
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
      length: 900,
      easing: 'ease-in',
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

/** A ball of magic in which something changes; at its end it bursts. */
export const orb = ({ main, bright }: Ink): Drawn => ({
  actions: once(
    1400,
    {
      ball: {
        0: 'transform:scale(.1);opacity:0',
        35: 'transform:scale(1);opacity:1',
        55: 'scale(.88)',
        75: 'transform:scale(1.08);opacity:1',
        100: 'transform:scale(1.5);opacity:0',
      },
      swirl: { 0: 'rotate(0deg)', 100: 'rotate(540deg)' },
      fly: {
        '0 70': 'transform:translateY(-20px) scale(.2);opacity:0',
        78: 'opacity:1',
        100: 'transform:translateY(-96px);opacity:0',
      },
    },
    'ease-in-out',
  ),
  picture:
    around(8, 'fly', star(0, 0, 13, bright)) +
    group(
      'ball',
      glow('halo', main, 92),
      circle(0, 0, 54, main),
      circle(0, 0, 54, dark(main, 0.3), 'opacity=".4"'),
      group('swirl', line('M0 0C20-30 48-10 40 16M0 0C-20 30-48 10-40-16', bright, 8)),
      oval(-20, -24, 14, 9, '#fff', 'opacity=".7" transform="rotate(-35 -20 -24)"'),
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

/** A stroke of lightning that ends at the origin. */
export const lightning = ({ main, bright }: Ink): Drawn => ({
  actions: once(620, {
    bolt: {
      0: 'transform:scaleY(.1);opacity:0',
      '12 30 48': 'transform:scaleY(1);opacity:1',
      '22 40': 'opacity:.25',
      100: 'transform:scaleY(1);opacity:0',
    },
    core: {
      '0 10': 'transform:scale(.2);opacity:0',
      30: 'transform:scale(1);opacity:1',
      100: 'transform:scale(1.2);opacity:0',
    },
  }),
  pivots: { bolt: '0 -260px' },
  picture:
    group('core', glow('core', main, 90, 1)) +
    group(
      'bolt',
      path('M-10-260H50L16-150H52L-6 6L8-104H-34Z', main),
      path('M8-250H36L6-142H36L0-30L18-114H-18Z', bright),
    ),
})

/** Stars circle above a head. */
export const dizzy = ({ main, bright }: Ink): Drawn => {
  const orbit = (start: number): Keyframes =>
    Object.fromEntries(
      Array.from({ length: 9 }, (_, i) => {
        const angle = ((start + i * 45) / 180) * Math.PI
        return [
          i * 12.5,
          `transform:translate(${Math.round(Math.cos(angle) * 74)}px,${Math.round(Math.sin(angle) * 22)}px) scale(${(0.8 + Math.sin(angle) * 0.25).toFixed(2)})`,
        ]
      }),
    )
  const point = (turn: number) =>
    path(
      'M0-26L7-8L26-8L11 4L17 23L0 12L-17 23L-11 4L-26-8L-7-8Z',
      turn % 2 ? bright : main,
      'stroke="#6b4423" stroke-width="3" stroke-linejoin="round"',
    )
  return {
    actions: looped(1500, { one: orbit(0), two: orbit(120), three: orbit(240) }),
    picture:
      `<ellipse rx="74" ry="22" fill="none" stroke="${bright}" stroke-width="3" opacity=".5"/>` +
      ['one', 'two', 'three'].map((part, i) => group(part, point(i))).join(''),
  }
}

/** A chain that holds something, as long as the size says. */
export const chain = ({ main, bright }: Ink): Drawn => ({
  actions: looped(1800, {
    links: { '0 100': 'translateY(0)', 50: 'translateY(3px)' },
    light: {
      0: 'transform:translateX(-90px);opacity:0',
      '20 80': 'opacity:1',
      100: 'transform:translateX(90px);opacity:0',
    },
  }),
  picture:
    group(
      'links',
      ...[-80, -48, -16, 16, 48, 80].map((x, i) =>
        i % 2
          ? line(`M${x - 16} 0H${x + 16}`, dark(main, 0.3), 9)
          : `<rect x="${x - 20}" y="-11" width="40" height="22" rx="11" fill="none" stroke="${main}" stroke-width="7"/>`,
      ),
    ) + group('light', star(0, 0, 20, bright)),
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
