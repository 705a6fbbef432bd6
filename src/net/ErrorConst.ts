import { GData } from '../core/GData'

/** Texts for refused requests. */
export class E {
  static detail(code: number): string | undefined {
    const notice = code > 9 ? code : notices[code]
    return notice ? GData.aaa.sNoticeDataPool.getLine(notice)?.notice : texts[code]
  }
}

const texts: Record<number, string> = {
  0: '成功',
  1: 'token错',
  2: '数据库加载错误',
  3: '名称已存在',
  4: '名称过长',
  5: '功能未解锁',
  6: '战斗出错',
}

/** Rows of `Notice`. From 10 on, the code itself is the number of a row. */
const notices: Record<number, number> = { 8: 337, 9: 338 }
