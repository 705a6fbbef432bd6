/*
 * Checks the text form of a chat link in both directions, including input that is empty or
 * damaged.
 */
import { expect, test } from 'vitest'
import { LinkElementInfo } from './LinkElementInfo'

const fresh =
  'event::;type::0;player::{"pid":0,"nickname":""};equip::{"onlyid":0,"equipid":0};' +
  'goto::{"gototype":0,"gotoparams":""};team::{"cfgid":0,"teamid":0};'

test('a link survives the round trip as text, in any order and with missing fields', () => {
  expect(new LinkElementInfo().encode()).toBe(fresh)
  const link = Object.assign(new LinkElementInfo(), {
    type: 3,
    playerinfo: { pid: 7, nickname: '旅人' },
    gotoinfo: { gototype: 1, gotoparams: '5,6' },
  })
  expect(LinkElementInfo.decode(link.encode())).toEqual(link)
  expect(LinkElementInfo.decode('').encode()).toBe(fresh)
  // An unknown key and an entry without `::` are skipped, so the bare `team` leaves the earlier
  // values alone; `no` isn't JSON, so the player keeps its defaults.
  expect(
    LinkElementInfo.decode('team::{"cfgid":2,"teamid":9};type::4;other::1;team;player::no'),
  ).toMatchObject({
    type: 4,
    teaminfo: { cfgid: 2, teamid: 9 },
    playerinfo: { pid: 0, nickname: '' },
  })
})
