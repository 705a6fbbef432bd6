/*
 * Checks time texts, calendar days and the server clock against a faked device clock. Texts of
 * dates use the device's time zone, while days and weeks use `GServer.zone`, so the expected
 * stamps are built from local time in the first case and from UTC in the second. The clock tests
 * depend on two time sources that can be moved together or apart.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { GServer } from './GServer'
import { TimeTool } from './TimeTool'

const day = 86_400

// Only these two are faked. `advanceTimersByTime` moves both, whereas `setSystemTime` moves `Date`
// alone, which is how a changed clock or a sleeping phone is imitated.
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'] })
})
afterEach(() => {
  vi.useRealTimers()
})

describe('texts', () => {
  // 90_061 seconds are one day, hour, minute and second. `TYPE_HM` drops the day, while the
  // default type turns days into hours, as in 100:00:00.
  test.each([
    [59, undefined, '00:00:59'],
    [3725.9, undefined, '01:02:05'],
    [360_000, undefined, '100:00:00'],
    [-5, TimeTool.TYPE_MS, '00:00:00'],
    [125, TimeTool.TYPE_MS, '02:05'],
    [90_061, TimeTool.TYPE_DHMS, '01:01:01:01'],
    [90_061, TimeTool.TYPE_HM, '01:01'],
  ])('formatTime %d %s', (seconds, type, text) => {
    expect(TimeTool.formatTime(seconds, type)).toBe(text)
  })

  test.each([
    ['formatTime1', ['59秒前', '59分钟前', '1小时前', '1天前', '7天前']],
    ['formatTime2', ['59秒', '59分钟', '1小时0分钟', '1天1小时', '30天']],
    ['formatTime3', ['59秒', '59分钟59秒', '1小时0分钟0秒', '1天1小时1分钟1秒', '30天']],
    ['formatTime4', ['59秒', '59分钟59秒', '1小时0分钟0秒', '1天1小时1分钟1秒', '30天0小时0分钟0秒']],
    ['formatTime5', ['59秒', '59分钟59秒', '1小时0分钟', '1天1小时', '30天0小时']],
    ['formatTime6', ['59秒', '59分钟', '1小时0分钟', '1天1小时1分钟', '30天0小时0分钟']],
    ['formatTime7', ['00:00:59', '00:59:59', '01:00:00', '1天1小时1分钟', '30天0小时0分钟']],
  ] as const)('%s', (name, texts) => {
    // The samples lie on both sides of the hour limit, then past a day and at 30 days, where some
    // formats stop counting.
    expect([59, 3599, 3600, day + 3661, 30 * day].map(seconds => TimeTool[name](seconds))).toEqual(texts)
  })

  test.each([
    [1, '1秒'],
    [2, '1分1秒'],
    [3, '1时1分1秒'],
    [4, '1天1时1分1秒'],
  ])('formatStringByDigit of %d units', (digits, text) => {
    expect(TimeTool.formatStringByDigit(day + 3661, digits)).toBe(text)
    // A negative time counts as 0, so the same units appear with zeros.
    expect(TimeTool.formatStringByDigit(-1, digits)).toBe(text.replaceAll('1', '0'))
  })

  test("dates follow the device's time zone", () => {
    // Built from local parts, so the expected texts hold in any time zone. It has 13 digits;
    // divided by 1000 it has ten and is read as seconds.
    const stamp = new Date(2024, 2, 5, 9, 7, 0).getTime()
    expect(TimeTool.getFullDate(stamp)).toBe('2024-3-5 9:7:0')
    expect(TimeTool.getFullDate(stamp / 1000, true)).toBe('2024-03-05 09:07:00')
    expect(TimeTool.formatTime(stamp / 1000)).toBe('2024-3-5')
    expect(TimeTool.getFullTypeDate(stamp, true, TimeTool.TYPE_HM)).toBe('2024-03-05 09:07')
    expect(TimeTool.getTimeStamp('2024-3-5 9:07:00', 13)).toBe(stamp)
    expect(TimeTool.getTimeStamp('2024-03-05')).toBe(new Date(2024, 2, 5).getTime() / 1000)
    // A text without a date takes today's, so today must be the day of the stamp.
    vi.setSystemTime(stamp)
    expect(TimeTool.getTimeStamp('9:07:00')).toBe(TimeTool.getNowStamp())
  })
})

test("days and weeks follow the server's time zone", () => {
  // Noon on a Monday in the server's zone, whatever that zone is.
  const monday = Date.UTC(2024, 2, 4, 12 - GServer.zone) / 1000
  expect(TimeTool.getWeekDay(monday)).toBe(1)
  expect(TimeTool.getPastSecond(monday)).toBe(day / 2)
  expect(TimeTool.getLastDayStartCount(monday * 1000)).toBe(day / 2)
  expect(TimeTool.getDayEndStamp(monday)).toBe(monday + day / 2)
  expect(TimeTool.getWeekLastCount(monday * 1000)).toBe(6.5 * day)
  // On Sunday, day 0, no whole days are left, only the half day until midnight.
  expect(TimeTool.getWeekLastCount((monday + 6 * day) * 1000)).toBe(day / 2)
  expect(TimeTool.getWeekPastSecond(monday)).toBe(day / 2)
  expect(TimeTool.getDayIsYesterDayaStamp(monday, monday + day / 2 - 1)).toBe(false)
  expect(TimeTool.getDayIsYesterDayaStamp(monday, monday + day / 2)).toBe(true)
})

describe('server clock', () => {
  test("runs one second ahead of the server's time", () => {
    GServer.systemTime = 1000
    expect([GServer.systemTime, GServer.realSystemTime]).toEqual([1001, 1_001_000])
    vi.advanceTimersByTime(10_000)
    expect([GServer.systemTime, GServer.systemPastTime]).toEqual([1011, 10])
    // A time that has passed gives a negative count: 921 - 1011 = -90.
    expect([GServer.getCountDown(1011), GServer.getCountDown(921)]).toEqual([0, -90])
  })

  test("follows no change of the device's clock, but counts the short sleeps of a phone", () => {
    GServer.systemTime = 1000
    const hour = 3_600_000
    // The changes add up, so the device's clock ends where it began.
    for (const change of [hour, -hour, -24 * hour, 24 * hour]) {
      vi.setSystemTime(Date.now() + change)
      expect(GServer.systemTime).toBe(1001)
    }
    vi.advanceTimersByTime(5000)
    expect(GServer.systemTime).toBe(1006)
    // `performance.now` stands still while the phone sleeps.
    vi.setSystemTime(Date.now() + 30_000)
    // The 30 seconds missing from `performance.now` are added: 1006 + 30.
    expect(GServer.systemTime).toBe(1036)
  })
})
