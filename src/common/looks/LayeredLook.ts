import { img_yinyingUI } from '#gen/ui/Common'
import type { AnimationNode } from '../../core/AnimationNode'
import { Handler } from '../../core/Handler'
import { SkinActionType, SkinAdapter, type SkinDir } from '../../core/SkinAdapter'
import { Component } from '../../engine/ui'

interface Layer {
  /** Key in the table of this kind of look. */
  name: string
  node?: AnimationNode
}

const actions: { [type: number]: string } = {
  [SkinActionType.IDLE]: 'idle',
  [SkinActionType.WALK]: 'walk',
  [SkinActionType.ATK]: 'atk',
  [SkinActionType.HURT]: 'hurt',
}

/** A figure made of animated layers with one shadow. All layers play the same action. */
export abstract class LayeredLook<Owner = unknown> extends SkinAdapter<Owner> {
  protected override readonly skinRootNode = new Component()
  private readonly layers = new Map<number, Layer>()
  private speed = 1

  constructor(target?: Owner) {
    super(target)
    this.rootNode.addChild(img_yinyingUI.create()).setPivot(0.5, 0.5)
    this.rootNode.addChild(this.skinRootNode).touchable = false
    this.skinRootNode.visible = false
    // Layers that are still loading are not children yet, so they are released separately.
    this.skinRootNode.onDispose = () => {
      for (const { node } of this.layers.values()) node?.release()
    }
  }

  /** Whether some layers are still loading. */
  get isLoading() {
    return [...this.layers.values()].some(({ node }) => node && !node.parent)
  }

  /** Loads a figure into the parent. */
  protected abstract load(name: string, parent: Component, complete: Handler): AnimationNode | undefined

  /** Shows a figure in a layer. Higher numbers are in front. An unchanged layer is not loaded again. */
  protected setLayer(at: number, name: string): AnimationNode | undefined {
    const shown = this.layers.get(at)
    if (shown?.name === name) return shown.node
    shown?.node?.release()
    const complete = Handler.create(this, this.onLoaded, [at])
    const node = name ? this.load(name, this.skinRootNode, complete) : undefined
    this.layers.set(at, { name, node })
    this.reveal()
    return node
  }

  private onLoaded(at: number, node: AnimationNode) {
    node.depth = at
    this.play(node)
    this.reveal()
  }

  /** Hides the figure until all layers have loaded. Otherwise a sword would hang in the air without its hero. */
  private reveal() {
    const isThere = [...this.layers.values()].some(({ node }) => node)
    if (isThere && !this.isLoading) this.skinRootNode.visible = true
  }

  private play(node?: AnimationNode) {
    const action = actions[this.status]
    if (!node || !action) return
    const ends = this.status === SkinActionType.ATK || this.status === SkinActionType.HURT
    node.playUnitAnimSpine(action, ends ? Handler.create(this, this.onActionEnd) : undefined, this.speed)
  }

  /** Starts an action on all layers, unless it is already running. */
  protected act(type: SkinActionType, facing: SkinDir, speed = 1) {
    if (type === this.status && facing === this.orientation) return
    this.status = type
    this.speed = speed
    for (const { node } of this.layers.values()) this.play(node)
  }

  /** The first layer that ends an action ends it for all. */
  protected onActionEnd() {
    this.playIdle()
  }

  override playIdle(facing = this.orientation, speed = 1) {
    this.act(SkinActionType.IDLE, facing, speed)
  }

  override playAtk(facing = this.orientation, speed = 1) {
    this.act(SkinActionType.ATK, facing, speed)
  }

  override setOrientation(facing: SkinDir, force = false) {
    if (facing === this.orientation && !force) return
    this.orientation = facing
    this.skinRootNode.setScale(this.getDirAndScaleX(facing)[1], 1)
  }

  setScale(scale: number) {
    this.rootNode.setScale(scale)
  }

  override setGray(isGray: boolean) {
    this.skinRootNode.grayed = isGray
  }

  override reset() {
    this.status = SkinActionType.NONE
    this.removeSelf()
  }
}
