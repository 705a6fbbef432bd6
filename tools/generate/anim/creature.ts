import type { Actions } from './motion'

/**
 * How everything moves that is not a hero: `all` and `body` as a whole, `near` and `far` legs, `limb` what
 * strikes, `tail`, `wingL`, `wingR`, `eyes`. A kind draws the parts that it has and says where they turn.
 */

/** Creatures that stand on the ground; heavy ones move slower. */
export const walker = (pace = 1): Actions => ({
  idle: {
    length: Math.round(2600 * pace),
    parts: {
      body: { '0 100': '', 50: 'scale(1.03,.96)' },
      eyes: { '0 86 94 100': '', 90: 'scaleY(.1)' },
      wingL: { '0 100': '', 50: 'rotate(8deg)' },
      wingR: { '0 100': '', 50: 'rotate(-8deg)' },
      tail: { '0 100': 'rotate(-5deg)', 50: 'rotate(7deg)' },
      limb: { '0 100': '', 50: 'rotate(4deg)' },
    },
  },
  walk: {
    length: Math.round(680 * pace),
    parts: {
      body: { '0 50 100': 'scale(1.04,.95)', '25 75': 'translateY(-9px) scale(.98,1.03)' },
      near: { '0 100': 'rotate(24deg)', 50: 'rotate(-24deg)' },
      far: { '0 100': 'rotate(-24deg)', 50: 'rotate(24deg)' },
      wingL: { '0 100': '', 50: 'rotate(16deg)' },
      wingR: { '0 100': '', 50: 'rotate(-16deg)' },
      tail: { '0 100': 'rotate(-10deg)', 50: 'rotate(12deg)' },
      limb: { '0 100': 'rotate(-12deg)', 50: 'rotate(12deg)' },
    },
  },
  atk: {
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
      wingL: { '0 100': '', 40: 'rotate(26deg)' },
      wingR: { '0 100': '', 40: 'rotate(-26deg)' },
      tail: { '0 100': '', 40: 'rotate(24deg)' },
    },
  },
  hurt: {
    length: 420,
    parts: {
      all: { '0 100': '', 25: 'translateX(-22px) rotate(-8deg)', 60: 'translateX(-12px) rotate(-4deg)' },
      eyes: { '0 100': '', '20 70': 'scaleY(.15)' },
      body: { '0 100': '', 25: 'scale(.92,1.05)' },
    },
  },
})

/** Creatures that float above their shadow. */
export const flier = (beat = 1): Actions => {
  const ground = walker()
  const flap = (times: number, angle: number) => {
    const steps = Array.from({ length: times * 2 + 1 }, (_, i) => Math.round((i * 50) / times))
    const [down, up] = [0, 1].map(odd => steps.filter((_, i) => i % 2 === odd).join(' '))
    return {
      wingL: { [down!]: `rotate(${-angle / 2}deg)`, [up!]: `rotate(${angle}deg)` },
      wingR: { [down!]: `rotate(${angle / 2}deg)`, [up!]: `rotate(${-angle}deg)` },
    }
  }
  return {
    idle: {
      length: Math.round(2400 * beat),
      parts: {
        ...ground.idle!.parts,
        body: { '0 100': '', 50: 'translateY(-12px)' },
        ...flap(4, 20),
      },
    },
    walk: {
      length: Math.round(900 * beat),
      parts: {
        ...ground.walk!.parts,
        body: { '0 100': 'rotate(5deg)', 50: 'translateY(-14px) rotate(5deg)' },
        ...flap(3, 26),
      },
    },
    atk: ground.atk!,
    hurt: ground.hurt!,
  }
}
