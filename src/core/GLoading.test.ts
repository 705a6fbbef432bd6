import { expect, test, vi } from 'vitest'
import { GLoading, type LoadingDisplay, LoadingType } from './GLoading'

test('a message takes the place of a spinner and stays one, until the overlay goes', () => {
  const showMsg = vi.fn()
  const showJuHua = vi.fn()
  GLoading.panel = { showMsg, showJuHua, hideLoading() {} } as unknown as LoadingDisplay
  GLoading.showMsg('module', 0, 1, LoadingType.MOUDLE)
  GLoading.showMsg('module', 1, 2, LoadingType.MOUDLE)
  GLoading.showMsg('scene')
  GLoading.showMsg('module', 1, 2, LoadingType.MOUDLE)
  expect(showJuHua).toHaveBeenCalledOnce()
  expect(showMsg.mock.calls).toEqual([
    ['scene', 0, 1],
    ['module', 1, 2],
  ])
  GLoading.removeLoading()
  GLoading.showMsg('module', 0, 1, LoadingType.MOUDLE)
  expect(showJuHua).toHaveBeenCalledTimes(2)
})
