import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'code',
          include: ['{src,server,tools}/**/*.test.ts'],
          environment: 'node',
          setupFiles: 'server/testClock.ts',
          // Limits for what hangs, not for a busy machine.
          testTimeout: 60_000,
          hookTimeout: 30_000,
          expect: { poll: { timeout: 10_000 } },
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
          testTimeout: 180_000,
          hookTimeout: 60_000,
          // A machine that stands still for a moment fails no test; what is broken fails twice.
          retry: 1,
        },
      },
    ],
  },
})
