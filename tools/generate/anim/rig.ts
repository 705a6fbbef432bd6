import type { Actions } from './motion'

/**
 * The joints that all layers of a hero share. Each layer puts its shapes into groups with these names, so that a sword
 * follows the hand from another file. The origin is the ground between the feet.
 */
export const hand = { x: 68, y: -52 }
export const shieldHand = { x: -62, y: -54 }
export const back = { x: 0, y: -82 }

export const pivots = {
  all: '0 0',
  torso: '0 -20px',
  head: '0 -106px',
  eyes: '0 -154px',
  arm: '38px -92px',
  guard: '-38px -92px',
  near: '-20px -24px',
  far: '20px -24px',
  wings: `0 ${back.y}px`,
}

/**
 * Only a few parts move in `walk`, as walking crowds have to stay cheap. A hero at rest stands alone, so more parts may
 * move.
 */
export const heroActions: Actions = {
  idle: {
    length: 3200,
    beat: 100,
    parts: {
      torso: { '0 50 100': '', '25 75': 'translateY(3px)' },
      eyes: { '0 88 96 100': '', 92: 'scaleY(.1)' },
      arm: { '0 50 100': '', '25 75': 'rotate(3deg)' },
      guard: { '0 50 100': '', '25 75': 'rotate(-3deg)' },
      wings: { '0 50 100': '', '25 75': 'scaleX(.86)' },
    },
  },
  walk: {
    length: 640,
    parts: {
      torso: {
        '0 100': 'rotate(4deg)',
        25: 'translateY(-6px) rotate(2deg)',
        50: '',
        75: 'translateY(-6px) rotate(2deg)',
      },
      near: { '0 100': 'rotate(32deg)', 50: 'rotate(-32deg)' },
      far: { '0 100': 'rotate(-32deg)', 50: 'rotate(32deg)' },
    },
  },
  atk: {
    length: 640,
    parts: {
      all: { '0 100': '', 30: 'translateX(-12px)', '48 62': 'translateX(34px)' },
      torso: { '0 100': '', 30: 'rotate(-9deg)', '48 62': 'rotate(11deg)' },
      head: { '0 100': '', 30: 'rotate(4deg)', '48 62': 'rotate(-6deg)' },
      near: { '0 100': '', 30: 'rotate(10deg)', '48 62': 'rotate(26deg)' },
      far: { '0 100': '', 30: 'rotate(-8deg)', '48 62': 'rotate(-24deg)' },
      arm: { '0 100': '', 30: 'rotate(-62deg)', '48 62': 'rotate(46deg)' },
      guard: { '0 100': '', 30: 'rotate(-14deg)', '48 62': 'rotate(18deg)' },
      wings: { '0 100': '', 30: 'scaleX(1.1)', '48 62': 'scaleX(.7)' },
    },
  },
  hurt: {
    length: 420,
    parts: {
      all: { '0 100': '', 25: 'translateX(-20px) rotate(-7deg)', 60: 'translateX(-12px) rotate(-4deg)' },
      head: { '0 100': '', 25: 'rotate(-9deg)' },
      eyes: { '0 100': '', '20 70': 'scaleY(.15)' },
      arm: { '0 100': '', 25: 'rotate(-26deg)' },
      guard: { '0 100': '', 25: 'rotate(22deg)' },
    },
  },
}
