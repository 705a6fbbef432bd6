import { fillTemplate } from '../engine/ui/template'
import { GServer } from './GServer'

const minute = 60
const hour = 60 * minute
export const daySeconds = 24 * hour

type Part = number | string

/** Texts for less than a minute, an hour, a day, and for longer. */
type Texts = [string, string, string, string]

/**
 * Formats dates, times and countdowns. A time stamp of 0 is now; one with ten digits is in seconds, any other in
 * milliseconds.
 */
export class TimeTool {
  static readonly TYPE_HMS = 'hh:mm:ss'
  static readonly TYPE_DHMS = 'dd:hh:mm:ss'
  static readonly TYPE_MS = 'mm:ss'
  static readonly TYPE_HM = 'hh:mm'
  static readonly TYPE_D = 'dd'
  static readonly TYPE_YMDHMS = 'yyyy-MM-dd-hh-mm-ss'
  static readonly TYPE_MDHMS = 'MM-dd-hh-mm-ss'
  static readonly TYPE_MDHM = 'MM-dd-hh-mm'

  // --- dates in the device's time zone

  static getBasicDateArray(date: Date, fill = false): Part[] {
    return filled([date.getFullYear(), date.getMonth() + 1, date.getDate()], fill)
  }

  static getBasicTimeArray(date: Date, fill = false): Part[] {
    return filled([date.getHours(), date.getMinutes(), date.getSeconds()], fill)
  }

  static getDateArray(stamp = 0, fill = false) {
    return TimeTool.getBasicDateArray(new Date(milliseconds(stamp)), fill)
  }

  static getTimeArray(stamp = 0, fill = false) {
    return TimeTool.getBasicTimeArray(new Date(milliseconds(stamp)), fill)
  }

  static getFullDateArray(stamp = 0, fill = false) {
    return [...TimeTool.getDateArray(stamp, fill), ...TimeTool.getTimeArray(stamp, fill)]
  }

  static getDate(stamp = 0, fill = false) {
    return TimeTool.getDateArray(stamp, fill).join('-')
  }

  static getTime(stamp = 0, fill = false) {
    return TimeTool.getTimeArray(stamp, fill).join(':')
  }

  static getFullDate(stamp = 0, fill = false) {
    return `${TimeTool.getDate(stamp, fill)} ${TimeTool.getTime(stamp, fill)}`
  }

  /** Like `getFullDate`, with the units of a countdown type for the time. */
  static getFullTypeDate(stamp = 0, fill = false, type: string = TimeTool.TYPE_HMS) {
    const [hours, minutes, seconds] = TimeTool.getTimeArray(stamp) as [number, number, number]
    const passed = hours * hour + minutes * minute + seconds
    return `${TimeTool.getDate(stamp, fill)} ${TimeTool.getCountDown(passed, type, fill).join(':')}`
  }

  /** The device's time: 10 digits are seconds, 13 milliseconds. */
  static getNowStamp(digits = 10) {
    return Number(String(Date.now()).slice(0, digits))
  }

