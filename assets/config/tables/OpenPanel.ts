import { readdirSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { ways } from '../ways'

const row = (module_name: string, panel_name: string, page = 0) => {
  const grow = still.has(panel_name) ? 0 : 1
  return { module_name, panel_name, page, open_eff: grow, close_eff: grow }
}

const files = readdirSync('assets/ui', { recursive: true, encoding: 'utf8' })

/** Panels without an opening animation: `<template still>`. */
const still = new Set(
  files
    .filter(file => /Panel\.html$/.test(file) && /^<template[^>]*\sstill\b/.test(readFileSync(`assets/ui/${file}`, 'utf8')))
    .map(file => basename(file, '.html')),
)

/**
 * A row for the first page of each panel, which enables the opening animation. Other pages have one if `ways` leads
 * there.
 */
const panels = files
  .map(file => /^(\w+)\/(\w+Panel)\.html$/.exec(file))
  .filter(found => found !== null)
  .sort(([a], [b]) => (a < b ? -1 : 1))
  .map(([, module = '', panel = ''], index) => [1001 + index, row(module, panel)])

const targets = Object.values(ways).flatMap(([id, , , module, panel, page]) =>
  module && panel ? [[id, row(module, panel, page)]] : [],
)

export default Object.fromEntries([...targets, ...panels])
