/*
 * Checks the arena's calculations on pools that are created directly and filled with partial
 * messages, cast to the full types. Some tests change the shared GServer and GData: the merge time
 * and spies are reset after each test, while `systemTime` and the login pool stay as set, so a
 * test that depends on them must set its own.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { RespArenaInfo, RespArenaRankList, RespCross } from '#gen/proto'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { MyLoginInfoPool } from '../../platform/login/MyLoginInfoPool'
import { settlesIn } from './JJCRewardPanel'
import { MyCrossDataPool } from './MyCrossDataPool'
import { MyJJCDataPool } from './MyJJCDataPool'

afterEach(() => {
  GServer.systemMergeTime = 0
  vi.restoreAllMocks()
})

test('the podium is sorted by rank, whatever the order of the list', () => {
  const pool = new MyJJCDataPool()
  // The ranks are out of order on purpose: the podium must be sorted, while 7 and 5 keep the order
  // of the list.
  const list = [3, 1, 2, 7, 5].map(rank => ({ rank, score: 0 }))
  pool.arenaRankList = { list, top3: [] } as unknown as RespArenaRankList
  expect(pool.arenaRankListTop3.map(({ rank }) => rank)).toEqual([1, 2, 3])
  expect(pool.arenaRankListOther.map(({ rank }) => rank)).toEqual([7, 5])
  // After a reset there is no ranking, and the getter must still return a list.
  pool.init()
  expect(pool.arenaRankListTop3).toEqual([])
})

test('the remaining seconds until a refresh are stored as a timestamp, and -1 stays -1', () => {
  const pool = new MyJJCDataPool()
  GServer.systemTime = 1_800_000_000
  const left = (next_refresh: number) => {
    pool.onRespArenaInfo({ next_refresh, rewards: [] } as RespArenaInfo)
    return GServer.getCountDown(pool.arenaInfo!.next_refresh)
  }
  // 300 seconds become 1,800,000,300 and count down from 300. As -1 is stored unchanged, its
  // countdown is negative.
  expect([left(0), left(300), left(-1) < 0]).toEqual([0, 300, true])
})

// 9 January 2027 is a Saturday, so the weekly settlement is due on Sunday the 10th at 22:00. The
// second row falls exactly on a daily settlement, the last one an hour after both.
test.each([
  ['2027-01-09T20:30:00', 1.5, 25.5],
  ['2027-01-09T22:00:00', 24, 24],
  ['2027-01-10T21:00:00', 1, 1],
  ['2027-01-10T23:00:00', 23, 7 * 24 - 1],
])('at %s, daily ranks are settled in %d hours, weekly ranks in %d', (time, day, week) => {
  // The explicit offset fixes the moment, whatever the time zone of the machine.
  vi.spyOn(GServer, 'realSystemTime', 'get').mockReturnValue(Date.parse(`${time}+08:00`))
  expect([settlesIn(1) / 3600, settlesIn(2) / 3600]).toEqual([day, week])
})

test('after a merger of servers, names of players and legions contain their home server', () => {
  const pool = new MyCrossDataPool()
  const names = () => [
    pool.getMergedPlayerName({ uid: 4096 * 200_000 + 37, name: 'Abc' }),
    pool.getMergedPlayerName({ uid: -12, name: 'Abc' }),
    pool.getMergedLegionName({ legion_id: 8192, name: 'Abc' }),
  ]
  expect(names()).toEqual(['Abc', 'Abc', 'Abc'])
  GServer.systemMergeTime = 1
  // The home servers match the remainders of division by 4096: 37 for the player and 0 for legion
  // 8192. The negative uid gets no prefix.
  expect(names()).toEqual(['[S37]Abc', 'Abc', '[S0]Abc'])
})

test('a group with an unknown main server shows a server that players can enter', () => {
  const login = new MyLoginInfoPool()
  const server = (id: number, status: number) => ({
    id,
    sid: id,
    name: '',
    status,
    wait_open: 0,
    open_date: '',
  })
  login.allServerInfo = {
    code: 0,
    data: { server_list: [server(1, 0), server(2, 1)], last_server_list: [], server_role_info: [] },
  }
  Object.assign(GData, { myLoginInfoPool: login })
  const pool = new MyCrossDataPool()
  expect(pool.getCrossServersInfo()).toEqual([])
  pool.onRespCross({ Server: [{ main: { node: 1 } }, { main: { node: 9 } }] } as unknown as RespCross)
  // Node 1 is found by its sid despite its status of 0. Node 9 is not in the list, so
  // getServerInfo supplies server 2, whose status is 1.
  expect(pool.getCrossServersInfo().map(({ info }) => info?.id)).toEqual([1, 2])
})
