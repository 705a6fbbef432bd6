import type { RespClientData } from '#gen/proto'
import type { PlayerPool } from '../../core/GData'
import { GData } from '../../core/GData'
import type { ComfirmType } from '../../core/GFun'
import { GLanguage } from '../../core/GLanguage'
import { GLog } from '../../core/GLog'
import { CommonProxy } from '../../net/CommonProxy'
import { type ClientNotes, MySettingInfoKey } from './MySettingInfoKey'
import { defaults, tellFeatures } from './noteRules'

/** The account service's answer for one game server. */
export interface ServerDetail {
  code: number | string
  data: { id: number; sid: number; name: string; ip: string; port: number; token: string }
}

/** Notes that the game server stores for the client, and choices of this login. */
export class MySettingDataPool implements PlayerPool {
  /** Questions that are skipped until the next login. */
  confirmList: { [Type in ComfirmType]?: boolean } = {}
  /** The chosen server. It stays chosen when the player leaves. */
  curServerInfo?: ServerDetail
  /** The user agreement and the privacy policy. */
  yongHuXieYi = ''
  yinSiXieYi = ''
  private notes: Partial<ClientNotes> = {}
  /** Notes that the server lacks, whose defaults depend on state that has not arrived yet. */
  private readonly due = new Set<MySettingInfoKey>()

  init() {
    this.confirmList = {}
    this.notes = {}
    this.due.clear()
    this.yongHuXieYi = ''
    this.yinSiXieYi = ''
  }

  /** Empty until the server has sent it. */
  getCustomCfg<Key extends MySettingInfoKey>(key: Key): Partial<ClientNotes[Key]> {
    if (!this.notes[key] && this.due.delete(key)) this.begin(key)
    return this.notes[key] ?? {}
  }

  setCustomCfg<Key extends MySettingInfoKey>(key: Key, value: ClientNotes[Key]) {
    this.notes[key] = value
    CommonProxy.reqClientDataSet([{ key, value: JSON.stringify(value) }])
  }

  /** Requests notes from the server. */
  syncSettingInfo(keys: MySettingInfoKey[]) {
    CommonProxy.reqClientDataGet(keys)
  }

  onRespClientData({ data }: RespClientData) {
    for (const { key, value } of data) if (isKey(key)) this.load(key, value)
  }

  private load<Key extends MySettingInfoKey>(key: Key, text: string) {
    if (text) {
      const note = parse(text)
      if (!note) return
      this.notes[key] = note as ClientNotes[Key]
    } else this.begin(key)
    tellFeatures[key]?.()
  }

  private begin<Key extends MySettingInfoKey>(key: Key) {
    const note = defaults[key]()
    if (note) this.setCustomCfg(key, note)
    else this.due.add(key)
  }

  /** The text may contain a mark at the end of its first page. */
  onRespUserProtocol(text: string) {
    this.yinSiXieYi = text.replace('##page##', '')
  }

  /** The player's data for a message to the support. */
  getRoleInfoCopy(): string {
    const { uid, name } = GData.myUserInfoPool
    return [
      `渠道: ${GLanguage.platform.operation_plat}`,
      `服务器: ${this.curServerInfo?.data.name ?? ''}`,
      `UID: ${uid}`,
      `角色名: ${name}`,
    ].join('\n')
  }
}

const isKey = (key: string): key is MySettingInfoKey =>
  (Object.values(MySettingInfoKey) as string[]).includes(key)

function parse(text: string): object | undefined {
  try {
    const value = JSON.parse(text)
    if (value && typeof value === 'object') return value
  } catch {}
  GLog.logW(`客户端数据无法解析:${text}`)
}

declare module '../../core/GData' {
  interface PlayerPools {
    mySettingInfoPool: MySettingDataPool
    /** The same pool under a second name. */
    mySettingDataPool: MySettingDataPool
  }
}
