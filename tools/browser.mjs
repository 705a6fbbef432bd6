import { execSync } from 'node:child_process'
import { existsSync } from 'node:fs'

/** The first has no window and no menus to keep: tests take a third less of the processor. */
const known = [
  '/usr/bin/chromium-headless-shell',
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
  '/usr/bin/google-chrome',
]

/** The browser that screens are tested in: `CHROMIUM` names one; a missing one is installed where that works. */
export function findBrowser() {
  const named = process.env.CHROMIUM
  if (named) return named
  const found = known.find(existsSync)
  if (found) return found
  try {
    console.log('Installing Chromium …')
    execSync('apt-get update -qq && apt-get install -y -qq chromium-headless-shell', {
      stdio: ['ignore', 'ignore', 'inherit'],
    })
  } catch {}
  if (existsSync(known[0])) return known[0]
  console.error('The tests need Chromium: install it, or name one with CHROMIUM=/path/to/chromium.')
  process.exit(1)
}
