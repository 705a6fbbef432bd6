import { onGallery } from '../localGame'
import { asMissed, missedFrames } from '../measure'
import type { Measurement } from './index'

const figures = 30

/** Counts the frames that a slow phone misses while a crowd walks about. */
export const run = () =>
  onGallery(`crowd.html?figures=${figures}`, 'isCrowded', async (page): Promise<Measurement[]> => {
    const session = await page.context().newCDPSession(page)
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    return [
      asMissed(
        `frames missed by ${figures} walking figures, processor slowed four times`,
        await missedFrames(page),
      ),
    ]
  })
