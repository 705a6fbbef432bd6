import './stage.css'
import { keepBeat } from './anim/beat'
import { keepFonts } from './fonts'
import { readSafeArea } from './safeArea'

/** Width of every screen in design pixels; the height follows the window, within limits. */
const designWidth = 750
const designHeight = 1334

let element: HTMLElement | undefined
let scale = 1

/**
 * Scales the stage as a whole: to the window's width on a phone, its height following;
 * on a wide window to the design height, centred.
 */
function resize() {
  const { style } = element!
  // Not the window's inner size: phones widen that to the width of what is in it.
  const { clientWidth: width, clientHeight: height } = document.documentElement
  const narrow = width / height <= designWidth / designHeight
  scale = narrow ? width / designWidth : height / designHeight
  style.height = `${narrow ? Math.round(height / scale) : designHeight}px`
  style.left = `${Math.round((width - designWidth * scale) / 2)}px`
  style.scale = String(scale)
  readSafeArea(scale)
}

/** The letters of all that comes after the first screens: these do not wait for them. */
function loadMoreFonts() {
  import('./styles/moreFonts.css').then(keepFonts, () => setTimeout(loadMoreFonts, 10_000))
}

export function mountStage() {
  if (element) return element
  if (document.readyState === 'complete') loadMoreFonts()
  else addEventListener('load', loadMoreFonts)
  element = document.createElement('main')
  element.id = 'stage'
  document.body.append(element)
  resize()
  addEventListener('resize', resize)
  keepBeat()
  keepFonts()
  return element
}

export const stageElement = () => element

export const stageScale = () => scale

/** A point of the window, in design pixels of the stage. */
export function stagePoint(clientX: number, clientY: number) {
  const box = element?.getBoundingClientRect()
  return { x: (clientX - (box?.left ?? 0)) / scale, y: (clientY - (box?.top ?? 0)) / scale }
}
