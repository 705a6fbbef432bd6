/** Everything that screens are built from: classes, small components, and pictures with their addresses. */
import { addressOf } from '../../src/engine/files'
import { Button, create, loadPackage, Picture, ProgressBar } from '../../src/engine/ui'

const find = (selector: string) => document.querySelector(selector)!

const items = ['coin', 'diamond', 'level', 'privilege', 'pet', 'gift', 'trophy', 'time', 'lock', 'power']
// Ten icons serve fourteen qualities, so they start again after the last: quality 12 shows
// `level`, the icon at index 2.
for (let quality = 0; quality <= 13; quality++) {
  find('#frames').insertAdjacentHTML(
    'beforeend',
    `<div class="frame" data-quality="${quality}"><i src="ui://IconCommon/${items[quality % items.length]}"></i><span class="count">${quality}</span></div>`,
  )
}
find('#frames').insertAdjacentHTML('beforeend', '<div class="frame empty"></div>')

await loadPackage('Common')
const buttons = [
  'yellow',
  'yellow5',
  'yellow_img',
  'yellowpay2',
  'blue',
  'blue3',
  'blue4',
  'blue5',
  'blue_img',
]
buttons.push('red', 'green3')
for (const name of [
  ...buttons.map(button => `btn_${button}`),
  'tab_1',
  'tab_4',
  'tab_5',
  'progress_yellow',
]) {
  // Needs the package `Common`, which is awaited above.
  const made = create(`ui://Common/${name}`)
  made.element.classList.remove('free')
  find('#components').append(made.element)
  // Only buttons that come without an icon get this one, so a built-in icon stays visible.
  if (made instanceof Button && !made.icon) made.icon = 'ui://IconCommon/diamond'
  if (made instanceof ProgressBar) made.value = 40
  if (name === 'btn_yellow5' || name === 'tab_4') made.getChild('img_red')!.visible = true
}

for (const packageName of ['IconCommon', 'Portrait', 'Common']) {
  // The packages are fetched one after another, which keeps their sections in the order of this
  // list. Only the keys of each file are used, as the names of the pictures.
  const drawings = (await (await fetch(addressOf(`pictures/${packageName}.json`))).json()) as Record<
    string,
    string
  >
  const cells = Object.keys(drawings).map(
    name => `<div class="named"><i src="ui://${packageName}/${name}"></i>${name}</div>`,
  )
  find('#pictures').insertAdjacentHTML(
    'beforeend',
    `<h2>ui://${packageName}/…</h2><section>${cells.join('')}</section>`,
  )
}
// Runs last, because the frames and cells above are inserted as plain HTML and become pictures
// only here. Elements inside `.ui` are left out.
for (const element of document.querySelectorAll<HTMLElement>('i[src]')) {
  if (!element.closest('.ui')) new Picture(element)
}
