import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'

/** Beside the built server, from which of its folders this runs, and in the sources. */
const folder = ['../web/fonts', '../../web/fonts', '../../../public/fonts']
  .map((path) => join(import.meta.dirname, path))
  .find((path) => existsSync(path))

/** A typeface's file as browsers get it; null when there is none. */
export const readFont = async (file: string): Promise<Uint8Array | null> =>
  folder ? readFile(join(folder, file)).catch(() => null) : null
