import { pathToFileURL } from 'node:url'

/** What a script exports as its rows. */
export const rowsOf = async (file: string) => (await import(pathToFileURL(file).href)).default
