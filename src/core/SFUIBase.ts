import { Component } from '../engine/ui'

/** Something on the screen that is made by code alone: a root that takes what belongs to it. */
export class SFUIBase {
  readonly rootNode = new Component()

  setFullScreen() {
    Object.assign(this.rootNode.element.style, { width: '100%', height: '100%' })
  }

  addChild<T extends Component>(child: T): T {
    return this.rootNode.addChild(child)
  }
}
