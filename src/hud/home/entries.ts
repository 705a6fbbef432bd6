import { GData } from '../../core/GData'
import type { OpenOptions, PanelName } from '../../core/GView'
import { FunctionUnLockType } from '../../tables'
import { GRedPoint } from '../GRedPoint'
import { RedPoint } from '../RedPoint'

/** Numbers of the menu entries. The tutorial refers to them. */
export enum EntryID {
  MAIL,
  STORE,
  ENDLESS,
  YUANSHI,
  JUNTUAN,
  LINGDI,
  JJC,
  BOSS,
  FYYW,
  LegendaryJJC,
}

export interface Entry {
  name: string
  /** Text below the name, with the count in it. */
  counter?: string
  count?(): number | undefined
  /** Function that unlocks the count, if that is later than the panel. */
  countGate?: FunctionUnLockType
  /** A word instead of the count. */
  word?(): string | undefined
  /** Function that unlocks the panel. Without one it is always open. */
  gate?: FunctionUnLockType
  panel: [module: string, name: PanelName, options?: OpenOptions]
  redPoint?: RedPoint
}

export const entries: Record<EntryID, Entry> = {
  [EntryID.MAIL]: { name: '邮件', panel: ['Mail', 'MailPanel'], redPoint: RedPoint.MODULE_MAIL },
  [EntryID.STORE]: {
    name: '商店',
    gate: FunctionUnLockType.SHOP,
    /** The red dot means today's free gift, which is on the first page. */
    get panel(): Entry['panel'] {
      return ['Store', 'StorePanel', { page: GRedPoint.getRedPointCnt(RedPoint.MODULE_STORE) ? 0 : 1 }]
    },
    redPoint: RedPoint.MODULE_STORE,
  },
  [EntryID.ENDLESS]: {
    name: '无尽之塔',
    counter: '当前层:{value=1}',
    count: () =>
      Math.min(GData.myWujinDataPool.endlessData.id + 1, GData.aaa.sEndlessTowerDataPool.getLines().length),
    gate: FunctionUnLockType.ENDLESS,
    panel: ['Wujin', 'WujinPanel'],
  },
  [EntryID.YUANSHI]: {
    name: '原石',
    counter: '数量:{value=1}',
    count: () => GData.myYuanShiDataPool.getAllStoneNum(),
    gate: FunctionUnLockType.YUANSHI,
    panel: ['YuanShi', 'YuanShiPanel'],
    redPoint: RedPoint.MODULE_YUANSHI,
  },
  [EntryID.JUNTUAN]: {
    name: '军团',
    counter: '挑战:{value=1}',
    count: () => GData.myMoLongDataPool.molongBossInfo?.fight?.num,
    countGate: FunctionUnLockType.XIELONG,
    word: () => (GData.myJunTuanDataPool.isJoinJunTuan ? undefined : '未加入'),
    gate: FunctionUnLockType.JUNTUAN,
    panel: ['JunTuan', 'JunTuanPanel'],
    redPoint: RedPoint.MODULE_BANGPAI,
  },
  [EntryID.LINGDI]: {
    name: '领地',
    counter: '闲置:{value=1}',
    count: () => GData.myLingDiDataPool.lingdiInfo?.worker_remain,
    gate: FunctionUnLockType.LINGDI,
    panel: ['LingDi', 'LingDiPanel'],
    redPoint: RedPoint.MODULE_LINGDIPANEL,
  },
  [EntryID.JJC]: {
    name: '竞技场',
    counter: '挑战券:{value=1}',
    count: () => GData.myJJCDataPool.getChallengeTicketNum(),
    gate: FunctionUnLockType.JJC,
    panel: ['JJC', 'JJCMainPanel'],
    redPoint: RedPoint.MODULE_JJC,
  },
  [EntryID.BOSS]: {
    name: '野外首领',
    counter: '扫荡次数:{value=1}',
    count: () => GData.myUserInfoPool.bossInfo && GData.myUserInfoPool.getSweepCount(),
    gate: FunctionUnLockType.YEWAI,
    panel: ['MaoXian', 'MaoXianBossPanel'],
    redPoint: RedPoint.MODULE_YEWAISHOULING,
  },
  [EntryID.FYYW]: {
    name: '封印魔王',
    counter: '当前层数:{value=1}',
    count: () => GData.myFYYWDataPool.sealInfo?.level,
    gate: FunctionUnLockType.FYYW,
    panel: ['FYYW', 'FYYWMainPanel'],
    redPoint: RedPoint.MODULE_FYYW,
  },
  [EntryID.LegendaryJJC]: {
    name: '传奇竞技场',
    counter: '挑战次数:{value=1}',
    count: () => GData.myLegendaryJJCDataPool.getFightNum(),
    gate: FunctionUnLockType.LegendaryJJC,
    panel: ['LegendaryJJC', 'LegendaryJJCPanel'],
    redPoint: RedPoint.MODULE_LEGENDARYJJC,
  },
}

/** Entries of the menus from top to bottom. Menu 1 is the field, menu 3 the challenges. */
export const menus: { [page: number]: EntryID[] } = {
  1: [EntryID.LINGDI, EntryID.JUNTUAN, EntryID.YUANSHI, EntryID.STORE, EntryID.MAIL],
  3: [EntryID.JJC, EntryID.LegendaryJJC, EntryID.BOSS, EntryID.FYYW, EntryID.ENDLESS],
}
