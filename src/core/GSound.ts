import { SoundChannel } from '../engine/sound'
import { Button, type UIEvent } from '../engine/ui'
import { GData } from './GData'
import { GPath } from './GPath'
import { GStage } from './GStage'

const music = new SoundChannel()
const effects = new SoundChannel()
const taps = new SoundChannel()

/** Shared by all players on the device. */
const read = (key: string, fallback: string) => GData.getLocalData(key, fallback, false)
const write = (key: string, value: string) => GData.setLocalData(key, value, false)

/** Plays one piece of music and one effect at a time. Both have a switch in the settings. */
export class GSound {
  private static bgmSwitch = true
  private static effectSwitch = true
  /** The music requested last. It resumes when the switch is turned on. */
  private static bgm?: { name: string; loops: number }

  static init() {
    GSound.controlBgm(read('isBgmOpen', 'on') !== 'off', Number(read('bgmVolume', '1')))
    GSound.controlEffect(read('isEffectOpen', 'on') !== 'off', Number(read('effectVolume', '1')))
    GStage.stage.on('tap', GSound.onTap)
  }

  private static onTap({ target }: UIEvent) {
    for (let at = target; at; at = at.parent) {
      if (!(at instanceof Button)) continue
      if (GSound.effectSwitch) taps.play(`${GPath.RES_MUSIC_EFFECT}btn_click`)
      return
    }
  }

  static getBgmSwitch() {
    return GSound.bgmSwitch
  }

  static getEffectSwitch() {
    return GSound.effectSwitch
  }

  static controlBgm(on: boolean, volume: number) {
    GSound.bgmSwitch = on
    write('isBgmOpen', on ? 'on' : 'off')
    GSound.setBgmVolume(on ? volume : 0)
    if (on) GSound.playBgm()
    else GSound.bgmStop()
  }

  static controlEffect(on: boolean, volume: number) {
    GSound.effectSwitch = on
    write('isEffectOpen', on ? 'on' : 'off')
    GSound.setEffectVolume(on ? volume : 0)
    if (!on) GSound.effectStop()
  }

  /** Without a name, plays the music requested last. It loops unless `loops` is set. */
  static playBgm(name = '', loops = 0) {
    if (name) GSound.bgm = { name, loops }
    if (!GSound.bgm || !GSound.bgmSwitch) return
    music.play(GPath.RES_MUSIC_BG + GSound.bgm.name, { loop: GSound.bgm.loops === 0 })
  }

  static bgmStop() {
    music.stop()
  }

  static playEffect(name: string, loops = 1) {
    if (GSound.effectSwitch) effects.play(GPath.RES_MUSIC_EFFECT + name, { loop: loops === 0 })
  }

  static effectStop() {
    effects.stop()
  }

  static getBgmVolume() {
    return music.volume
  }

  static setBgmVolume(volume: number, store = false) {
    if (store) write('bgmVolume', String(volume))
    music.volume = volume
  }

  static getEffectVolume() {
    return effects.volume
  }

  /** Sets the volume of effects and button clicks. */
  static setEffectVolume(volume: number, store = false) {
    if (store) write('effectVolume', String(volume))
    effects.volume = volume
    taps.volume = volume
  }
}
