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
  console.log('Installing Chromium …')
  const install = 'apt-get install -y -qq'
  try {
    // Not every system has the first one.
    execSync(`apt-get update -qq && (${install} chromium-headless-shell || ${install} chromium)`, {
      stdio: ['ignore', 'ignore', 'inherit'],
    })
  } catch {}
  const installed = known.find(existsSync)
  if (installed) return installed
  console.error('The tests need Chromium: install it, or name one with CHROMIUM=/path/to/chromium.')
  process.exit(1)
}
