/*
 * Builds the stage once and then serves as the shared access point to its size, layers and scenes.
 * `init` has to run first, because the other methods read the static fields that it fills. Layer
 * requests go on to the scene object, and scene changes to the scene manager that was passed in.
 */
import { mountStage } from '../engine/stage'
import { Component } from '../engine/ui'
import { GEvent } from './GEvent'
import { GLog } from './GLog'
import type { SceneManager } from './SceneManager'
import type { LayerName, SFLayer } from './SFLayer'
import { SFScene } from './SFScene'

/** The stage: its size in design pixels, its layers and scenes. */
export class GStage {
  static stage: Component
  static fullScreenWidth = 0
  static fullScreenHeight = 0
  static halfScreenWidth = 0
  static halfScreenHeight = 0
  static scene: SFScene
  static sceneManager: SceneManager
  /** Whether the game starts with the hot update. Set by the platform. */
  static needsUpdate = false

  static init(sceneManager: SceneManager) {
    GStage.sceneManager = sceneManager
    GStage.stage = new Component(mountStage())
    GStage.measure()
    // `measure` can be passed without binding because it uses `GStage` and not `this`. It needs
    // `stage`, so it can't run earlier.
    addEventListener('resize', GStage.measure)
    GLog.logFramework(`fullScreenWidth:${GStage.fullScreenWidth},fullScreenHeight:${GStage.fullScreenHeight}`)
    GStage.scene = new SFScene()
    // `GView` walks the same map backwards to hide what lies below a full-screen panel, so the
    // order of the layers matters.
    for (const layer of GStage.scene.getAllLayer().values()) GStage.stage.addChild(layer)
    // Comes last, so that listeners find the size and the layers ready.
    GEvent.dispatch('CORE_INIT_STEP_COMPLETE')
  }

  private static measure() {
    const { width, height } = GStage.stage
    GStage.fullScreenWidth = width
    GStage.fullScreenHeight = height
    GStage.halfScreenWidth = width / 2
    GStage.halfScreenHeight = height / 2
  }

  static getLayer(name: LayerName): SFLayer {
    return GStage.scene.getLayer(name)
  }

  static getAllLayer() {
    return GStage.scene.getAllLayer()
  }

  static changeScene(name: string, param?: unknown, force = false) {
    GStage.sceneManager.changeScene(name, param, force)
  }

  static backScene() {
    GStage.sceneManager.backScene()
  }

  /** The scene requested last; undefined before the first one. */
  static getCurScene() {
    // Unlike the other scene methods, this one may be called before `init` and then gives
    // undefined.
    return GStage.sceneManager?.getCurSceneData()
  }

  static checkIsScene(name: string) {
    return GStage.sceneManager.checkIsScene(name)
  }

  static checkIsYunScene(name: string) {
    return GStage.sceneManager.checkIsYunScene(name)
  }
}
