import { defineConfig } from 'vite'
import { filesBelow } from './tools/generate/files.ts'
import { announcements, earlierFiles, loadedFiles } from './tools/publish.ts'

/** Pages that only tests and people who build screens open. */
const workshop = () => [...filesBelow('test/pages', '.html'), ...filesBelow('tools/gallery', '.html')]

/** What runs at once. */
const game = { name: 'game', tags: ['$initial' as const], priority: 1 }
const shared = { name: 'shared', test: /src\/common\//, minShareCount: 2 }

// Tests lose files of the home screen when it opens: there nothing comes ahead.
export default defineConfig(({ mode }) => ({
  base: './',
  publicDir: 'generated/public',
  plugins: [loadedFiles(), announcements(mode !== 'test'), mode !== 'test' && earlierFiles()],
  // A build for the tests is no reason to load the page anew.
  server: { watch: { ignored: ['**/generated/test/**'] } },
  build: {
    target: ['chrome120', 'firefox140', 'safari17.4', 'ios17.4'],
    copyPublicDir: false,
    // What is left of other builds would hide from the tests that a file is missing.
    emptyOutDir: mode === 'test',
    // Names of scripts stand in the page alone, so that a changed one renames no other.
    chunkImportMap: true,
    // The picture that covers the wait does not come after it.
    assetsInlineLimit: path => path.endsWith('/loading.svg') || undefined,
    chunkSizeWarningLimit: 1000,
    license: { fileName: 'licenses.txt' },
    rolldownOptions: {
      input: ['index.html', ...(mode === 'test' ? workshop() : [])],
      // What all screens share comes in one file: each more is a request for whoever opens the first one.
      output: { codeSplitting: mode === 'test' || { groups: [game, shared] } },
    },
  },
}))
