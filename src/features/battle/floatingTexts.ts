import {
  DamageBaoJiUI,
  DamageFanJiUI,
  DamageHuiFuUI,
  DamageLianJiUI,
  DamageNormalUI,
  DamageShanBiUI,
  DamageYunXuanUI,
} from '#gen/ui/PvpFight'
import type { Component, Label, Transition } from '../../engine/ui'
import type { PvpFightUnitComp } from './PvpFightUnitComp'
import { timeScale } from './timeScale'

type Text = Component & { t0: Transition; lbl_value?: Label }

/** Texts taken off the screen, kept for reuse by kind. */
const spare = new Map<unknown, Text[]>()
/** Visible texts with their height, and the list in `spare` that they return to. */
const shown = new Map<Text, { high: number; others: Text[] }>()

const lineHigh = 48
const critHigh = 90

/** Shows a text that rises at a fighter and moves with him. It starts below the texts that he already has. */
function rise<T extends Text>(
  kind: { create(): T },
  fighter: PvpFightUnitComp,
  y: number,
  value = '',
  high = lineHigh,
) {
  const others = spare.get(kind) ?? []
  spare.set(kind, others)
  const text = (others.pop() as T | undefined) ?? kind.create()
  if (text.lbl_value) text.lbl_value.text = value
  const above = [...shown].filter(([other]) => other.parent === fighter.texts).sort(([a], [b]) => a.y - b.y)
  for (const [other, { high: taken }] of above)
    if (y < other.y + taken && other.y < y + high) y = other.y + taken
  fighter.texts.addChild(text)
  text.setPosition(0, y)
  shown.set(text, { high, others })
  text.t0.play({ speed: timeScale, onEnd: () => putAway(text) })
  return text
}

function putAway(text: Text) {
  text.t0.stop()
  text.removeFromParent()
  shown.get(text)?.others.push(text)
  shown.delete(text)
}

const gained = '#b5f59a'

/** Most texts start at the fighter's chest. */
const chest = 70

export const floatingTexts = {
  number(fighter: PvpFightUnitComp, value: number) {
    rise(DamageNormalUI, fighter, chest, `${value}`).lbl_value.color = value > 0 ? gained : ''
  },
  crit: (fighter: PvpFightUnitComp, value: number) =>
    rise(DamageBaoJiUI, fighter, chest, `${Math.abs(value)}`, critHigh),
  dodge: (fighter: PvpFightUnitComp) => rise(DamageShanBiUI, fighter, 100),
  leech: (fighter: PvpFightUnitComp, value: number) => rise(DamageHuiFuUI, fighter, 60, `+${value}`),
  combo: (fighter: PvpFightUnitComp, count: number) => rise(DamageLianJiUI, fighter, chest, `x${count}`),
  counter: (fighter: PvpFightUnitComp) => rise(DamageFanJiUI, fighter, chest),
  stun: (fighter: PvpFightUnitComp) => rise(DamageYunXuanUI, fighter, 0),

  /** Removes the texts of the last fight. */
  clear() {
    for (const text of [...shown.keys()]) putAway(text)
  },
}
