import type { AnimationNode } from '../../core/AnimationNode'
import { GAnim } from '../../core/GAnim'
import { Handler } from '../../core/Handler'
import type { Component } from '../../engine/ui'
import { getBodyAnimSpineNode } from '../unitFigures'

/** Design pixels from its place down to the feet of a figure. */
const below = 50

/** Shows one figure at a time, in its idle pose. Showing the same one again changes nothing. */
export class FigurePreview {
  private body = ''
  private figure?: AnimationNode

  constructor(private readonly place: Component) {}

  /** `body` is the key of a `Body` row. */
  show(body: string) {
    if (this.body === body) return
    this.body = body
    if (this.figure) GAnim.recoverSpine(this.figure)
    const onLoad = Handler.create(this, (figure: AnimationNode) => {
      figure.setPosition(0, below)
      figure.play('idle')
    })
    this.figure = getBodyAnimSpineNode(body, this.place, onLoad)
  }
}
