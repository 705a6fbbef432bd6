import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    projects: [
      {
        test: { name: 'code', include: ['{src,server,tools}/**/*.test.ts'], environment: 'node' },
      },
      {
        test: {
          name: 'play',
          include: ['test/**/*.play.ts'],
          globalSetup: 'test/setup.ts',
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
})
