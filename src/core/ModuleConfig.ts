/**
 * A feature module: its name, and its UI packages in loading order. Pictures, fonts and sounds load on first use, so
 * they are not listed.
 */
export interface ModuleRow {
  name: string
  res: string[]
  /** Whether `checkDispose` may dispose it. */
  dispose: boolean
}

const keep = false
const row = (name: string, res: string[] = [], dispose = true): ModuleRow => ({
  name,
  res: [name, ...res],
  dispose,
})

const rows: ModuleRow[] = [
  row('Loading', [], keep),
  row('Start', [], keep),
  row('Login'),
  row('Common', [], keep),
  row('MainHUD', [], keep),
  row('GuoShi'),
  row('PvpFight'),
  row('MaoXian'),
  row('JJC'),
  row('LingDi'),
  row('Mail'),
  row('Fairy'),
  row('Vip'),
  row('Store'),
  row('FuShi'),
  row('YuanShi'),
  row('JunTuan'),
  row('ShiMo'),
  row('MoLong', ['Common']),
  row('Task'),
  row('Wing'),
  row('Role'),
  row('MoFaZhen'),
  row('Setting'),
  row('ActivityXFHD', ['ActivityDaily']),
  row('Wujin'),
  row('Gem'),
  row('Treasure', ['Common']),
  row('ActivityDaily', ['Common']),
  row('Guide'),
  row('Chat'),
  row('FairyAct', ['ActDig']),
  row('ActivityCircle', ['ActDig']),
  row('FYYW'),
  row('ActShimo', ['ActDig']),
  row('ActKnight'),
  row('ActDig', ['Treasure']),
  row('LegendaryJJC', ['JJC']),
  row('FaceBook'),
  row('ActivityPass'),
  row('ActZRZL'),
  row('ActZRKey'),
  row('ActForestBox'),
]

export class ModuleConfig {
  /** All modules, in the order in which they are disposed. */
  static getModuleList() {
    return rows
  }
}
