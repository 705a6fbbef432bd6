/*
 * Puts a fake panel into GLoading and checks which of its methods are called, and in what order.
 * GLoading's state is static and carries over from one test to the next.
 */
import { expect, test, vi } from 'vitest'
import { GLoading, type LoadingDisplay, LoadingType } from './GLoading'

test('a message replaces a spinner, and stays until the overlay is removed', () => {
  const showMsg = vi.fn()
  const showJuHua = vi.fn()
  GLoading.panel = { showMsg, showJuHua, hideLoading() {} } as unknown as LoadingDisplay
  GLoading.showMsg('module', 0, 1, LoadingType.MOUDLE)
  GLoading.showMsg('module', 1, 2, LoadingType.MOUDLE)
  GLoading.showMsg('scene')
  // The form stays SCENE, so this goes to the text with its own progress, 1 of 2.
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

test('while the screens are covered, nothing else removes the overlay, not even a lost line', () => {
  const calls: string[] = []
  GLoading.panel = {
    showJuHua: (isOffline: boolean) => calls.push(isOffline ? 'offline' : 'spinner'),
    hideLoading: () => calls.push('hidden'),
  } as unknown as LoadingDisplay
  // Clears the spinner left by the previous test; with it still shown, covering the screens would
  // not call the panel again.
  GLoading.removeLoading()
  GLoading.setCovered(true)
  GLoading.removeLoading()
  GLoading.setOffline(true)
  GLoading.setOffline(false)
  GLoading.setCovered(false)
  expect(calls).toEqual(['hidden', 'spinner', 'offline', 'spinner', 'hidden'])
})
