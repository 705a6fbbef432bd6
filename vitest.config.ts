import { defineConfig } from 'vitest/config'

/** The limits are long, as they should stop only tests that hang, not those on a busy machine. */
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
          // Lets a worker keep its browser profiles, with the game's files in them, from one test file to the next.
          isolate: false,
          testTimeout: 300_000,
          hookTimeout: 60_000,
          expect,
          // A test may fail once because the machine stood still for a moment. A real fault fails twice.
          retry: 1,
        },
      },
    ],
  },
})
