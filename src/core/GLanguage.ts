import { setPackageTexts } from '../engine/ui'
import { setLanguageSource } from '../tables'
import { GData } from './GData'
import { GEvent } from './GEvent'
import { GFun } from './GFun'
import { GLoading } from './GLoading'
import { GLog } from './GLog'
import { GModule } from './GModule'
import { GPath } from './GPath'
import { GRes } from './GRes'
import { GStage } from './GStage'
import { GTime } from './GTime'
import { Handler } from './Handler'
import { tellLoadFailure } from './loadFailure'
import { StringTool } from './StringTool'

export enum LanguageType {
  /** The source language of screens, tables and code. */
  ZH_CN,
  ZH_TW,
  EN,
}

type TableTexts = Record<string, { desc: string }>

/** The player's language, translations, and masked words. */
export class GLanguage {
  /** Languages with texts, indexed by `LanguageType`. */
  static readonly languageTypeStr = ['zh_cn', 'zh_tw']
  static curLangType = LanguageType.ZH_CN
  /** The latest request. Its files may still be loading. */
  private static asked = LanguageType.ZH_CN
  /** The platform sets itself here, and is told which language was chosen. */
  static platform = { operation_plat: '', language_type: LanguageType.ZH_CN }

  static get curLangTypeStr() {
    return nameOf(GLanguage.curLangType)
  }

  /** The player's choice comes first, then the platform's language, then the device's. */
  static init() {
    setLanguageSource({
      isSource: () => GLanguage.curLangType === LanguageType.ZH_CN,
      getTranslated: GLanguage.getTranslated,
    })
    const chosen = GData.getLocalData('language', '-1', false)
    if (chosen === '-1') GLanguage.platform.language_type = platformLanguage()
    GLanguage.setDefaultLanguage(chosen === '-1' ? GLanguage.platform.language_type : Number(chosen))
  }

  /** Completes a start-up step. */
  static setDefaultLanguage(type: LanguageType) {
    const known = GLanguage.languageTypeStr[type] ? type : LanguageType.ZH_CN
    GLog.logD(`默认语言:${nameOf(known)}`)
    GLanguage.asked = known
    GLanguage.load(known, () => GEvent.dispatch('CORE_INIT_STEP_COMPLETE'))
  }

  /**
   * Changes the language during the game: all screens are rebuilt while the player waits. The old language stays if the
   * files fail to load.
   */
  static setLanguageType(type: LanguageType, onFailure = () => {}) {
    GLog.logD(`设置语言:当前语言:${GLanguage.curLangTypeStr}目标语言:${nameOf(type)}`)
    GLanguage.asked = type
    if (type === GLanguage.curLangType) return
    GLoading.setCovered(true)
    GFun.holdQuestions()
    GLanguage.load(type, isTaken => {
      if (isTaken) {
        GData.setLocalData('language', String(type), false)
        GLanguage.showScreens()
        return
      }
      endChange()
      // The choice was undone, or an earlier request has already brought it.
      if (GLanguage.asked !== type || GLanguage.curLangType === type) return
      tellLoadFailure()
      onFailure()
    })
  }

  /** Opens the home screen, or the login screen if the server has ended the session meanwhile. */
  private static showScreens() {
    GLoading.showMsg('language change...')
    GModule.disposeAll()
    GEvent.on('SCENE_READY', GLanguage, endChange)
    GEvent.on('MODULE_LOAD_FAILED', GLanguage, endChange)
    const { isLogin } = GData.myUserInfoPool
    if (!isLogin) {
      GStage.sceneManager.clearCurSceneData()
      GFun.forceReLoad()
    }
    for (const name of ['Common', 'Guide']) GModule.call(name)
    if (isLogin) GModule.call('MainHUD')
  }

  /** Loads the files of a language. Without them the client stays in its source language. */
  private static load(type: LanguageType, onReady: (isTaken: boolean) => void) {
    if (type === LanguageType.ZH_CN) {
      GLanguage.takeSource()
      onReady(true)
      return
    }
    const name = nameOf(type)
    const tables = `${GPath.RES_LANGUAGE_PATH}Language_${name}`
    const screens = GPath.RES_LANGUAGE_PATH + name
    const take = () => {
      const tableTexts = GRes.getRes<TableTexts>(tables)
      const screenTexts = GRes.getRes<Record<string, string>>(screens)
      const isWanted = GLanguage.asked === type && GLanguage.curLangType !== type
      const isTaken = isWanted && !!tableTexts && !!screenTexts
      if (isTaken) {
        GLanguage.curLangType = type
        GData.sLanguageDataPool.init(tableTexts)
        setPackageTexts(screenTexts)
      }
      onReady(isTaken)
    }
    GRes.loadRes([tables, screens], Handler.create(null, take))
  }

  private static takeSource() {
    if (GLanguage.curLangType !== LanguageType.ZH_CN) setPackageTexts({})
    GLanguage.curLangType = LanguageType.ZH_CN
  }

  /** The text of a table's field in the current language. */
  static getTranslated(table: string, field: string, id: number | string): string {
    return GData.sLanguageDataPool.getLine(`${table}#${field}#${id}`)?.desc ?? 'unkown'
  }

  static formatCustom(text: string, values: readonly (string | number)[]): string {
    return StringTool.paramFormat(text, values)
  }

  // --- words that players must not write

  static isMaskWords(text: string): boolean {
    return maskWords().some(word => text.includes(word))
  }

  static replaceMaskWords(text: string, replacement = '***'): string {
    return maskWords().reduce((result, word) => result.replaceAll(word, () => replacement), text)
  }

  static delectMaskWords(text: string): string {
    return GLanguage.replaceMaskWords(text, '')
  }
}

function endChange() {
  GEvent.off('SCENE_READY', GLanguage, endChange)
  GEvent.off('MODULE_LOAD_FAILED', GLanguage, endChange)
  GLoading.setCovered(false)
  GTime.nextFrame(null, GFun.askHeld)
}

const nameOf = (type: LanguageType) => GLanguage.languageTypeStr[type] ?? GLanguage.languageTypeStr[0]!

const maskWords = () =>
  Object.values(GData.sMaskWordsDataPool.getData())
    .map(row => row.mask_word)
    .filter(Boolean)

function platformLanguage(): LanguageType {
  const row = GData.aaa.sPlatformDataPool.getLine(GLanguage.platform.operation_plat)
  const type = row?.language_type ?? 1
  if (type === 1 || type === 2) return type - 1
  return navigator.language.toLowerCase() === 'zh-cn' ? LanguageType.ZH_CN : LanguageType.ZH_TW
}
