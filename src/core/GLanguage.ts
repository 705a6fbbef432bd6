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
  /** The language in which screens, tables and code are written. */
  ZH_CN,
  ZH_TW,
  EN,
}

type TableTexts = Record<string, { desc: string }>

/** The player's language, translations, and the words that must not be shown. */
export class GLanguage {
  /** The languages that have texts, by their type. */
  static readonly languageTypeStr = ['zh_cn', 'zh_tw']
  static curLangType = LanguageType.ZH_CN
  /** What was asked for last: its files may still be on their way. */
  private static asked = LanguageType.ZH_CN
  /** Where the client runs. The platform hands itself in; it is told the language that was chosen for it. */
  static platform = { operation_plat: '', language_type: LanguageType.ZH_CN }

  static get curLangTypeStr() {
    return nameOf(GLanguage.curLangType)
  }

  /** What the player chose, else what the platform says, else the device's language. */
  static init() {
    setLanguageSource({
      isSource: () => GLanguage.curLangType === LanguageType.ZH_CN,
      getTranslated: GLanguage.getTranslated,
    })
    const chosen = GData.getLocalData('language', '-1', false)
    if (chosen === '-1') GLanguage.platform.language_type = platformLanguage()
    GLanguage.setDefaultLanguage(chosen === '-1' ? GLanguage.platform.language_type : Number(chosen))
  }

  /** Ends a step of the start-up. */
  static setDefaultLanguage(type: LanguageType) {
    const known = GLanguage.languageTypeStr[type] ? type : LanguageType.ZH_CN
    GLog.logD(`默认语言:${nameOf(known)}`)
    GLanguage.asked = known
    GLanguage.load(known, () => GEvent.dispatch('CORE_INIT_STEP_COMPLETE'))
  }

  /**
   * Changes the language while the game runs: all screens are made anew, and the player waits until they are. Without
   * its files the old one stays.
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
      // Or it was taken back, or has come by an earlier request.
      if (GLanguage.asked !== type || GLanguage.curLangType === type) return
      tellLoadFailure()
      onFailure()
    })
  }

  /** Home, or the login screen for whom the server has sent away meanwhile. */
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

  /** Without its files a language is not taken: the client stays in the one in which it is written. */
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

  /** A table's text in the current language. */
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
