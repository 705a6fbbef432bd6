import { pathToFileURL } from 'node:url'

/** The rows that a script exports. */
export const rowsOf = async (file: string) => (await import(pathToFileURL(file).href)).default
