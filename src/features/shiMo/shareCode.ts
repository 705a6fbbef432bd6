/** Parses the text of a QR code: `uid=…&deadline=…&token=…`. */
export const readCode = (code: string): { uid?: string; deadline?: string } =>
  Object.fromEntries(new URLSearchParams(code))

/** The URL in the QR code. It opens the game if a friend scans it with the camera of his phone. */
export const codeAddress = (code: string) => `${location.origin}${location.pathname}?${code}`

/** The part of a scanned text after its first question mark; empty if there is none. */
export function codeIn(text: string) {
  const at = text.indexOf('?')
  return at < 0 ? '' : text.slice(at + 1)
}

/** Lets the player take or choose a photo, and reads its QR code. `onRead` isn't called if he chooses none. */
export function scanPhoto(onRead: (text: string) => void) {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = 'image/*'
  input.onchange = async () => {
    const [photo] = input.files ?? []
    if (photo) onRead(await readPhoto(photo).catch(() => ''))
  }
  input.click()
}

/** Pixels to which a photo is reduced. Enough for a code that fills a third of it. */
const longestSide = 1600

async function readPhoto(photo: File) {
  const [{ default: jsQR }, picture] = await Promise.all([import('jsqr'), createImageBitmap(photo)])
  const scale = Math.min(1, longestSide / Math.max(picture.width, picture.height))
  const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)]
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const drawing = canvas.getContext('2d')!
  drawing.drawImage(picture, 0, 0, width, height)
  return jsQR(drawing.getImageData(0, 0, width, height).data, width, height)?.data ?? ''
}
