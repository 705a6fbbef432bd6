import { defineConfig } from 'vitest/config'

/** Limits here are for what hangs, not for a machine that is busy. */
const expect = { poll: { timeout: 60_000 } }

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'code',
          include: ['{src,server,tools}/**/*.test.ts'],
          environment: 'node',
          setupFiles: 'server/testClock.ts',
          testTimeout: 60_000,
          hookTimeout: 30_000,
          expect,
        },
      },
      {
        test: {
          name: 'play',
          include: ['test/**/*.play.ts'],
          globalSetup: 'test/setup.ts',
          setupFiles: 'test/each.ts',
          // A worker keeps its browser profiles, and the game's files in them, from one file to the next.
          isolate: false,
          testTimeout: 300_000,
          hookTimeout: 60_000,
          expect,
          // A machine that stands still for a moment fails no test; what is broken fails twice.
          retry: 1,
        },
      },
    ],
  },
})
