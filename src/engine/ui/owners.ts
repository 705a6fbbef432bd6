import type { Component } from './Component'

/** The component of each element that has one. */
export const owners = new WeakMap<Element, Component>()

/** The component of an element, or of its nearest ancestor that has one. */
export function ownerOf(element: Element | null): Component | undefined {
  for (let at = element; at; at = at.parentElement) {
    const owner = owners.get(at)
    if (owner) return owner
  }
}
