import './stage.css'
import { keepBeat } from './anim/beat'
import { readSafeArea } from './safeArea'

/** Width of every screen in design pixels. The height follows the window, within limits. */
const designWidth = 750
const designHeight = 1334

let element: HTMLElement | undefined
let scale = 1

/**
 * Scales the whole stage: on a phone to the window's width, with a flexible height; on a wide window to the design
 * height, centred.
 */
function resize() {
  const { style } = element!
  // `innerWidth` is no use here: phones widen it to the width of the content. `clientWidth` drops the fraction that
  // windows have on screens with 1.25 or 2.625 device pixels per CSS pixel.
  const { width, height } = document.documentElement.getBoundingClientRect()
  const margin = Math.max(0, width - (height * designWidth) / designHeight) / 2
  // The stage covers whole device pixels. Otherwise the start picture behind it would shine through at the edges.
  const left = Math.floor(margin * devicePixelRatio) / devicePixelRatio
  scale = (width - 2 * left) / designWidth
  style.height = `${Math.ceil(height / scale)}px`
  style.left = `${left}px`
  style.scale = String(scale)
  readSafeArea(scale)
}

/** The first screens don't wait for the fonts of later ones. */
function loadFonts() {
  import('./fonts').then(
    ({ keepFonts }) => keepFonts(),
    () => setTimeout(loadFonts, 10_000),
  )
}

export function mountStage() {
  if (element) return element
  if (document.readyState === 'complete') loadFonts()
  else addEventListener('load', loadFonts)
  element = document.createElement('main')
  element.id = 'stage'
  document.body.append(element)
  resize()
  addEventListener('resize', resize)
  keepBeat()
  return element
}

export const stageElement = () => element

export const stageScale = () => scale

/** Converts a point of the window into design pixels of the stage. */
export function stagePoint(clientX: number, clientY: number) {
  const box = element?.getBoundingClientRect()
  return { x: (clientX - (box?.left ?? 0)) / scale, y: (clientY - (box?.top ?? 0)) / scale }
}
