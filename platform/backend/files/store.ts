import { randomUUID } from 'node:crypto'
import { isFilePath } from '@/core/client/filePath'
import type { Backend } from '../backend'
import { type Claims, type Run, service } from '../database/database'
import { Refusal } from '../refusal'
import { GIGABYTE, MOST_AT_FIRST, mostOf } from './companyLimits'
import { removeContent, TooLarge, writeContent } from './disk'

export interface StoredFile {
  path: string
  content: string
  size: number
  type: string
  cacheSeconds: number
}

interface Upload {
  bucket: string
  path: string
  type?: string
  cacheSeconds?: number
  /** false: a taken path is refused with 23505 */
  overwrite?: boolean
  /** the announced length, so that a body that breaks off is not taken for the whole file */
  length?: number | null
}

interface Bucket {
  public: boolean
  max_bytes: number
  types: string[] | null
  signed_seconds: number
}

/** The bucket's own part of the table, under its own rules; the name must be that of a bucket. */
export const objectsOf = (bucket: string): string => `files."${bucket.replaceAll('"', '""')}"`

export async function bucketNamed(backend: Backend, name: string): Promise<Bucket> {
  const [bucket] = await backend.database.run<Bucket>(
    service,
    'select public, max_bytes::float8 as max_bytes, types, signed_seconds from files.buckets where name = $1',
    [name],
  )
  if (!bucket) throw new Refusal(404, 'P0002', 'Bucket not found')
  return bucket
}

const replacing = `
  on conflict (bucket, path) do update set content = excluded.content, size = excluded.size, type = excluded.type,
    cache_seconds = excluded.cache_seconds, updated_at = now()`

class Rehearsed extends Error {}

/** Stores a file with the caller's rights. The row comes last: it never names a content that is not wholly on disk. */
export async function storeFile(
  backend: Backend,
  caller: Claims,
  { bucket, path, type = '', cacheSeconds = 3600, overwrite = false, length = null }: Upload,
  body: ReadableStream<Uint8Array>,
): Promise<void> {
  if (!isFilePath(path)) throw new Refusal(400, '22023', 'This is no path of a file')
  const { max_bytes: maxBytes, types } = await bucketNamed(backend, bucket)
  const plainType = /^[\w.+-]+\/[\w.+-]+/.exec(type)?.[0].toLowerCase() ?? 'application/octet-stream'
  if (
    types &&
    !types.some((one) => one === plainType || (one.endsWith('/*') && plainType.startsWith(one.slice(0, -1))))
  )
    throw new Refusal(415, '22023', `${bucket} takes no files of the type ${plainType}`)
  const tooLarge = new Refusal(413, '54000', `The file is larger than ${Math.floor(maxBytes / 1024 / 1024)} MB`)
  if (length !== null && length > maxBytes) throw tooLarge

  const content = randomUUID()
  const write = (run: Run, size: number) =>
    run(
      `insert into ${objectsOf(bucket)} (bucket, path, content, size, type, cache_seconds)
       values ($1, $2, $3, $4, $5, $6)${overwrite ? replacing : ''}`,
      [bucket, path, content, size, plainType, cacheSeconds],
    )
  // a refusal has to come before the content does
  await backend.database
    .transaction(caller, async (run) => {
      await write(run, 0)
      throw new Rehearsed()
    })
    .catch((error: unknown) => {
      if (!(error instanceof Rehearsed)) throw error
    })

  const [begun] = await backend.database.run<{ allowed: boolean }>(
    service,
    'select files.begin_upload($1, $2, $3, $4, $5, $6) as allowed',
    [bucket, path, content, length ?? maxBytes, mostOf(backend) * GIGABYTE, MOST_AT_FIRST * GIGABYTE],
  )
  if (!begun!.allowed)
    throw new Refusal(413, '54000', 'Firma nie ma już miejsca na nowe pliki. Usuń te, których nie potrzebuje.')
  try {
    const size = await writeContent(backend.settings, content, body, maxBytes)
    if (length !== null && length !== size) throw new Refusal(400, '22023', 'The upload broke off')
    await backend.database.transaction(caller, (run) => write(run, size))
  } catch (error) {
    // the row may stand all the same when only the answer to its commit was lost; then this finds nothing to clear away
    await backend.database
      .run(service, 'update files.leftovers set due = now() where content = $1', [content])
      .catch(() => {})
    await removeLeftovers(backend)
    throw error instanceof TooLarge ? tooLarge : error
  }
  if (overwrite) await removeLeftovers(backend)
}

/** Removes what the caller may remove and gives the paths; a path that the caller sees but may not remove is refused. */
export async function removeFiles(
  backend: Backend,
  caller: Claims,
  bucket: string,
  paths: string[],
): Promise<string[]> {
  const named = `from ${objectsOf(bucket)} where path = any ($1)`
  const remove = () =>
    backend.database.transaction(caller, async (run) => {
      const seen = await run<{ path: string }>(`select path ${named}`, [paths])
      const gone = await run<{ path: string }>(`delete ${named} returning path`, [paths])
      if (gone.length < seen.length) throw new Refusal(403, '42501', 'permission denied for this file')
      return gone.map(({ path }) => path)
    })
  // a file that somebody else removes between the two statements looks like a refusal, but only once
  const removed = await remove().catch((error: unknown) => {
    if (error instanceof Refusal) return remove()
    throw error
  })
  await removeLeftovers(backend)
  return removed
}

/** Takes contents that no row names off the disk. What fails is tried again every hour. */
export async function removeLeftovers(backend: Backend): Promise<void> {
  try {
    const due = await backend.database.run<{ content: string }>(
      service,
      `select content from files.leftovers where due <= now()
         and not exists (select from files.objects where objects.content = leftovers.content)
       order by due limit 1000`,
    )
    if (due.length === 0) return
    const contents = due.map(({ content }) => content)
    await Promise.all(contents.map((content) => removeContent(backend.settings, content)))
    await backend.database.run(service, 'delete from files.leftovers where content = any ($1)', [contents])
  } catch (error) {
    backend.log('warning', `stored files could not be cleared away: ${(error as Error).message}`)
  }
}
