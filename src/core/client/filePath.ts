/** Where the backend has its files, below its own address. */
export const FILES = '/storage/v1/object/'

/**
 * Whether a path inside a bucket can be kept and asked for under the same address. Blanks, letters of any language and
 * signs are fine; empty and dot pieces are not, since every browser rewrites an address that holds them.
 */
export function isFilePath(path: string): boolean {
  return (
    path.length <= 1024 &&
    !/[\p{Cc}\p{Cs}\\]/u.test(path) &&
    path.split('/').every((piece) => piece !== '' && piece !== '.' && piece !== '..')
  )
}

export const encodeFilePath = (path: string): string => path.split('/').map(encodeURIComponent).join('/')
