/*
 * Checks how the pool treats notes that are missing, early or unreadable. `send` stands in for the
 * request that stores a note, so its calls show what would be written to the server.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GData } from '../../core/GData'
import { GLog } from '../../core/GLog'
import { CommonProxy } from '../../net/CommonProxy'
import { MySettingDataPool } from './MySettingDataPool'
import { MySettingInfoKey } from './MySettingInfoKey'

const send = vi.spyOn(CommonProxy, 'reqClientDataSet')
const guide = vi.fn()
let settings: MySettingDataPool

beforeEach(() => {
  GLog.LOG_ENABLE = false
  send.mockReset().mockReturnValue()
  guide.mockReset()
  vi.spyOn(console, 'warn').mockReturnValue()
  settings = new MySettingDataPool()
  Object.assign(GData, {
    myMoFaZhenDataPool: { mofazhenInfo: { level: 2 } },
    myShiMoDataPool: { getShiMoOpenNum: () => 3 },
    myGuideDataPool: { loadGuideData: guide },
  })
})

// The key OTHER is unknown to the client and ignored, so the number of requests equals that of the
// known keys.
it('a note that the server lacks is created there with its default', () => {
  const data = Object.values(MySettingInfoKey).map(key => ({ key, value: '' }))
  settings.onRespClientData({ data: [...data, { key: 'OTHER', value: '' }] })
  expect(send).toHaveBeenCalledTimes(data.length)
  expect(send).toHaveBeenCalledWith([{ key: 'SHIMO_UNLOCK', value: '{"openNum":3}' }])
  expect(guide).toHaveBeenCalledOnce()
})

// Without a level the default can't be computed, and the key is only marked as due. The first read
// after the level arrives creates and sends the note, and the second finds it stored.
it('a default that depends on other state waits for it', () => {
  GData.myMoFaZhenDataPool.mofazhenInfo = {}
  settings.onRespClientData({ data: [{ key: 'SHIMO_UNLOCK', value: '' }] })
  expect(settings.getCustomCfg(MySettingInfoKey.SHIMO_UNLOCK)).toEqual({})
  expect(send).not.toHaveBeenCalled()
  GData.myMoFaZhenDataPool.mofazhenInfo = { level: 2 }
  for (let times = 0; times < 2; times++)
    expect(settings.getCustomCfg(MySettingInfoKey.SHIMO_UNLOCK)).toEqual({ openNum: 3 })
  expect(send).toHaveBeenCalledOnce()
})

// The first text is cut off, and the second is valid JSON but no object. Sending defaults for them
// would destroy what the server holds.
it('an unreadable note stops no other and is not overwritten', () => {
  settings.onRespClientData({
    data: [
      { key: 'ROLE', value: '{"id":' },
      { key: 'TOUXIANG', value: 'null' },
      { key: 'DETECTOE_SET', value: '{"curid":4}' },
    ],
  })
  expect(settings.getCustomCfg(MySettingInfoKey.ROLE)).toEqual({})
  expect(settings.getCustomCfg(MySettingInfoKey.TOUXIANG)).toEqual({})
  expect(settings.getCustomCfg(MySettingInfoKey.DETECTOR_SET)).toEqual({ curid: 4 })
  expect(send).not.toHaveBeenCalled()
})
