import { GData } from '../core/GData'

const notice = (id: number) => GData.aaa.sNoticeDataPool.getLine(id)?.notice

/** What the player reads when the server refuses a request. */
export class E {
  static detail(code: number): string | undefined {
    if (code === 8) return notice(337)
    if (code === 9) return notice(338)
    return texts[code]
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
