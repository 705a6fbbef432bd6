import { statSync } from 'node:fs'
import { resolve } from 'node:path'

/**
 * Only a file that is gone or damaged is lost. All other errors of the system are temporary: a disk that fails for a
 * moment, a locked file, too many open files. Then the request or the start fails as a whole, and the next try finds
 * everything. So all code that catches errors throws these again, or tries again later.
 */
export function isSystemFailure(error: unknown) {
  const { errno, code } = Object(error) as NodeJS.ErrnoException
  return error instanceof FolderGone || (errno !== undefined && code !== 'ENOENT')
}

/** The folder of all files is gone or was replaced, as a drive was disconnected or connected. No file is lost by that. */
export class FolderGone extends Error {
  constructor(folder: string) {
    super(
      `The folder ${resolve(folder)} is gone or was replaced: connect its drive again, or restart the server to use what is there now`,
    )
  }
}

/** Whether a file exists. Throws if the system fails, where `existsSync` would say no. */
export const isThere = (path: string) => statSync(path, { throwIfNoEntry: false }) !== undefined
