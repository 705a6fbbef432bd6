import { stagePoint } from '../stage'
import type { Component } from './Component'
import { ownerOf } from './owners'

/** Design pixels that a pointer may stray before its tap becomes a pull. */
const slack = 8

let pointer: { id: number; x: number; y: number } | undefined
/** What the pointer went down on, until it is pulled far enough. */
let pressed: { component: Component; x: number; y: number } | undefined
/** Where the pointer took hold of what it begins to pull: its first move may be a long one. */
let grip: { x: number; y: number } | undefined
/** What follows the pointer, how far it is from it, and what a pixel of the stage is where it lies. */
let follower: { component: Component; x: number; y: number; scale: number } | undefined

function onDown(event: PointerEvent) {
  if (pointer) return
  pointer = { id: event.pointerId, ...stagePoint(event.clientX, event.clientY) }
  const element = (event.target as Element).closest('.draggable')
  if (element) pressed = { component: ownerOf(element)!, x: pointer.x, y: pointer.y }
  addEventListener('pointermove', onMove, true)
  addEventListener('pointerup', onUp, true)
  addEventListener('pointercancel', onUp, true)
}

function onMove(event: PointerEvent) {
  if (event.pointerId !== pointer?.id) return
  Object.assign(pointer, stagePoint(event.clientX, event.clientY))
  if (pressed && Math.hypot(pointer.x - pressed.x, pointer.y - pressed.y) > slack) {
    const { component, x, y } = pressed
    grip = pressed
    pressed = undefined
    drag.start(component)
    component.emit('dragstart', { x, y, target: component })
    grip = undefined
  }
  if (!follower) return
  const { component, x, y, scale } = follower
  component.setPosition(pointer.x * scale + x, pointer.y * scale + y)
  component.emit('dragmove', { x: pointer.x, y: pointer.y, target: component })
}

function onUp(event: PointerEvent) {
  if (event.pointerId !== pointer?.id) return
  const { x, y } = pointer
  const component = follower?.component
  pointer = pressed = grip = follower = undefined
  removeEventListener('pointermove', onMove, true)
  removeEventListener('pointerup', onUp, true)
  removeEventListener('pointercancel', onUp, true)
  if (!component) return
  swallowTap()
  component.emit('dragend', { x, y, target: component })
}

/** The page makes a tap of the release when it is over the element where the pull began. */
function swallowTap() {
  const swallow = (event: Event) => event.stopPropagation()
  addEventListener('click', swallow, true)
  setTimeout(() => removeEventListener('click', swallow, true))
}

// Where there is no page, there is no pointer.
if (typeof document !== 'undefined') addEventListener('pointerdown', onDown, true)

export const drag = {
  start(component: Component) {
    const held = grip ?? pointer
    if (!held) return
    const { parent } = component
    const scale = parent ? parent.fromStage(1, 0).x - parent.fromStage(0, 0).x : 1
    follower = { component, x: component.x - held.x * scale, y: component.y - held.y * scale, scale }
  },

  stop(component: Component) {
    if (follower?.component === component) follower = undefined
  },
}
