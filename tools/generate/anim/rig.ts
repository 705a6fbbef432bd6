import type { Actions } from './motion'

/**
 * The joints that all layers of a hero share: a layer hangs its shapes into the groups of these names,
 * and a sword follows the hand that another file draws. The origin is the ground between the feet.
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
  wingL: `0 ${back.y}px`,
  wingR: `0 ${back.y}px`,
}

const flap = (left: string, right: string) => ({
  wingL: { '0 100': '', 50: left },
  wingR: { '0 100': '', 50: right },
})

export const heroActions: Actions = {
  idle: {
    length: 3200,
    parts: {
      torso: { '0 50 100': '', '25 75': 'translateY(3px)' },
      head: { '0 50 100': '', '25 75': 'translateY(1.5px)' },
      eyes: { '0 88 96 100': '', 92: 'scaleY(.1)' },
      arm: { '0 50 100': '', '25 75': 'rotate(3deg)' },
      guard: { '0 50 100': '', '25 75': 'rotate(-3deg)' },
      wingL: { '0 50 100': '', '25 75': 'rotate(5deg) scaleX(.9)' },
      wingR: { '0 50 100': '', '25 75': 'rotate(-5deg) scaleX(.9)' },
    },
  },
  walk: {
    length: 640,
    parts: {
      torso: { '0 50 100': 'rotate(3deg)', '25 75': 'translateY(-6px) rotate(3deg)' },
      head: { '0 50 100': 'rotate(-2deg)', '25 75': 'translateY(-1px) rotate(-1deg)' },
      near: { '0 100': 'rotate(32deg)', 50: 'rotate(-32deg)' },
      far: { '0 100': 'rotate(-32deg)', 50: 'rotate(32deg)' },
      arm: { '0 100': 'rotate(9deg)', 50: 'rotate(-9deg)' },
      guard: { '0 100': 'rotate(-8deg)', 50: 'rotate(8deg)' },
      ...flap('rotate(7deg) scaleX(.84)', 'rotate(-7deg) scaleX(.84)'),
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
      ...flap('rotate(16deg) scaleX(.8)', 'rotate(-16deg) scaleX(.8)'),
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
