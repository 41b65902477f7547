import { createWriteStream } from 'node:fs'
import { type FileHandle, mkdir, open, rm } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { Readable, Transform } from 'node:stream'
import { pipeline } from 'node:stream/promises'
import type { Settings } from '../settings'

/**
 * Contents lie under names of their own, so no name from outside ever meets the disk. Servers that share a database
 * share this folder too: FILES_FOLDER names it where it is not the data folder of one machine.
 */
const fileOf = (settings: Settings, content: string): string =>
  join(settings.get('FILES_FOLDER') ?? join(settings.dataFolder, 'files'), content.slice(0, 2), content)

export class TooLarge extends Error {}

/** Writes a content and gives its size. When it returns, the content outlasts a power cut. */
export async function writeContent(
  settings: Settings,
  content: string,
  body: ReadableStream<Uint8Array>,
  maxBytes: number,
): Promise<number> {
  const file = fileOf(settings, content)
  await mkdir(dirname(file), { recursive: true })
  let size = 0
  const measure = new Transform({
    transform(chunk: Uint8Array, _encoding, done) {
      size += chunk.length
      if (size > maxBytes) done(new TooLarge())
      else done(null, chunk)
    },
  })
  await pipeline(Readable.fromWeb(body as never), measure, createWriteStream(file, { flags: 'wx', flush: true }))
  await syncFolder(dirname(file))
  return size
}

async function syncFolder(folder: string) {
  // Windows opens no folders and needs no such step
  if (process.platform === 'win32') return
  const handle = await open(folder)
  await handle.sync().finally(() => handle.close())
}

export const openContent = (settings: Settings, content: string): Promise<FileHandle> => open(fileOf(settings, content))

export const removeContent = (settings: Settings, content: string): Promise<void> =>
  rm(fileOf(settings, content), { force: true })
