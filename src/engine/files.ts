/** In a build the addresses of files change with their content: the page has the list. */
const list = globalThis.document?.getElementById('files')?.textContent
const hashes: Record<string, string> = list ? JSON.parse(list) : {}

/** Where to load a file such as `ui/Mail.html` from. */
export const addressOf = (file: string) => (hashes[file] ? `assets/${hashes[file]}/${file}` : file)
