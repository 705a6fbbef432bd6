import { defineConfig } from 'vite'
import { filesBelow } from './tools/generate/files.ts'
import { announcements, earlierFiles, loadedFiles, pictureFirst, wholeScripts } from './tools/publish.ts'

/** Pages for tests, and for people who build screens. */
const workshop = () => [...filesBelow('test/pages', '.html'), ...filesBelow('tools/gallery', '.html')]

/** All code that runs at the start. */
const game = { name: 'game', tags: ['$initial' as const], priority: 1 }
const shared = { name: 'shared', test: /src\/common\//, minShareCount: 2 }

// Test builds preload nothing for the home screen, as tests let its files fail when it opens.
export default defineConfig(({ mode }) => ({
  base: './',
  publicDir: 'generated/public',
  plugins: [
    loadedFiles(),
    wholeScripts(),
    announcements(mode !== 'test'),
    pictureFirst(),
    mode !== 'test' && earlierFiles(),
  ],
  // A build for the tests must not reload the page.
  server: { watch: { ignored: ['**/generated/test/**'] } },
  build: {
    target: ['chrome120', 'firefox140', 'safari17.4', 'ios17.4'],
    copyPublicDir: false,
    // Otherwise, the tests might find a file of an earlier build where this one lacks it.
    emptyOutDir: mode === 'test',
    // Only the page contains the names of scripts, so that a changed script renames no others.
    chunkImportMap: true,
    // Inlines the picture that covers the loading time, so that it is there from the start.
    assetsInlineLimit: path => path.endsWith('/loading.svg') || undefined,
    chunkSizeWarningLimit: 1000,
    license: { fileName: 'licenses.txt' },
    rolldownOptions: {
      input: ['index.html', ...(mode === 'test' ? workshop() : [])],
      // Everything that screens share is in one file, as each further one would be another request before the first
      // screen.
      output: { codeSplitting: mode === 'test' || { groups: [game, shared] } },
    },
  },
}))