  /** Parses `2024-3-5 12:30:00`. The time defaults to midnight, the date to today. */
  static getTimeStamp(text: string, digits = 10) {
    const [first = '', second = '00:00:00'] = text.split(' ')
    const [date, time] = first.includes('-') ? [first, second] : [TimeTool.getDate(), first]
    const [year = 0, month = 1, dayOfMonth = 1] = date.split('-').map(Number)
    const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number)
    const stamp = new Date(year, month - 1, dayOfMonth, hours, minutes, seconds).getTime()
    return Number(String(stamp).slice(0, digits))
  }

  // --- countdowns, in seconds

  /** The units of the type, biggest first. Hours go past 24 only when the type is hours, minutes and seconds. */
  static getCountDown(seconds: number, type: string = TimeTool.TYPE_HMS, fill = false): Part[] {
    const [days, hours, minutes, rest] = TimeTool.getCountDownArray(seconds)
    const units: number[] = []
    if (type.includes('dd')) units.push(days)
    if (type.includes('hh')) units.push(type === TimeTool.TYPE_HMS ? days * 24 + hours : hours)
    if (type.includes('mm')) units.push(minutes)
    if (type.includes('ss')) units.push(rest)
    return filled(units, fill)
  }

  /** Days, hours, minutes and seconds. */
  static getCountDownArray(seconds: number): [number, number, number, number] {
    return [
      Math.trunc(seconds / daySeconds),
      Math.trunc((seconds % daySeconds) / hour),
      Math.trunc((seconds % hour) / minute),
      seconds % minute,
    ]
  }

  /** `01:02:05`. For a time stamp, its date. */
  static formatTime(seconds: number, type: string = TimeTool.TYPE_HMS) {
    const whole = Math.trunc(seconds)
    if (whole < 0) return '00:00:00'
    if (String(whole).length >= 10) return TimeTool.getDate(whole)
    return TimeTool.getCountDown(whole, type, true).join(':')
  }

  /** How long ago something happened. */
  static formatTime1(seconds: number) {
    if (seconds >= 8 * daySeconds) return '7天前'
    return unitText(seconds, ['{s}秒前', '{m}分钟前', '{h}小时前', '{d}天前'])
  }

  static formatTime2(seconds: number) {
    if (seconds >= 30 * daySeconds) return '30天'
    return unitText(seconds, ['{s}秒', '{m}分钟', '{h}小时{m}分钟', '{d}天{h}小时'])
  }

  static formatTime3(seconds: number) {
    return seconds >= 30 * daySeconds ? '30天' : TimeTool.formatTime4(seconds)
  }

  static formatTime4(seconds: number) {
    return unitText(seconds, ['{s}秒', '{m}分钟{s}秒', '{h}小时{m}分钟{s}秒', '{d}天{h}小时{m}分钟{s}秒'])
  }

  static formatTime5(seconds: number) {
    return unitText(seconds, ['{s}秒', '{m}分钟{s}秒', '{h}小时{m}分钟', '{d}天{h}小时'])
  }

  static formatTime6(seconds: number) {
    return unitText(seconds, ['{s}秒', '{m}分钟', '{h}小时{m}分钟', '{d}天{h}小时{m}分钟'])
  }

  static formatTime7(seconds: number) {
    return seconds < daySeconds ? TimeTool.formatTime(seconds) : TimeTool.formatTime6(seconds)
  }

  /** The smallest 1, 2 or 3 units, or all four. */
  static formatStringByDigit(seconds = 0, digits = 2) {
    const texts: Record<number, string> = { 1: '{s}秒', 2: '{m}分{s}秒', 3: '{h}时{m}分{s}秒' }
    return fillUnits(Math.max(0, seconds), texts[digits] ?? '{d}天{h}时{m}分{s}秒')
  }

  static formatTimeRound(value: number, unit = 1000) {
    return Math.round(value / unit)
  }

  // --- the server's days and weeks, which decide when things are reset

  /** Seconds since midnight. */
  static getPastSecond(stamp = 0) {
    return serverSeconds(stamp) % daySeconds
  }

  /** Seconds until midnight. */
  static getLastDayStartCount(stamp = 0) {
    return daySeconds - TimeTool.getPastSecond(stamp)
  }

  static getDayStartStamp(seconds: number) {
    return seconds - TimeTool.getPastSecond(seconds)
  }

  static getDayEndStamp(seconds: number) {
    return TimeTool.getDayStartStamp(seconds) + daySeconds
  }

  /** Whether the first time is on an earlier day than the second. */
  static getDayIsYesterDayaStamp(earlier: number, later: number) {
    return Math.floor(serverSeconds(earlier) / daySeconds) < Math.floor(serverSeconds(later) / daySeconds)
  }

  /** 0 is Sunday. */
  static getWeekDay(stamp: number) {
    // 1 January 1970 was a Thursday.
    return (Math.floor(serverSeconds(stamp) / daySeconds) + 4) % 7
  }

  /** Seconds since the beginning of Monday. */
  static getWeekPastSecond(stamp = 0) {
    return 7 * daySeconds - TimeTool.getWeekLastCount(stamp)
  }

  /** Seconds until the next Monday. */
  static getWeekLastCount(stamp: number) {
    return TimeTool.getLastDayStartCount(stamp) + ((7 - TimeTool.getWeekDay(stamp)) % 7) * daySeconds
  }
}

const milliseconds = (stamp: number) =>
  stamp === 0 ? Date.now() : String(stamp).length === 10 ? stamp * 1000 : stamp

const serverSeconds = (stamp: number) => Math.floor(milliseconds(stamp) / 1000) + GServer.zone * hour

const filled = (parts: number[], fill: boolean): Part[] =>
  fill ? parts.map(part => String(part).padStart(2, '0')) : parts

function unitText(seconds: number, [belowMinute, belowHour, belowDay, fromDay]: Texts) {
  const text =
    seconds < minute ? belowMinute : seconds < hour ? belowHour : seconds < daySeconds ? belowDay : fromDay
  return fillUnits(seconds, text)
}

function fillUnits(seconds: number, text: string) {
  const [d, h, m, s] = TimeTool.getCountDownArray(Math.trunc(seconds))
  return fillTemplate(text, { d, h, m, s })
}
