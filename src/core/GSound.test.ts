/*
 * Follows the music switch through to the sound channel and the stored settings, with spies at
 * both ends so that nothing plays or is stored.
 */
import { expect, test, vi } from 'vitest'
import { SoundChannel } from '../engine/sound'
import { GData } from './GData'
import { GSound } from './GSound'

test('music requested while muted plays once the switch is on, and the device remembers the switch', () => {
  const play = vi.spyOn(SoundChannel.prototype, 'play').mockResolvedValue()
  const store = vi.spyOn(GData, 'setLocalData').mockImplementation(() => {})
  GSound.controlBgm(false, 0)
  // The name is kept though nothing plays, so `controlBgm(true, 0.5)` can start it through
  // `playBgm()` without a name.
  GSound.playBgm('yewai')
  expect(play).not.toHaveBeenCalled()
  expect(store).toHaveBeenLastCalledWith('isBgmOpen', 'off', false)
  GSound.controlBgm(true, 0.5)
  expect(play.mock.calls).toEqual([['media/sound/yewai', { loop: true }]])
  expect(store).toHaveBeenLastCalledWith('isBgmOpen', 'on', false)
})
