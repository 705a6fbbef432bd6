import { execSync } from 'node:child_process'
import { existsSync } from 'node:fs'

/**
 * In order of preference. The headless shell has no window and no menus, so that tests take a third less processor
 * time.
 */
const known = [
  '/usr/bin/chromium-headless-shell',
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
  '/usr/bin/google-chrome',
]

/** The browser for the tests: the one in `CHROMIUM`, or an installed one. If there is none, tries to install it. */
export function findBrowser() {
  const named = process.env.CHROMIUM
  if (named) return named
  const found = known.find(existsSync)
  if (found) return found
  console.log('Installing Chromium …')
  const install = 'apt-get install -y -qq'
  try {
    // Not every system has a package for the headless shell.
    execSync(`apt-get update -qq && (${install} chromium-headless-shell || ${install} chromium)`, {
      stdio: ['ignore', 'ignore', 'inherit'],
    })
  } catch {}
  const installed = known.find(existsSync)
  if (installed) return installed
  console.error('The tests need Chromium: install it, or name one with CHROMIUM=/path/to/chromium.')
  process.exit(1)
}
