import { afterEach, expect, it, vi } from 'vitest'
import { startPlayer } from '../../common/testing'
import { GData } from '../../core/GData'
import { GServer } from '../../core/GServer'
import { CommonProxy } from '../../net/CommonProxy'
import { ads } from './feature'

const now = 1_800_000_000
const hour = 3600
const pool = ads.pools!.myAdsDataPool!
GData.addPools(ads.pools!)
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

it('gives the fairy its visits anew each day', () => {
  startPlayer({ RoleUpgrade: {}, AD: { 1: { daily_limit: 5, daily_free: 1, cd: 300 } } })
  vi.setSystemTime(now * 1000)
  GServer.systemTime = now - 1
  const sent = vi.spyOn(CommonProxy, 'reqClientDataSet').mockReturnValue()
  const receive = (value: object) =>
    GData.mySettingInfoPool.onRespClientData({
      data: [{ key: 'AD_GIFT_NUMS', value: JSON.stringify(value) }],
    })
  receive({ num: 0, lastTime: -1 })
  expect(pool.todayNum).toBe(5)
  pool.todayNum--
  const { value } = sent.mock.lastCall![0][0]!
  pool.init()
  receive(JSON.parse(value))
  expect(pool.todayNum).toBe(4)
  vi.setSystemTime((now + 24 * hour) * 1000)
  receive(JSON.parse(value))
  expect(pool.todayNum).toBe(5)
})
