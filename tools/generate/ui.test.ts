/*
 * Runs the view generator on small packages in a temporary folder and checks the files it writes
 * or the error it throws. `folder` is shared: it is made anew before each test and removed
 * afterwards, and both `put` and `generate` read it when they are called. A test therefore first
 * puts its templates there, then generates, then reads from `out`.
 */
import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { generateViews } from './ui'

let folder = ''
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'views-'))
})
afterEach(() => rmSync(folder, { recursive: true }))

function put(files: Record<string, string>) {
  for (const [name, text] of Object.entries(files)) {
    mkdirSync(dirname(join(folder, name)), { recursive: true })
    writeFileSync(join(folder, name), text)
  }
}

/**
 * Reads `folder` only when called, and can be handed to `expect` uncalled to catch its error.
 */
const generate = () => generateViews([join(folder, 'ui')], [join(folder, 'src')], join(folder, 'out'))

test("using a child that the package doesn't have fails the type check", () => {
  // `MailRow.ts` imports the views of `Mail` and has the name given in `is`, so the rows of
  // `ls_item` get the type `MailRow` and `setInfo` is known. `MailPanel.html` has no `is`, so its
  // type is the generated `MailPanelUI`.
  put({
    'ui/Mail/MailPanel.html': `<template controllers="c1"><ul name="ls_item" item="MailRow"></ul></template>`,
    'ui/Mail/MailRow.html': `<template is="MailRow"><span name="lbl_title"></span></template>`,
    'src/MailRow.ts': `import { MailRowUI } from '#gen/ui/Mail'
export class MailRow extends MailRowUI {
  setInfo(title: string) { this.lbl_title.text = title }
}`,
    'src/MailPanel.ts': `import { MailPanelUI } from '#gen/ui/Mail'
const panel = MailPanelUI.create()
panel.c1.page = 1
panel.ls_item.show(['a', 'b'], (row, title) => row.setInfo(title))
panel.lbl_missing.text = ''
`,
    'tsconfig.json': JSON.stringify({
      extends: resolve('tsconfig.json'),
      compilerOptions: {
        types: [resolve('node_modules/vite/client')],
        paths: { '#gen/*': [join(folder, 'out/*')] },
      },
      include: ['src', 'out'],
    }),
  })
  generate()
  const { stdout } = spawnSync(resolve('node_modules/.bin/tsc'), ['--pretty', 'false', '-p', folder])
  const errors = stdout.toString().match(/^.*error TS.*$/gm)
  expect(errors).toEqual([expect.stringMatching(/MailPanel\.ts\(5,7\).*lbl_missing/)])
}, 60_000)

test.each([
  ['two children of one name', '<p name="lbl"></p><i name="lbl"></i>', 'two children are called lbl'],
  ['an unknown component', '<use of="Common/btn"></use>', 'there is no component Common/btn'],
  ['an unknown row', '<ul item="Row"></ul>', 'there is no component Mail/Row'],
  ['a tab of no controller', '<button page="c1=2"></button>', 'page="c1=2" refers to no controller'],
  ['an attribute that the placed one lacks', '<use of="Dot" c2="1"></use>', 'Mail/Dot has no c2'],
  ['a text for one without title', '<use of="Dot">1</use>', 'Mail/Dot has no title'],
  ['a style for no child', '<style>[name=lbl_a] { color: red }</style>', 'a style refers to lbl_a'],
  [
    'a page that changes whatever there is',
    '<style>:scope[data-c1="0"] > * {}</style>',
    'a style has to name the children that change',
  ],
])('%s is reported with file and name', (_, content, message) => {
  // `Dot` has no controllers and no children, so whatever a case asks of it is missing.
  put({
    'ui/Mail/MailPanel.html': `<template>${content}</template>`,
    'ui/Mail/Dot.html': '<template></template>',
  })
  // A text given to `toThrow` may be any part of the message, so the temporary folder before it
  // and further words after it don't matter.
  expect(generate).toThrow(`ui/Mail/MailPanel.html: ${message}`)
})

test("styles apply to a component's own children with their usual weight, and keyframes get the component's name", () => {
  const style = `:scope[data-t0] [name=img]::after { animation: hop 1s, hop-far 2s }
    @keyframes hop { 50% { scale: 2 } } @keyframes hop-far { to { scale: 3 } }
    header > :is(b, p .price), ul > *, i:not(:has(p > b:not([hidden]))) svg { top: 0 }
    @media (width > 500px) and (hover) { b { top: 1px } }`
  put({
    'ui/Mail/Star.html': `<template transitions="t0"><i name="img"></i><style>${style}</style></template>`,
  })
  generate()
  const html = readFileSync(join(folder, 'out/public/ui/Mail.html'), 'utf8')
  const own = ':where(.in-Mail-Star)'
  expect(html).toContain(`:where(.Mail-Star)[data-t0] ${own}.n-img::after {`)
  // `hop` is also the beginning of `hop-far`. If names weren't matched as a whole, the second one
  // would get the prefix twice, once for each of the keyframes.
  expect(html).toContain('animation: Mail-Star-hop 1s, Mail-Star-hop-far 2s')
  expect(html).toMatch(/@keyframes Mail-Star-hop \{.*@keyframes Mail-Star-hop-far \{/s)
  // The limiting class follows a tag name, but precedes a part without one, such as `:is(…)`.
  // Selectors inside brackets stay as they are. `ul > *` and `svg` get no class at their end, as
  // they may mean elements that code adds later.
  expect(html).toContain(
    `header${own} > ${own}:is(b, p .price), ul${own} > *, i${own}:not(:has(p > b:not([hidden]))) svg { top: 0 }`,
  )
  // The condition stays untouched, while the rule inside it is limited like any other.
  expect(html).toContain(`@media (width > 500px) and (hover) { b${own} { top: 1px } }`)
})

test('a component with `like` has everything of the other one, with its own additions on top', () => {
  put({
    'ui/Mail/Row.html':
      '<template class="row" controllers="c1"><p name="lbl"></p><style>p { top: 1px }</style></template>',
    'ui/Mail/Small.html': '<template like="Row" class="row small"><style>p { top: 2px }</style></template>',
  })
  generate()
  // `Small.html` mentions neither `c1` nor `lbl`, so both fields can only come from `Row`.
  expect(readFileSync(join(folder, 'out/ui/Mail.ts'), 'utf8')).toMatch(
    /class SmallUI.*c1: Controller.*lbl: Label/s,
  )
  const html = readFileSync(join(folder, 'out/public/ui/Mail.html'), 'utf8')
  // The heir's `class` replaces the inherited one, which is why `Small.html` repeats `row`. `like`
  // itself is gone, and the styles have moved out of the template.
  expect(html).toContain(
    '<template class="row small Mail-Small" controllers="c1" id="Small"><p name="lbl" class="n-lbl"></p></template>',
  )
  // Both rules have the same weight, so their order decides: the inherited 1px has to come first
  // for the component's own 2px to win.
  expect(html).toMatch(/p:where\(.in-Mail-Small\).*top: 1px.*in-Mail-Small.*top: 2px/s)
})
