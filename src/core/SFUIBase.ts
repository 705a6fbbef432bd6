import { Component } from '../engine/ui'

/** A screen object built by code alone, under one root component. */
export class SFUIBase {
  readonly rootNode = new Component()

  setFullScreen() {
    Object.assign(this.rootNode.element.style, { width: '100%', height: '100%' })
  }

  addChild<T extends Component>(child: T): T {
    return this.rootNode.addChild(child)
  }
}
