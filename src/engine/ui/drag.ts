import { stagePoint } from '../stage'
import type { Component } from './Component'
import { ownerOf } from './owners'

/** Design pixels that a pointer may move before its tap becomes a drag. */
const slack = 8

let pointer: { id: number; x: number; y: number } | undefined
/** The component under the pointer, until the drag begins. */
let pressed: { component: Component; x: number; y: number } | undefined
/** Where the pointer went down. Its first move may be a long one. */
let grip: { x: number; y: number } | undefined
/** The dragged component, its offset from the pointer, and the scale of its parent. */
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

/** Suppresses the click that the browser raises when a drag ends over the element where it began. */
function swallowTap() {
  const swallow = (event: Event) => event.stopPropagation()
  addEventListener('click', swallow, true)
  setTimeout(() => removeEventListener('click', swallow, true))
}

// In Node there is no document.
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
