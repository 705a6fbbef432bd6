/*
 * Builds a gallery panel in the page, fills one of its two lists and measures the work this takes,
 * relative to a plain list. A new panel is added before each run and disposed of after it, outside
 * the measured part.
 */
import type { Gallery } from '../gallery/index'
import { onGallery } from '../localGame'
import { inPlainLists, least, watchWork } from '../measure'
import type { Measurement } from './index'

declare const gallery: Gallery

const rows = 120

/**
 * Measures how long it takes to build, fill and lay out long lists, as when a panel opens: one with rich rows, one with
 * lines of any height.
 */
export const run = () =>
  onGallery('index.html', 'gallery', async (page): Promise<Measurement[]> => {
    const { workOf, plainList } = await watchWork(page)
    const cost = (list: 'ls_rows' | 'ls_chat') =>
      least(async () => {
        await page.evaluate(async () => {
          gallery.stage.addChild(gallery.create('ui://Gallery/GalleryPanel')).name = 'long'
          // Two frames let the new panel settle, so that its own first layout isn't counted as
          // work of the list.
          await new Promise(requestAnimationFrame)
          await new Promise(requestAnimationFrame)
        })
        const work = await workOf(() =>
          page.evaluate(
            ({ list, rows }) => {
              // This function runs in the page and can't see Node's variables, so list and rows
              // come in as arguments.
              const { ls_rows, ls_chat } = gallery.stage.getChild('long') as typeof gallery.panel
              if (list === 'ls_rows') {
                ls_rows.renderer = (index, row) => row.setInfo(index)
                ls_rows.count = rows
                ls_rows.scrollTo(0)
              } else {
                ls_chat.renderer = (index, row) => {
                  row.lbl_text.text = `${index}: ${'to the wild boss '.repeat(index % 6)}`
                }
                ls_chat.count = rows + 1
              }
            },
            { list, rows },
          ),
        )
        // The next run looks its panel up by the same name, so the old one has to go first.
        await page.evaluate(() => gallery.stage.getChild('long')!.dispose())
        return work
      }, 15)
    // The awaits run one after the other, so the measurements don't disturb each other.
    const [rich, chat, plain] = [await cost('ls_rows'), await cost('ls_chat'), await least(plainList)]
    return [
      inPlainLists(`list of ${rows} rich rows`, rich, plain, 1),
      inPlainLists(`${rows + 1} lines of chat, at their end`, chat, plain, 0.33),
    ]
  })
