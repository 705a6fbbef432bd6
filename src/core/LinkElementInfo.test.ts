import { expect, test } from 'vitest'
import { GLog } from './GLog'
import { LinkElementInfo } from './LinkElementInfo'

GLog.LOG_ENABLE = false

test('a link survives the way through a text, whatever players are called', () => {
  const info = new LinkElementInfo()
  info.type = 2
  info.playerinfo = { pid: 7, nickname: 'a;b:::c"' }
  info.gotoinfo = { gototype: 1, gotoparams: 'x::y;' }
  expect(LinkElementInfo.decode(info.encode())).toEqual(info)
})

test('the form that others read', () => {
  expect(new LinkElementInfo().encode()).toBe(
    'event::;type::0;player::{"pid":0,"nickname":""};equip::{"onlyid":0,"equipid":0};' +
      'goto::{"gototype":0,"gotoparams":""};team::{"cfgid":0,"teamid":0};',
  )
})

test('entries may be missing, in any order, or unreadable', () => {
  const info = LinkElementInfo.decode('team::{"cfgid":3,"teamid":4};player::{broken;type::5;other::1;junk')
  expect(info).toEqual(Object.assign(new LinkElementInfo(), { type: 5, teaminfo: { cfgid: 3, teamid: 4 } }))
})
