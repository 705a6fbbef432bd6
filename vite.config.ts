import { defineConfig } from 'vite'
import { filesBelow } from './tools/generate/files.ts'

/** Pages that only tests and people who build screens open. */
const workshop = () => [...filesBelow('test/pages', '.html'), ...filesBelow('tools/gallery', '.html')]

export default defineConfig(({ mode }) => ({
  base: './',
  publicDir: 'generated/public',
  // A build for the tests is no reason to load the page anew.
  server: { watch: { ignored: ['**/generated/test/**'] } },
  build: {
    target: ['chrome120', 'safari17.4'],
    emptyOutDir: true,
    chunkSizeWarningLimit: 1000,
    rollupOptions: { input: ['index.html', ...(mode === 'test' ? workshop() : [])] },
  },
}))
