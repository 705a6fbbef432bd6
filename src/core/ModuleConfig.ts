/**
 * A feature module: its name, the UI packages with its screens in the order in which they load, and a label.
 * Pictures, fonts and sounds are not listed: they load when they are first shown or heard.
 */
export interface ModuleRow {
  name: string
  res: string[]
  namestr: string
  /** Whether `checkDispose` lets it go. */
  dispose: boolean
}

const keep = false
const row = (name: string, namestr: string, res: string[], dispose = true): ModuleRow => ({
  name,
  namestr,
  res: [name, ...res],
  dispose,
})

const rows: ModuleRow[] = [
  row('Loading', '加载', [], keep),
  row('Start', '加载', [], keep),
  row('Login', '登录', []),
  row('Common', '通用', [], keep),
  row('MainHUD', '主场景', [], keep),
  row('GuoShi', '任务', []),
  row('PvpFight', 'PVP战斗', []),
  row('MaoXian', 'PVP战斗', []),
  row('JJC', '竞技场', []),
  row('LingDi', '领地', []),
  row('Mail', '邮件', []),
  row('Fairy', '宠物', []),
  row('Vip', 'VIP', []),
  row('Store', '商店', []),
  row('FuShi', '符石', []),
  row('YuanShi', '原石', []),
  row('JunTuan', '军团', []),
  row('ShiMo', '精灵', []),
  row('MoLong', '魔龙', ['Common']),
  row('Task', '任务', []),
  row('Wing', '翅膀', []),
  row('Role', '角色', []),
  row('MoFaZhen', '魔法阵', []),
  row('Setting', '设置', []),
  row('ActivityXFHD', '新服活动', ['ActivityDaily']),
  row('Wujin', '无尽之塔', []),
  row('Gem', '宝石', []),
  row('Treasure', '寻宝', ['Common']),
  row('ActivityDaily', '活动', ['Common']),
  row('Guide', '引导', []),
  row('Chat', '聊天', []),
  row('FairyAct', '宠物活动', ['ActDig']),
  row('ActivityCircle', '循环活动', ['ActDig']),
  row('FYYW', '封印妖王', []),
  row('ActShimo', '精灵活动', ['ActDig']),
  row('ActKnight', '骑士称号进阶活动', []),
  row('ActDig', '挖宝活动', ['Treasure']),
  row('LegendaryJJC', '传奇竞技场', ['JJC']),
  row('FaceBook', 'FaceBook分享活动', []),
  row('ActivityPass', '战令', []),
  row('ActZRZL', 'Zarnu之路', []),
  row('ActZRKey', 'Zarnu钥匙', []),
  row('ActForestBox', '森林宝盒', []),
]

export class ModuleConfig {
  /** Every module that can be called, in the order in which they are disposed. */
  static getModuleList() {
    return rows
  }
}
