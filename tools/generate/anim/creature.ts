import type { Action, Actions, Keyframes } from './motion'

/** Milliseconds between two pictures of a creature at rest. */
const beat = 100

/**
 * Movements of all creatures that aren't heroes, by part: `all` and `body` as a whole, `near` and `far` for the legs,
 * `limb` for the part that strikes, `tail`, `wings` and `eyes`. Each kind draws the parts that it has, and says where
 * they turn. Only a few parts move in `walk`, as crowds walk.
 */
const blink: Keyframes = { '0 86 94 100': '', 90: 'scaleY(.1)' }

const atk: Action = {
  length: 640,
  parts: {
    all: { '0 100': '', 30: 'translateX(-16px)', 50: 'translate(44px,-14px)', 62: 'translateX(38px)' },
    body: {
      '0 100': '',
      30: 'scale(1.08,.86) rotate(-6deg)',
      50: 'scale(.95,1.08) rotate(10deg)',
      66: 'scale(1.08,.92)',
    },
    limb: { '0 100': '', 30: 'rotate(-50deg)', '50 62': 'rotate(40deg)' },
    wings: { '0 100': '', 40: 'scaleX(.6)' },
    tail: { '0 100': '', 40: 'rotate(24deg)' },
  },
}

const hurt: Action = {
  length: 420,
  parts: {
    all: { '0 100': '', 25: 'translateX(-22px) rotate(-8deg)', 60: 'translateX(-12px) rotate(-4deg)' },
    eyes: { '0 100': '', '20 70': 'scaleY(.15)' },
    body: { '0 100': '', 25: 'scale(.92,1.05)' },
  },
}

const inSteps = (length: number, step: number) => Math.round(length / step) * step

/** Creatures that stand on the ground; heavy ones move slower. */
export const walker = (pace = 1): Actions => ({
  idle: {
    length: inSteps(2600 * pace, beat),
    beat,
    parts: {
      body: { '0 100': '', 50: 'scale(1.03,.96)' },
      eyes: blink,
      wings: { '0 100': '', 50: 'scaleX(.85)' },
      tail: { '0 100': 'rotate(-5deg)', 50: 'rotate(7deg)' },
      limb: { '0 100': '', 50: 'rotate(4deg)' },
    },
  },
  walk: {
    length: Math.round(680 * pace),
    parts: {
      body: {
        '0 100': 'scale(1.04,.95) rotate(2deg)',
        50: 'scale(1.04,.95) rotate(-2deg)',
        '25 75': 'translateY(-9px) scale(.98,1.03)',
      },
      near: { '0 100': 'rotate(24deg)', 50: 'rotate(-24deg)' },
      far: { '0 100': 'rotate(-24deg)', 50: 'rotate(24deg)' },
    },
  },
  atk,
  hurt,
})

const flaps = 4
const flap = { '0 25 50 75 100': 'scaleX(1.05)', '12 37 62 87': 'scaleX(.62)' }

/** Creatures that float above their shadow; heavy ones move slower. */
export const flier = (pace = 1): Actions => ({
  idle: {
    // All flaps take the same number of beats, as the wings would limp otherwise.
    length: inSteps(2400 * pace, flaps * beat),
    beat,
    parts: {
      body: { '0 100': '', 50: 'translateY(-12px)' },
      wings: flap,
      eyes: blink,
      tail: { '0 100': 'rotate(-5deg)', 50: 'rotate(7deg)' },
      limb: { '0 100': '', 50: 'rotate(4deg)' },
    },
  },
  walk: {
    length: Math.round(1100 * pace),
    parts: { body: { '0 100': 'rotate(5deg)', 50: 'translateY(-14px) rotate(5deg)' }, wings: flap },
  },
  atk,
  hurt,
})
