import { GEvent } from './GEvent'
import { GLoading } from './GLoading'
import { GModule } from './GModule'
import { GStage } from './GStage'
import { GTime } from './GTime'
import { GView, type PanelName } from './GView'
import type { LayerName } from './SFLayer'

/** A mode of the client, with one main panel on layer "scene". */
interface Scene {
  /** Also the name of the module that switches to it. */
  sceneName: string
  mainPanelName: string
  /** Layers that are cleared when the scene is entered. */
  clearLayers: LayerName[]
}

/** The latest switch. */
interface SceneInfo {
  sceneName: string
  sceneParam: unknown
}

/** Switches scenes. The new main panel raises `SCENE_READY` once it is filled, and the old one is removed. */
export class SceneManager {
  private readonly scenes = new Map<string, Scene>()
  /** Pairs of scenes that change behind a cloud. */
  private readonly yunScenes: { from: string; to: string }[] = []
  private target?: Scene
  private current?: Scene
  private back?: Scene
  private switching = false
  sceneInfo: SceneInfo = { sceneName: '', sceneParam: undefined }

  constructor() {
    for (const name of ['Start', 'Login', 'MainHUD']) {
      this.regScene({
        sceneName: name,
        mainPanelName: `${name}Panel`,
        clearLayers: ['gui', 'top', 'pop'],
      })
    }
  }

  regScene(scene: Scene) {
    this.scenes.set(scene.sceneName, scene)
  }

  checkIsScene(name: string) {
    return this.scenes.has(name)
  }

  addYunScene(pair: { from: string; to: string }) {
    this.yunScenes.push(pair)
  }

  checkIsYunScene(name: string) {
    return this.yunScenes.some(({ from, to }) => from === this.sceneInfo.sceneName && to === name)
  }

  getCurSceneData() {
    return this.target
  }

  /** Makes the next switch count as a change, even to the same scene. */
  clearCurSceneData() {
    this.current = undefined
  }

  backScene() {
    if (this.back) GModule.call(this.back.sceneName)
  }

  changeScene(name: string, param?: unknown, force = false) {
    const scene = this.scenes.get(name)
    if (this.switching || !scene) return
    const behindCloud = this.checkIsYunScene(name)
    const before = { target: this.target, sceneInfo: this.sceneInfo }
    this.target = scene
    this.sceneInfo = { sceneName: name, sceneParam: param }
    if (scene === this.current && !force) return this.enter(scene)

    this.switching = true
    const show = () => {
      GEvent.off('EVENT_LOADING_ANIM_END', this, show)
      GEvent.on('SCENE_READY', this, this.onReady)
      try {
        GView.showUI(scene.mainPanelName as PanelName, { con: GStage.getLayer('scene') })
      } finally {
        // If a main panel fails to load, the previous scene stays.
        if (this.switching) {
          GEvent.off('SCENE_READY', this, this.onReady)
          this.switching = false
          Object.assign(this, before)
        }
      }
    }
    GEvent.on('EVENT_LOADING_ANIM_END', this, show)
    if (!behindCloud) GEvent.dispatch('EVENT_LOADING_ANIM_END')
  }

  private onReady() {
    GEvent.off('SCENE_READY', this, this.onReady)
    this.switching = false
    const old = this.current
    const scene = this.target!
    if (old && old !== scene) {
      GTime.nextFrame(this, () => {
        if (this.target !== old) GView.closeUI(old.mainPanelName)
      })
    }
    this.enter(scene)
  }

  private enter(scene: Scene) {
    GLoading.removeLoading()
    this.back = this.current
    this.current = scene
    for (const name of scene.clearLayers) GView.clear(GStage.getLayer(name))
    GModule.getModule(scene.sceneName)?.update()
  }
}
