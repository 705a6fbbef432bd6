/** What a card says: `uid=…&deadline=…&token=…`. */
export const readCode = (code: string): { uid?: string; deadline?: string } =>
  Object.fromEntries(new URLSearchParams(code))

/** A phone's own camera opens the game with it. */
export const codeAddress = (code: string) => `${location.origin}${location.pathname}?${code}`

/** What follows the first question mark of a scanned text; nothing when it has none. */
export function codeIn(text: string) {
  const at = text.indexOf('?')
  return at < 0 ? '' : text.slice(at + 1)
}

/** Lets the player take or choose a photo, and reads its code. Calls nobody when he chooses none. */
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

/** Sharp enough for a code that fills a third of the photo. */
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
